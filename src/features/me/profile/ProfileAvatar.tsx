/*
 * Draws the profile picture and works the card's editor from it. All state comes from the `editor`
 * passed in: without a draft the picture is plain, with one it becomes a button that changes the
 * avatar, marked by a camera or by the progress of an upload. The corner button appears only when
 * `editable` is set and calls `toggleEdit` both to begin and to save, so its label has to tell
 * which of the two comes next.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useTranslation } from '@/i18n/i18n';
import { CameraIcon } from '@/ui/icons/line';
import { Avatar } from '@/ui/people/Avatar';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Colors, Radius, Spacing } from '@/ui/tokens';
import { avatarNameOf } from './profileRules';
import type { ProfileEditor } from './useProfileEditor';

const SIZE = 108;
/**
 * A square of 108 tilted by 5 degrees spans 108 × (cos 5° + sin 5°), about 117, so the row is just
 * high enough for the turned corners. It has to change along with `SIZE` or the angle.
 */
const FRAME_SIZE = 117;
/**
 * Shared by the picture and the upload mask, so that the mask ends exactly at the rounded corners.
 */
const RADIUS = 24;

/**
 * The order decides: without a draft the label offers editing whatever else is set, and an upload
 * wins over a save. The `common:` prefix is needed because the caller's `t` is bound to the `me`
 * namespace.
 */
function editLabelKey({ draft, upload, isSaving }: ProfileEditor) {
  if (!draft) return 'profile.editProfile';
  if (upload) return 'profile.uploadingEllipsis';
  return isSaving ? 'profile.savingEllipsis' : 'common:buttons.save';
}

/** The tilted picture of a profile card, with the button that edits and saves the card at its corner. */
export function ProfileAvatar({ editor, editable }: { editor: ProfileEditor; editable: boolean }) {
  const { t } = useTranslation('me');
  const text = useTextStyles();
  // An upload with no `percent` shows a word in place of a number. The check is against undefined,
  // so a percent of 0 still reads as "0%".
  const { shown, draft, upload, isBusy, editAvatar, toggleEdit } = editor;
  // Built once for both branches below, so the picture looks the same whether or not it can be
  // pressed.
  const picture = (
    <Avatar url={shown.avatarUrl} name={avatarNameOf(shown)} size={SIZE} radius={RADIUS} tone="night" />
  );

  return (
    <View style={styles.row}>
      <View style={styles.tilted} testID="profile-avatar">
        {draft ? (
          <Pressable
            role="button"
            aria-label={t('profile.accessibility.editAvatar')}
            disabled={isBusy}
            onPress={editAvatar}
          >
            {picture}
            {upload ? (
              <View style={[StyleSheet.absoluteFill, styles.mask]}>
                <Text style={[text.bodyStrong, styles.onDark]}>
                  {upload.percent === undefined ? t('profile.uploading') : `${upload.percent}%`}
                </Text>
              </View>
            ) : (
              <View style={styles.hint}>
                <CameraIcon size={16} color="#FFFFFF" />
              </View>
            )}
          </Pressable>
        ) : (
          picture
        )}
      </View>
      {editable ? (
        <Pressable
          role="button"
          disabled={isBusy}
          hitSlop={6}
          onPress={toggleEdit}
          style={({ pressed }) => [styles.edit, pressed && styles.pressed]}
        >
          <Text
            numberOfLines={1}
            maxFontSizeMultiplier={1.3}
            style={[text.captionStrong, styles.onDark, isBusy && styles.pressed]}
          >
            {t(editLabelKey(editor))}
          </Text>
        </Pressable>
      ) : null}
    </View>
  );
}

const MASK_COLOR = 'rgba(0, 0, 0, 0.45)';
/**
 * Without `as const` both values would widen to `string` and no longer fit the style types where
 * they are spread.
 */
const centred = { alignItems: 'center', justifyContent: 'center' } as const;
/**
 * `edit` starts 22 points right of the row's middle. The picture reaches about 54 to each side, so
 * the button covers its lower right corner and runs on past it, still inside the row.
 */
const styles = StyleSheet.create({
  // As wide as the card: Android hands no touches to what reaches out of its parent.
  row: { ...centred, alignSelf: 'stretch', height: FRAME_SIZE },
  tilted: { transform: [{ rotate: '-5deg' }] },
  mask: { ...centred, borderRadius: RADIUS, backgroundColor: MASK_COLOR },
  hint: {
    position: 'absolute',
    top: Spacing.sm,
    left: Spacing.sm,
    padding: 6,
    borderRadius: Radius.pill,
    backgroundColor: MASK_COLOR,
  },
  onDark: { color: '#FFFFFF' },
  edit: {
    ...centred,
    position: 'absolute',
    left: '50%',
    bottom: 0,
    height: 32,
    marginLeft: 22,
    paddingHorizontal: 14,
    borderRadius: Radius.pill,
    backgroundColor: Colors.text,
  },
  pressed: { opacity: 0.7 },
});
