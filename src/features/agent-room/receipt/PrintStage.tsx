/*
 * Shows one print from loading to export. The day's logs are fetched and summed up, and the result
 * becomes the children of the paper feed, which starts the paper moving. Once it is fed, scrolling
 * is unlocked and the buttons for another day and for saving appear. Saving belongs to the export
 * hook, which gets the strip's ref and gives back the phase and the animated values that drive the
 * cut and the preview. A failed load replaces the paper with a retry.
 */
import { Image } from 'expo-image';
import { useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import Animated, {
  cancelAnimation,
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import printerPicture from '@/assets/images/room/img_receipt_printer.png';
import slotShadow from '@/assets/images/room/img_receipt_slot_shadow.png';
import { failureText } from '@/core/api/request/errors';
import { localDay } from '@/core/format/localDay';
import { useLoad } from '@/core/lists/useLoad';
import { useTranslation } from '@/i18n/i18n';
import type { CapturableView } from '@/platform/media/viewCapture';
import { BackButton } from '@/ui/buttons/BackButton';
import { PillButton } from '@/ui/buttons/PillButton';
import { RoundButton } from '@/ui/buttons/RoundButton';
import { CalendarIcon, DownloadIcon } from '@/ui/icons/line';
import { DottedPageBackground } from '@/ui/surfaces/DottedPageBackground';
import { inkBlackAlpha } from '@/ui/tokens';
import { useToast } from '@/ui/useToast';
import { RoomFailure } from '../RoomFailure';
import { RoomColors } from '../roomLook';
import { AgentRoomReceiptPaper, type PrintedDay, type ReceiptSubject } from './AgentRoomReceiptPaper';
import { fetchDayLogs } from './fetchDayLogs';
import { PaperFeed } from './PaperFeed';
import { PAPER_COLOR, ReceiptTearEdge } from './paperParts';
import { buildDailyReceiptSummary, printerGeometry } from './receiptRules';
import { useReceiptExport } from './useReceiptExport';

/** How far the paper falls when it is torn off. */
const CUT_DROP = 26;

interface PrintStageProps {
  subject: ReceiptSubject;
  dayKey: string;
  onPickDay: () => void;
  onClose: () => void;
}

async function printDay(agentId: string, dayKey: string, signal: AbortSignal): Promise<PrintedDay> {
  // Decided before the fetch. A print begun just before midnight may hold logs from before the
  // day's end, so it must still count as partial even if the answer comes after midnight.
  const isPartial = dayKey === localDay();
  const summary = buildDailyReceiptSummary(await fetchDayLogs(agentId, dayKey, signal));
  return { dayKey, summary, isPartial, printedAt: new Date() };
}

/** One print: the printer loads the day, feeds its paper and offers to save it. */
export function PrintStage({ subject, dayKey, onPickDay, onClose }: PrintStageProps) {
  const { t } = useTranslation('agent');
  const insets = useSafeAreaInsets();
  // At least 16 where the device has no inset: 0 gives 16, and 34 stays 34. The scroll content
  // adds 96 to it, 130 in the second case, so that the end of the paper can be scrolled clear of
  // the floating buttons.
  const bottom = Math.max(insets.bottom, 16);
  const printer = printerGeometry(useWindowDimensions().width);
  const { showToast, toast } = useToast();
  const { result, retry } = useLoad({
    key: dayKey,
    // The signal goes on to the log fetch, so that an aborted load can stop its requests.
    load: ({ signal }) => printDay(subject.agentId, dayKey, signal),
  });
  // Never goes back to false in this stage. A new print begins unfed because the modal's key
  // mounts a new stage.
  const [isFed, setIsFed] = useState(false);

  // Holds the view to be captured: the paper with its tear edges. It sits inside the animated
  // view, so the drop of the cut moves its parent and not the strip itself. collapsable={false}
  // keeps Android from flattening it away, which would leave no native view to capture.
  const strip = useRef<CapturableView>(null);
  const { phase, cut, previewOpacity, isBusy, save } = useReceiptExport(strip, showToast);
  // Scales the drop by the progress of the cut: 0 leaves the paper in place, 0.5 lowers it by 13
  // and 1 by the full 26.
  const cutLook = useAnimatedStyle(() => ({ transform: [{ translateY: CUT_DROP * cut.get() }] }));
  const previewLook = useAnimatedStyle(() => ({ opacity: previewOpacity.get() }));
  // A failure unmounts the scroll view together with the paper feed. After a retry that leaves the
  // error state, the feed mounts anew and starts from its first length.
  const hasFailed = result.kind === 'error';

  // The paper area is pulled up over the printer picture by a negative margin: a slot at 150 in a
  // picture 200 high gives -50. The slot shadow is drawn after the paper so that it lies on top,
  // and lets touches through. When the phase leaves idle the shadow goes and a flipped tear edge
  // closes the paper's upper end, as it is no longer in the slot.
  return (
    <View style={[styles.stage, { paddingTop: insets.top }]}>
      <DottedPageBackground color="#EEEEEE" dotColor={inkBlackAlpha(0.12)} />
      <View style={styles.topBar}>
        <BackButton accessibilityLabel={t('common:agentApp.accessibility.back')} onPress={onClose} />
        <View style={styles.ledPlace}>{isFed || hasFailed ? null : <Led />}</View>
      </View>
      <Image
        source={printerPicture}
        accessibilityLabel=""
        contentFit="contain"
        style={[styles.centred, { width: printer.width, height: printer.height }]}
      />

      <View style={[styles.paperArea, { marginTop: printer.slotTop - printer.height }]}>
        {hasFailed ? (
          <RoomFailure
            message={failureText(result.error, t('room.loadFailed'))}
            onRetry={() => void retry()}
          />
        ) : (
          <ScrollView
            tabIndex={0}
            scrollEnabled={isFed}
            showsVerticalScrollIndicator={false}
            contentContainerStyle={{ paddingBottom: bottom + 96 }}
          >
            <Animated.View style={[styles.centred, { width: printer.paperWidth }, cutLook]}>
              <View ref={strip} collapsable={false}>
                {phase.kind === 'idle' ? null : <ReceiptTearEdge flipped />}
                <PaperFeed firstLength={printer.firstPaperLength} onFed={() => setIsFed(true)}>
                  {result.kind === 'success' ? <AgentRoomReceiptPaper {...subject} {...result.data} /> : null}
                </PaperFeed>
                <ReceiptTearEdge />
              </View>
            </Animated.View>
          </ScrollView>
        )}
        {phase.kind === 'idle' && !hasFailed ? (
          <View style={styles.slot}>
            <Image
              source={slotShadow}
              accessibilityLabel=""
              contentFit="fill"
              style={{ width: printer.paperWidth, height: printer.shadowHeight }}
            />
          </View>
        ) : null}
      </View>

      {isFed ? (
        <View style={[styles.doneBar, { bottom }]}>
          <RoundButton
            label={t('room.receipt.pickTitle')}
            disabled={isBusy}
            onPress={onPickDay}
            style={styles.calendar}
          >
            <CalendarIcon size={20} color={RoomColors.textPrimary} />
          </RoundButton>
          <PillButton
            label={t('room.receipt.exportPng')}
            icon={(color) => <DownloadIcon size={18} color={color} />}
            disabled={isBusy}
            onPress={save}
            style={styles.save}
          />
        </View>
      ) : null}
      {phase.kind === 'preview' ? (
        <Animated.View style={[styles.veil, previewLook]} testID="receipt-preview">
          <Image
            source={phase.picture}
            accessibilityLabel={t('room.receipt.title')}
            contentFit="contain"
            style={styles.preview}
          />
        </Animated.View>
      ) : null}
      {toast}
    </View>
  );
}

/**
 * Blinks while the print is under way. The stage unmounts it when the paper is fed or the load has
 * failed.
 */
function Led() {
  const opacity = useSharedValue(1);
  const look = useAnimatedStyle(() => ({ opacity: opacity.get() }));
  useEffect(() => {
    // -1 repeats without end and true runs each second pass backwards, so the light fades to 0.15
    // and back in 960 ms instead of jumping to full.
    opacity.set(withRepeat(withTiming(0.15, { duration: 480, easing: Easing.inOut(Easing.quad) }), -1, true));
    // An endless animation has no end of its own, so it has to be cancelled on unmount.
    return () => cancelAnimation(opacity);
  }, [opacity]);
  return <Animated.View style={[styles.led, look]} testID="printer-led" />;
}

/**
 * ledPlace keeps its width of 24 when the light is gone, and the veil comes after the button bar
 * in the tree, so the preview covers the buttons.
 */
const styles = StyleSheet.create({
  stage: { flex: 1 },
  topBar: {
    height: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 20,
  },
  ledPlace: { width: 24, alignItems: 'center' },
  led: {
    width: 15,
    height: 15,
    borderRadius: 7.5,
    backgroundColor: '#FF3B30',
    boxShadow: '0 0 10px 2px rgba(255, 59, 48, 0.6)',
  },
  centred: { alignSelf: 'center' },
  paperArea: { flex: 1 },
  slot: { position: 'absolute', top: 0, left: 0, right: 0, alignItems: 'center', pointerEvents: 'none' },
  doneBar: { position: 'absolute', alignSelf: 'center', flexDirection: 'row', gap: 12 },
  calendar: { backgroundColor: PAPER_COLOR, boxShadow: '0 2px 8px rgba(0, 0, 0, 0.14)' },
  save: { minWidth: 193, minHeight: 48 },
  veil: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(20, 20, 20, 0.78)',
  },
  preview: { width: '86%', height: '82%' },
});
