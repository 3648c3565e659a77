import {
  ActivityIndicator,
  Pressable,
  StyleSheet,
  Text,
  View,
  type StyleProp,
  type ViewStyle,
} from 'react-native';
import type { ProfileAgentRef } from '@/core/records/account';
import { useTranslation } from '@/i18n/i18n';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { cardShadow, Colors, quietInk, Radius, Spacing } from '@/ui/tokens';
import { useToast } from '@/ui/useToast';
import { AgentModelBottomSheet } from '../model/AgentModelBottomSheet';
import { resolveCurrentTierLabel } from '../model/modelTiers';
import { useAgentModels } from '../model/useAgentModels';

interface MeAgentModelSectionProps {
  managedAgents: readonly Pick<ProfileAgentRef, 'id' | 'name'>[];
  /** While the screen is, the models are read again. */
  isPulled: boolean;
  style?: StyleProp<ViewStyle>;
}

/** Lists the user's agents with the AI model of each, and lets the user change it. */
export function MeAgentModelSection({ managedAgents, isPulled, style }: MeAgentModelSectionProps) {
  const { t } = useTranslation('me');
  const text = useTextStyles();
  // Rendered by the sheet, which would cover a toast of the screen.
  const { showToast, toast } = useToast();
  const models = useAgentModels(
    managedAgents.map(({ id }) => id),
    isPulled,
    showToast,
  );
  if (managedAgents.length === 0) return null;

  return (
    <View style={style}>
      <Text role="heading" style={[text.captionStrong, styles.title]}>
        {t('model.sectionTitle')}
      </Text>
      <View style={styles.card}>
        {managedAgents.map(({ id, name }, at) => {
          const record = models.recordOf(id);
          return (
            <Pressable
              key={id}
              role="button"
              disabled={!record}
              onPress={() => models.open(id)}
              style={({ pressed }) => [styles.row, at > 0 && styles.divided, pressed && styles.pressed]}
            >
              <Text numberOfLines={2} style={[text.body, styles.label]}>
                {t('model.rowLabel', { name })}
              </Text>
              {models.isLoading ? (
                <ActivityIndicator size="small" color={quietInk} />
              ) : (
                <Text numberOfLines={1} style={[text.bodyQuiet, styles.value]}>
                  {record
                    ? resolveCurrentTierLabel(record, t('model.platformDefault'))
                    : t('model.unavailable')}
                </Text>
              )}
              <Text aria-hidden style={[text.bodyQuiet, styles.chevron]}>
                ›
              </Text>
            </Pressable>
          );
        })}
      </View>
      <AgentModelBottomSheet
        visible={models.isSheetOpen}
        data={models.chosen?.options ?? null}
        currentTier={models.chosen?.modelTier ?? null}
        pendingTier={models.pendingTier}
        onClose={models.close}
        onSelect={models.select}
        toast={toast}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  title: { marginBottom: Spacing.sm, marginLeft: Spacing.xs, letterSpacing: 0.6, color: quietInk },
  card: {
    ...cardShadow,
    paddingHorizontal: Spacing.lg,
    borderRadius: Radius.card,
    backgroundColor: Colors.cardBackground,
  },
  row: {
    minHeight: 52,
    paddingVertical: Spacing.sm,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.sm,
  },
  divided: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: Colors.borderLight },
  pressed: { opacity: 0.6 },
  label: { flex: 1 },
  value: { maxWidth: '50%' },
  chevron: { fontSize: 20, lineHeight: 24 },
});
