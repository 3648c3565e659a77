/*
 * Lays out the top row of a composer page: "Cancel" on the left, the caller's finishing button on
 * the right, and between them a title if there is one. The text button is exported too, so that
 * the finishing button can match "Cancel".
 */
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useTranslation } from '@/i18n/i18n';
import { useTextFace } from '@/ui/text/useTextFace';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Colors, Spacing, Typography } from '@/ui/tokens';

interface ComposerHeaderProps {
  /**
   * Without it the row holds just the buttons, in the same places.
   */
  title?: string;
  onCancel: () => void;
  /** The button that finishes the page. */
  children: ReactNode;
}

/** The top row of a page that has "Cancel" in place of a back arrow. */
export function ComposerHeader({ title, onCancel, children }: ComposerHeaderProps) {
  const { t } = useTranslation('common');
  const text = useTextStyles();
  return (
    <View style={styles.header}>
      {title ? (
        <Text role="heading" numberOfLines={1} style={[text.title, styles.title]}>
          {title}
        </Text>
      ) : null}
      <HeaderTextButton label={t('buttons.cancel')} onPress={onCancel} />
      {children}
    </View>
  );
}

interface HeaderTextButtonProps {
  label: string;
  /**
   * Bold and in the brand colour, for the button that finishes; "Cancel" goes without.
   */
  isPrimary?: boolean;
  onPress: () => void;
}

/**
 * The touch area reaches 12 points beyond the words on each side, as the text alone is a small
 * target.
 */
export function HeaderTextButton({ label, isPrimary = false, onPress }: HeaderTextButtonProps) {
  const face = useTextFace();
  return (
    <Pressable
      role="button"
      hitSlop={12}
      onPress={onPress}
      style={({ pressed }) => pressed && { opacity: 0.6 }}
    >
      <Text
        style={[
          Typography.Headline,
          face(isPrimary ? '600' : '400'),
          { color: isPrimary ? Colors.brand : Colors.text },
        ]}
      >
        {label}
      </Text>
    </Pressable>
  );
}

/**
 * The title lies outside the row's flow, so `space-between` parts only the buttons. With 104
 * points kept free on both sides it stays centred, however wide either button is.
 */
const styles = StyleSheet.create({
  header: {
    height: 52,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: Spacing.lg,
  },
  title: { position: 'absolute', left: 104, right: 104, textAlign: 'center' },
});
