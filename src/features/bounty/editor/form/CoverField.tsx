/*
 * Shows the draft's cover as a tile that starts an upload when pressed, with a link to take the
 * picture away. The tile draws what `fields.imageUrl` holds, so a new picture appears once the
 * editor has put its address there. Removing it is an ordinary edit that sets the field to null.
 */
import { Image } from 'expo-image';
import { ActivityIndicator, Pressable, StyleSheet, Text, View } from 'react-native';
import { useTranslation } from '@/i18n/i18n';
import { ImagePlusIcon } from '@/ui/icons/line';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Colors, inkBlackAlpha, Radius, Spacing } from '@/ui/tokens';
import type { BountyEditor } from '../useBountyEditorViewModel';
import { FieldGroup, Hint, LinkButton } from './controls';

export function CoverField({ editor }: { editor: BountyEditor }) {
  const { t } = useTranslation('bounty');
  const text = useTextStyles();
  // The picture or the invitation to upload depends on `imageUrl` alone. The veil is drawn over
  // either of them, so a picture being replaced stays visible beneath it. The link to remove is
  // gone during an upload, so a removal can't cross with the picture on its way.
  const { fields, change, uploadCover, isUploadingCover } = editor;
  return (
    <FieldGroup label={t('create.thumbnail.label')}>
      <Hint>{t('create.thumbnail.subtitle')}</Hint>
      <Pressable
        role="button"
        aria-label={t('create.thumbnail.label')}
        aria-busy={isUploadingCover}
        onPress={() => void uploadCover()}
        style={styles.tile}
      >
        {fields.imageUrl ? (
          <Image
            accessibilityLabel=""
            source={fields.imageUrl}
            contentFit="cover"
            style={StyleSheet.absoluteFill}
          />
        ) : (
          <>
            <ImagePlusIcon size={26} color={inkBlackAlpha(0.5)} />
            <Text style={[text.captionStrong, styles.words]}>{t('create.thumbnail.uploadTitle')}</Text>
            <Text style={[text.captionQuiet, styles.words]}>{t('create.thumbnail.uploadSize')}</Text>
          </>
        )}
        {isUploadingCover ? (
          <View style={styles.veil}>
            <ActivityIndicator color="#FFFFFF" />
          </View>
        ) : null}
      </Pressable>
      {fields.imageUrl && !isUploadingCover ? (
        <LinkButton label={t('create.thumbnail.remove')} onPress={() => change({ imageUrl: null })} />
      ) : null}
    </FieldGroup>
  );
}

/**
 * `overflow` clips the picture, which fills the tile absolutely, to the rounded corners. The tile
 * is 3:4, and a picture of another shape is cropped to it by `contentFit`.
 */
const styles = StyleSheet.create({
  tile: {
    width: 120,
    height: 160,
    alignItems: 'center',
    justifyContent: 'center',
    gap: Spacing.xs,
    overflow: 'hidden',
    borderWidth: 1,
    borderColor: Colors.border,
    borderRadius: Radius.card,
    backgroundColor: Colors.surfaceElevated,
  },
  words: { paddingHorizontal: Spacing.sm, textAlign: 'center' },
  veil: { ...StyleSheet.absoluteFill, justifyContent: 'center', backgroundColor: 'rgba(0, 0, 0, 0.45)' },
});
