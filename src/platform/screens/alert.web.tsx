import { useSyncExternalStore } from 'react';
import { Modal, Pressable, StyleSheet, Text, View } from 'react-native';
import type { AlertButton } from './alert';

interface PendingAlert {
  title: string;
  message: string | undefined;
  buttons: readonly AlertButton[];
}

/** A queue, of which the first alert shows. */
let alerts: readonly PendingAlert[] = [];
const listeners = new Set<() => void>();

function setAlerts(next: readonly PendingAlert[]): void {
  alerts = next;
  for (const listener of [...listeners]) listener();
}

export function showAlert(title: string, message?: string, buttons?: AlertButton[]): void {
  setAlerts([...alerts, { title, message, buttons: buttons?.length ? buttons : [{ text: 'OK' }] }]);
}

function answer(alert: PendingAlert, button: AlertButton): void {
  if (!alerts.includes(alert)) return;
  setAlerts(alerts.filter((other) => other !== alert));
  button.onPress?.();
}

/** The button that Escape presses: the cancel button, or the only one. */
const wayOut = ({ buttons }: PendingAlert): AlertButton | undefined =>
  buttons.find(({ style }) => style === 'cancel') ?? (buttons.length === 1 ? buttons[0] : undefined);

export function AlertHost() {
  const [alert] = useSyncExternalStore(
    (listener) => {
      listeners.add(listener);
      return () => listeners.delete(listener);
    },
    () => alerts,
  );
  if (!alert) return null;

  const close = () => {
    const button = wayOut(alert);
    if (button) answer(alert, button);
  };
  return (
    <Modal aria-label={alert.title} visible transparent animationType="fade" onRequestClose={close}>
      <View style={styles.backdrop}>
        <View role="alertdialog" aria-label={alert.title} style={styles.card}>
          <Text role="heading" style={styles.title}>
            {alert.title}
          </Text>
          {alert.message ? <Text style={styles.message}>{alert.message}</Text> : null}
          <View style={[styles.buttons, alert.buttons.length > 2 && styles.stacked]}>
            {alert.buttons.map((button, index) => (
              <Pressable
                key={index}
                role="button"
                onPress={() => answer(alert, button)}
                style={({ pressed }) => [
                  styles.button,
                  alert.buttons.length <= 2 && styles.sideBySide,
                  (button.style ?? 'default') === 'default' && styles.default,
                  pressed && styles.pressed,
                ]}
              >
                <Text style={[styles.label, button.style === 'destructive' && styles.destructive]}>
                  {button.text}
                </Text>
              </Pressable>
            ))}
          </View>
        </View>
      </View>
    </Modal>
  );
}

const INK = '#3F3F3F';

const styles = StyleSheet.create({
  backdrop: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    padding: 32,
    backgroundColor: 'rgba(0, 0, 0, 0.4)',
  },
  card: {
    width: '100%',
    maxWidth: 320,
    padding: 20,
    gap: 8,
    borderRadius: 16,
    backgroundColor: '#FFFFFF',
  },
  title: { fontFamily: 'Inter_600SemiBold, sans-serif', fontSize: 17, lineHeight: 24, color: INK },
  message: { fontFamily: 'Inter_400Regular, sans-serif', fontSize: 14, lineHeight: 20, color: INK },
  buttons: { flexDirection: 'row', gap: 8, marginTop: 12 },
  stacked: { flexDirection: 'column' },
  button: {
    minHeight: 44,
    paddingHorizontal: 12,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
  },
  sideBySide: { flex: 1 },
  default: { backgroundColor: '#C8A96E' },
  pressed: { opacity: 0.7 },
  label: {
    fontFamily: 'Inter_500Medium, sans-serif',
    fontSize: 15,
    lineHeight: 20,
    color: INK,
    textAlign: 'center',
  },
  destructive: { color: '#C66A61' },
});
