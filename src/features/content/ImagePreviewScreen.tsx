import { useEffect, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { prefetchPictures } from '@/core/media/prefetchPictures';
import { useTranslation } from '@/i18n/i18n';
import { useRouteParams, useRouteParamValues } from '@/navigation/routeParams';
import { ToolbarPage } from '@/ui/headers/ToolbarPage';
import { MoreIcon } from '@/ui/icons/line';
import { NotFoundView } from '@/ui/states/NotFoundView';
import { useToast } from '@/ui/useToast';
import { PictureActionSheet } from './pictures/PictureActionSheet';
import { PicturePager } from './pictures/PicturePager';
import { firstPageOf, pageLabel, previewUrlsOf } from './pictures/previewRules';
import { usePictureExport } from './pictures/usePictureExport';
import { ZoomablePage } from './pictures/ZoomablePage';

/** Pictures full screen, to page through, zoom, save and share. */
export function ImagePreviewScreen() {
  const params = useRouteParams();
  const urls = previewUrlsOf(useRouteParamValues('url'));
  const title = params.title?.trim() || 'Image';
  if (urls.length === 0) {
    return (
      <ToolbarPage isDarkMode title={title}>
        <NotFoundView isDarkMode message="No image URL provided" />
      </ToolbarPage>
    );
  }
  const firstPage = firstPageOf(params.index, urls.length);
  return <Preview key={[firstPage, ...urls].join(' ')} urls={urls} title={title} firstPage={firstPage} />;
}

function Preview({ urls, title, firstPage }: { urls: string[]; title: string; firstPage: number }) {
  const { t } = useTranslation('common');
  const { toast, showToast } = useToast({ position: 'top' });
  const [pageIndex, setPageIndex] = useState(firstPage);
  const [isZoomed, setIsZoomed] = useState(false);
  const exporting = usePictureExport(pageIndex, showToast);

  useEffect(() => {
    void prefetchPictures(urls);
  }, [urls]);

  const menuButton = (
    <Pressable role="button" aria-label={t('accessibility.menu')} hitSlop={12} onPress={exporting.openSheet}>
      <MoreIcon size={24} color="#FFFFFF" />
    </Pressable>
  );
  return (
    <GestureHandlerRootView style={styles.fill}>
      <ToolbarPage
        isDarkMode
        title={urls.length > 1 ? pageLabel(pageIndex, urls.length) : title}
        right={menuButton}
      >
        {/* In a browser, lifting the finger after the long press would click beside the sheet that has opened. */}
        <View style={styles.fill} onTouchEnd={(event) => exporting.isSheetOpen && event.preventDefault()}>
          <PicturePager
            pictures={urls}
            initialIndex={firstPage}
            isLocked={isZoomed}
            onRest={setPageIndex}
            renderPage={(url, index, size) => (
              <ZoomablePage
                {...size}
                url={url}
                index={index}
                label={urls.length > 1 ? `${title}, ${pageLabel(index, urls.length)}` : title}
                isActive={index === pageIndex}
                onZoomChange={setIsZoomed}
                onLongPressSave={exporting.openSheet}
                registerCaptureView={exporting.registerCaptureView}
              />
            )}
          />
          {toast}
        </View>
      </ToolbarPage>
      <PictureActionSheet
        visible={exporting.isSheetOpen}
        isBusy={exporting.isBusy}
        onSave={exporting.save}
        onShare={exporting.share}
        onClose={exporting.closeSheet}
      />
    </GestureHandlerRootView>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
