/*
 * Lays out a row with a back button, a centred name and an info button that opens the app's detail
 * page. The name is looked up in the desktop home store by agent and app id, so callers pass ids
 * and not a title. What going back means is left to `onBack`, while the info button navigates by
 * itself.
 */
import { useRouter } from 'expo-router';
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useAgentDesktopHomeStore } from '@/core/stores/agents/agentDesktopHomeStore';
import { useTranslation } from '@/i18n/i18n';
import { buildAgentAppDetailPath } from '@/navigation/paths';
import { BackButton } from '../buttons/BackButton';
import { InfoIcon } from '../icons/line';
import { InkBlack } from '../tokens';
import { wordmarkTitle } from './wordmarkTitle';

interface AgentAppHeaderProps {
  appId: string;
  agentId: string;
  onBack: () => void;
  /** Shown instead of the app's name. */
  center?: ReactNode;
  /** Names of the two buttons for screen readers, if an app has its own. */
  backLabel?: string;
  infoLabel?: string;
  /**
   * Goes on the row only; the two buttons keep their own fixed ids.
   */
  testID?: string;
}

/** The header of the apps on an agent's desktop. */
export function AgentAppHeader(props: AgentAppHeaderProps) {
  const { appId, agentId, onBack, center, backLabel, infoLabel, testID = 'agent-app-header' } = props;
  const { t } = useTranslation('common');
  const router = useRouter();
  const item = useAgentDesktopHomeStore((store) => store.findItem(agentId, appId));
  // Empty if the store finds no such app, or if its label is only spaces. The title then stays
  // blank and drops its header role, so screen readers don't meet a nameless heading, and the info
  // button is announced with `appId` instead.
  const label = item?.label.trim() ?? '';
  return (
    <View style={styles.row} testID={testID}>
      <BackButton
        accessibilityLabel={backLabel ?? t('agentApp.accessibility.back')}
        onPress={onBack}
        testID="agent-app-header-back"
      />
      <View style={styles.center}>
        {center ?? (
          <Text
            numberOfLines={1}
            allowFontScaling={false}
            accessibilityRole={label ? 'header' : undefined}
            style={wordmarkTitle}
          >
            {label}
          </Text>
        )}
      </View>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={infoLabel ?? t('agentApp.accessibility.openDetail', { app: label || appId })}
        hitSlop={12}
        onPress={() => router.navigate(buildAgentAppDetailPath(appId, agentId))}
        testID="agent-app-header-info"
      >
        <InfoIcon size={24} color={InkBlack} strokeWidth={2} />
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { height: 48, flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 20 },
  center: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
