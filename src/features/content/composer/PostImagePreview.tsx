/*
 * Shows the pictures of a draft on black, one per page, with a close button and a counter. The
 * outer component owns the modal and gives each visit a key; the inner one keeps the current page,
 * which the pager reports and the counter shows. A tap on a picture, the close button and the
 * modal itself all end in the same `onClose`.
 */
import { Image } from 'expo-image';
import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { MediaDraft } from '@/core/stores/postDraftStore';
import { useTranslation } from '@/i18n/i18n';
import { CloseButton } from '@/ui/buttons/CloseButton';
import { LightStatusBar } from '@/ui/headers/LightStatusBar';
import { ScreenModal } from '@/ui/sheets/ScreenModal';
import { Spacing, Typography } from '@/ui/tokens';
import { PicturePager } from '../pictures/PicturePager';
import { firstPageOf, pageLabel } from '../pictures/previewRules';
import { useVisit } from './useVisit';

interface PostImagePreviewProps {
  visible: boolean;
  images: readonly MediaDraft[];
  /**
   * Where a visit starts, counted from 0. Swiping doesn't report back to the caller.
   */
  initialIndex: number;
  onClose: () => void;
}

/** The draft's photos full screen. */
export function PostImagePreview({ visible, ...pages }: PostImagePreviewProps) {
  const { t } = useTranslation('post');
  // A new key mounts `Pages` afresh. Otherwise its state would keep the page of the last visit,
  // since `useState` reads its first value just once.
  const visit = useVisit(visible, pages.initialIndex);
  return (
    <ScreenModal visible={visible} label={t('composer.addPhotos')} onClose={pages.onClose}>
      {visible ? <LightStatusBar /> : null}
      <Pages key={visit} {...pages} />
    </ScreenModal>
  );
}

function Pages({ images, initialIndex, onClose }: Omit<PostImagePreviewProps, 'visible'>) {
  const { t } = useTranslation('common');
  const insets = useSafeAreaInsets();
  // Worked out once for both the pager and the counter, so that they begin on the same page.
  const firstPage = firstPageOf(initialIndex, images.length);
  // Changes through the pager's `onRest`, and serves the counter alone; the pager isn't steered by
  // it.
  const [pageIndex, setPageIndex] = useState(firstPage);
  return (
    <View style={[styles.fill, styles.black]}>
      <PicturePager
        pictures={images}
        initialIndex={firstPage}
        onRest={setPageIndex}
        renderPage={({ uri }, index) => (
          <Pressable
            role="img"
            aria-label={pageLabel(index, images.length)}
            onPress={onClose}
            style={styles.fill}
          >
            <Image accessibilityLabel="" source={uri} contentFit="contain" style={styles.fill} />
          </Pressable>
        )}
      />
      <CloseButton
        accessibilityLabel={t('accessibility.close')}
        size={36}
        reach={10}
        color="rgba(90, 90, 90, 0.6)"
        onPress={onClose}
        style={[styles.close, { top: insets.top + Spacing.sm }]}
      />
      {images.length > 1 ? (
        <Text style={[styles.counter, { bottom: insets.bottom + Spacing.xl }]}>
          {pageLabel(pageIndex, images.length)}
        </Text>
      ) : null}
    </View>
  );
}

/**
 * The counter takes no touches, so a tap on it reaches the picture below. It and the close button
 * add the safe area's insets where they are drawn.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  black: { backgroundColor: '#000000' },
  close: { position: 'absolute', left: Spacing.lg },
  counter: {
    ...Typography.Body,
    position: 'absolute',
    alignSelf: 'center',
    color: '#FFFFFF',
    pointerEvents: 'none',
  },
});
