import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useTranslation } from '@/i18n/i18n';
import { FittedText } from '@/platform/text/FittedText';
import { CloseButton } from '@/ui/buttons/CloseButton';
import { BlockIcon, TrashIcon, WarningIcon } from '@/ui/icons/line';
import { useTextFace } from '@/ui/text/useTextFace';
import { Colors, InkBlack, inkBlackAlpha, quietInk, Radius, Spacing, Typography } from '@/ui/tokens';
import type { StrangerMode } from './useStrangerMode';

/** Larger letters would need so many lines beside the button that little of the chat were left. */
const MAX_FONT_SCALE = 1.3;

/** Stands above the composer while the agent's request is unanswered. */
export function StrangerAccessory({ mode }: { mode: StrangerMode }) {
  return (
    <View style={styles.accessory}>
      {mode.offersFollowBack ? (
        <ChatFollowBackBanner onFollowBack={mode.followBack} onDismiss={mode.dismissFollowBack} />
      ) : null}
      <ChatStrangerActionBar isBusy={mode.isBusy} onAction={mode.ask} />
    </View>
  );
}

function ChatFollowBackBanner({
  onFollowBack,
  onDismiss,
}: {
  onFollowBack: () => void;
  onDismiss: () => void;
}) {
  const { t } = useTranslation('chat');
  const face = useTextFace();
  return (
    <View style={styles.strip}>
      <Text maxFontSizeMultiplier={MAX_FONT_SCALE} style={[styles.label, face('400'), styles.stripText]}>
        {t('chat.stranger.banner.text')}
      </Text>
      <Pressable
        role="button"
        onPress={onFollowBack}
        hitSlop={6}
        style={({ pressed }) => [styles.follow, pressed && styles.dimmed]}
      >
        <Text maxFontSizeMultiplier={MAX_FONT_SCALE} style={[styles.followLabel, face('600')]}>
          {t('chat.stranger.banner.followBack')}
        </Text>
      </Pressable>
      <CloseButton
        accessibilityLabel={t('chat.stranger.banner.dismiss')}
        onPress={onDismiss}
        color="transparent"
        crossColor={quietInk}
        reach={8}
      />
    </View>
  );
}

const BUTTONS = [
  { action: 'block', Icon: BlockIcon },
  { action: 'report', Icon: WarningIcon },
  { action: 'delete', Icon: TrashIcon },
] as const;

function ChatStrangerActionBar({ isBusy, onAction }: { isBusy: boolean; onAction: StrangerMode['ask'] }) {
  const { t } = useTranslation('chat');
  const face = useTextFace();
  return (
    <View style={styles.bar}>
      {BUTTONS.map(({ action, Icon }) => (
        <Pressable
          key={action}
          role="button"
          disabled={isBusy}
          onPress={() => onAction(action)}
          style={({ pressed }) => [styles.action, (pressed || isBusy) && styles.dimmed]}
        >
          <Icon size={14} color={InkBlack} />
          <FittedText style={[styles.label, face('500')]}>{t(`chat.stranger.actions.${action}`)}</FittedText>
        </Pressable>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  accessory: { gap: Spacing.sm, marginHorizontal: Spacing.md, marginBottom: Spacing.sm },
  strip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.xs,
    paddingVertical: Spacing.sm,
    paddingLeft: Spacing.md,
    paddingRight: Spacing.xs,
    borderRadius: Radius.card,
    backgroundColor: Colors.borderLight,
  },
  stripText: { flex: 1 },
  follow: {
    paddingHorizontal: 10,
    paddingVertical: 5,
    borderRadius: Radius.pill,
    backgroundColor: '#E5322D',
  },
  followLabel: { ...Typography.Caption, color: '#FFFFFF' },
  bar: { flexDirection: 'row', gap: 6 },
  action: {
    flex: 1,
    minHeight: 36,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: Spacing.xs,
    paddingHorizontal: Spacing.xs,
    borderRadius: Radius.pill,
    borderWidth: 1,
    borderColor: inkBlackAlpha(0.15),
    backgroundColor: Colors.surfaceElevated,
  },
  label: { ...Typography.Caption, flexShrink: 1, color: InkBlack },
  dimmed: { opacity: 0.6 },
});
