/*
 * Shows the user's picture as one large button that asks for an upload. The step doesn't upload or
 * store anything: a press calls onUpload, and the outcome comes back through the uploading,
 * uploadProgress and profile props. While an upload runs, the button is disabled and an overlay
 * covers the picture.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useTranslation } from '@/i18n/i18n';
import { CameraIcon } from '@/ui/icons/line';
import { Avatar } from '@/ui/people/Avatar';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Colors, Radius, Spacing } from '@/ui/tokens';
import { StepTitles } from './OnboardingStepHeader';
import type { StepProps } from './stepProps';
import { UploadOverlay } from './UploadOverlay';

/**
 * There is no onChange here, because this step never writes an answer itself.
 */
interface AvatarStepProps extends Omit<StepProps, 'onChange'> {
  uploading: boolean;
  /**
   * Read only while uploading is true, then passed on to the overlay, null included.
   */
  uploadProgress: number | null;
  onUpload: () => void;
}

/**
 * The name given to Avatar falls back from name to email to id. Only null and undefined are passed
 * over, so an empty name is kept.
 */
export function AvatarStep({ step, profile, uploading, uploadProgress, onUpload }: AvatarStepProps) {
  const { t } = useTranslation('onboarding');
  const text = useTextStyles();
  const label = t('profileFlow.actions.uploadAvatar');
  return (
    <View style={styles.page}>
      <StepTitles title={step.title} subtitle={step.subtitle} />
      <Pressable
        role="button"
        aria-label={label}
        aria-busy={uploading}
        aria-disabled={uploading}
        disabled={uploading}
        onPress={onUpload}
        style={styles.button}
      >
        <View>
          <View style={styles.disc}>
            <Avatar
              url={profile.avatarUrl}
              name={profile.name ?? profile.email ?? profile.id}
              size={136}
              style={styles.avatar}
            />
            {uploading ? <UploadOverlay progress={uploadProgress} color={Colors.brand} /> : null}
          </View>
          <View style={styles.badge}>
            <CameraIcon size={18} color="#FFFFFF" />
          </View>
        </View>
        <Text style={[text.bodyStrong, styles.label]}>{label}</Text>
      </Pressable>
      {step.hint ? <Text style={[text.captionQuiet, styles.hint]}>{step.hint}</Text> : null}
    </View>
  );
}

/**
 * The disc clips the overlay to the picture's shape. The badge is placed beside the disc in the
 * tree, not inside it, or its corner would be clipped too; its border in the page's colour sets it
 * apart from the picture.
 */
const styles = StyleSheet.create({
  page: { gap: Spacing.lg },
  button: { alignSelf: 'center', alignItems: 'center', gap: Spacing.md },
  disc: { overflow: 'hidden', borderRadius: Radius.avatar },
  avatar: { backgroundColor: '#EFE9DC' },
  badge: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    padding: Spacing.sm,
    borderRadius: Radius.pill,
    borderWidth: 3,
    borderColor: Colors.background,
    backgroundColor: Colors.brand,
  },
  label: { color: Colors.brand },
  hint: { textAlign: 'center' },
});
