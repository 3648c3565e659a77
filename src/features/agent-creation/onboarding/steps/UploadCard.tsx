/*
 * Draws the tilted avatar card, with a preview or an invitation inside and badges at its corners.
 * Pressing the card asks for an upload; while one is reported, the button is disabled and an
 * overlay covers the picture. The lower badge depends on the stored avatar: for one of the step's
 * presets it is a button of its own that empties the field, and otherwise a plus that belongs to
 * the card's button.
 */
import { Image } from 'expo-image';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { textOrEmpty } from '@/core/format/untyped';
import { cardShadow, Colors, inkBlackAlpha, Radius, Spacing, Typography } from '@/ui/tokens';
import { presetFieldOf, type AnsweringProps } from './stepProps';
import { UploadOverlay } from './UploadOverlay';

const SIZE = 175;
/**
 * Height and least width of a badge: the plus has room enough in it, while Delete grows wider with
 * its word.
 */
const BADGE_SIZE = 36;

/** Shows the chosen avatar, and takes a photo in its place. */
export function UploadCard(props: AnsweringProps) {
  const { step, avatarUploading } = props;
  // Delete stores an empty text, which counts as no avatar here, so the invitation and the upload
  // label come back.
  const preview = textOrEmpty(props.profile.avatarUrl);
  // Undefined for a step without presets, which works like false. An uploaded photo matches no
  // preset, so it keeps the plus and can be replaced but not deleted here.
  const isPreset = step.presetAvatar?.presets.some(({ assetUrl }) => assetUrl === preview);

  return (
    <View>
      <Pressable
        role="button"
        aria-label={preview ? 'Change avatar' : 'Upload avatar'}
        aria-busy={avatarUploading}
        aria-disabled={avatarUploading}
        disabled={avatarUploading}
        onPress={props.uploadAvatar}
        style={styles.card}
      >
        <View style={styles.square}>
          {preview ? (
            <Image
              source={preview}
              accessibilityLabel=""
              contentFit="contain"
              cachePolicy="disk"
              style={styles.preview}
            />
          ) : (
            <Text style={styles.invitation}>Upload</Text>
          )}
          {avatarUploading ? (
            <UploadOverlay progress={props.avatarUploadProgress} color={inkBlackAlpha(0.6)} />
          ) : null}
        </View>
        <View style={[styles.badge, styles.question]}>
          <Text style={styles.questionMark}>?</Text>
        </View>
        {isPreset ? null : (
          <View style={[styles.badge, styles.action]}>
            <Text style={styles.plus}>+</Text>
          </View>
        )}
      </Pressable>
      {/* Beside the card's button: a screen reader wouldn't find it inside. */}
      {isPreset ? (
        <Pressable
          role="button"
          aria-label="Delete avatar selection"
          hitSlop={6}
          onPress={() => props.setProfileValue(presetFieldOf(step), '')}
          style={[styles.badge, styles.action]}
        >
          <Text style={styles.delete}>Delete</Text>
        </Pressable>
      ) : null}
    </View>
  );
}

/**
 * The square clips the preview and the overlay to its round corners and turns them with it; the
 * badges lie outside it and stay upright. Delete is placed against the outer view and the plus
 * against the card, yet both land in the same corner as long as the parent doesn't stretch that
 * outer view, as the centred slot of the decoration doesn't.
 */
const styles = StyleSheet.create({
  card: { width: SIZE, height: SIZE, padding: Spacing.md },
  square: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    borderRadius: 28,
    backgroundColor: inkBlackAlpha(0.07),
    transform: [{ rotate: '6.63deg' }],
  },
  preview: { width: '82%', height: '82%', borderRadius: Radius.card },
  invitation: { ...Typography.CardTitle, color: inkBlackAlpha(0.4) },
  badge: {
    position: 'absolute',
    minWidth: BADGE_SIZE,
    height: BADGE_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: Radius.pill,
  },
  question: { ...cardShadow, top: 0, left: 0, width: 44, height: 30, backgroundColor: '#FFFFFF' },
  questionMark: { ...Typography.Title, color: Colors.text },
  action: { right: 0, bottom: 0, backgroundColor: Colors.text },
  plus: { ...Typography.CardTitle, color: '#FFFFFF' },
  delete: { ...Typography.Body, paddingHorizontal: Spacing.md, color: '#FFFFFF' },
});
