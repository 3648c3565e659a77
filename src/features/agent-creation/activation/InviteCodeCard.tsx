/*
 * Shows the invite code field with its button, or just a note once the invite is granted. The form
 * hook owns the text, the error and the sending; the card hands its props on to it and ties the
 * results to the field. The keyboard's done key and the button share one submit.
 */
import { StyleSheet, Text, TextInput, View } from 'react-native';
import { useTranslation } from '@/i18n/i18n';
import { PillButton } from '@/ui/buttons/PillButton';
import { SpokenText } from '@/ui/text/SpokenText';
import { useTextFace } from '@/ui/text/useTextFace';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Colors, inkBlackAlpha, Radius, Spacing } from '@/ui/tokens';
import { ActivationCard } from './ActivationCard';
import { useInviteCodeForm, type InviteCodeFormOptions } from './useInviteCodeForm';

export function InviteCodeCard(props: InviteCodeFormOptions) {
  const { t } = useTranslation('activation');
  const text = useTextStyles();
  const face = useTextFace();
  // Called even when the invite is granted and no field is drawn: hooks can't be called
  // conditionally, and the form then still has a parked code to clear.
  const form = useInviteCodeForm(props);
  // Capitals are just a hint to the keyboard, so the text may still hold small letters; the form
  // trims it but doesn't change its case.
  return (
    <ActivationCard heading={t('requirements.invite')}>
      {props.inviteGranted ? (
        <Text style={[text.bodyStrong, styles.accepted]}>{t('requirements.inviteAccepted')}</Text>
      ) : (
        <>
          <View style={styles.row}>
            <TextInput
              aria-label={t('buttons.enterCode')}
              placeholder={t('buttons.enterCode')}
              placeholderTextColor={inkBlackAlpha(0.4)}
              autoCapitalize="characters"
              autoCorrect={false}
              returnKeyType="done"
              value={form.text}
              onChangeText={form.type}
              onSubmitEditing={form.submit}
              style={[styles.field, face('400')]}
            />
            <PillButton label={t('buttons.submitInviteCode')} tone="brand" onPress={form.submit} />
          </View>
          {form.error ? (
            <SpokenText testID="invite-code-error" style={text.error}>
              {form.error}
            </SpokenText>
          ) : null}
        </>
      )}
    </ActivationCard>
  );
}

/**
 * With flex 1 and minWidth 0 the field takes the width that the button leaves and may shrink to
 * it.
 */
const styles = StyleSheet.create({
  accepted: { color: Colors.success },
  row: { flexDirection: 'row', gap: Spacing.sm },
  field: {
    flex: 1,
    minWidth: 0,
    paddingHorizontal: Spacing.md,
    borderRadius: Radius.image,
    borderWidth: 1,
    borderColor: Colors.border,
    color: Colors.text,
    fontSize: 14,
  },
});
