import type { ReactElement } from 'react';
import { Alert } from 'react-native';

export interface AlertButton {
  text: string;
  style?: 'default' | 'cancel' | 'destructive';
  onPress?: () => void;
}

/** Nobody has read an alert sooner: the second of two quick presses on what has raised it landed on a button. */
const LEAST_READING_MS = 400;

/** Shows the system's alert, with up to three buttons; by default there is an "OK". */
export function showAlert(title: string, message?: string, buttons?: AlertButton[]): void {
  const shownAt = Date.now();
  const onceRead = (onPress?: () => void) => () => {
    if (Math.abs(Date.now() - shownAt) >= LEAST_READING_MS) onPress?.();
    // Any press closes it.
    else showAlert(title, message, buttons);
  };
  Alert.alert(
    title,
    message,
    buttons?.map((button) => ({ ...button, onPress: onceRead(button.onPress) })),
  );
}

/** Mounted at the root for browsers; phones show alerts by themselves. */
export const AlertHost = (): ReactElement | null => null;
