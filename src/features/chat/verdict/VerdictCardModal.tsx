/*
 * Shows a verdict over a blurred, dimmed screen with buttons to share or download it. One scale,
 * reckoned from the window and the bottom inset, sizes the picture and also places the buttons
 * under it. The export hook gets its picture through cardRef and reports through the toast. The
 * close button and a tap on the dimmed area both call onClose.
 */
import { ActivityIndicator, Pressable, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { OracleVerdictData } from '@/core/records/chat';
import { useTranslation } from '@/i18n/i18n';
import { CloseButton } from '@/ui/buttons/CloseButton';
import { ScreenModal } from '@/ui/sheets/ScreenModal';
import { CompatBlurView } from '@/ui/surfaces/CompatBlurView';
import { FrostedCapsule } from '@/ui/surfaces/FrostedCapsule';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { InkBlack, Spacing } from '@/ui/tokens';
import { useToast } from '@/ui/useToast';
import { useVerdictExport } from './useVerdictExport';
import { VerdictPicture } from './VerdictPicture';
import { PREVIEW_BUTTONS, previewScaleOf, VERDICT_CARD } from './verdictRules';

/**
 * The parent owns visible, so onClose has to set it to false for the modal to go away.
 */
interface VerdictCardModalProps {
  visible: boolean;
  data: OracleVerdictData;
  onClose: () => void;
}

/** The verdict as large as the window allows, to be shared or saved. */
export function VerdictCardModal({ visible, data, onClose }: VerdictCardModalProps) {
  const { t } = useTranslation('common');
  const insets = useSafeAreaInsets();
  const scale = previewScaleOf(useWindowDimensions(), insets.bottom);
  const { showToast, toast } = useToast();
  // The same ref must go to VerdictPicture as captureRef, since the hook's two handlers work on
  // the picture it points to.
  const { cardRef, isSharing, isSaving, handleShare, handleDownload } = useVerdictExport(showToast);
  // Either export disables both buttons, so a share and a download can't be started together. The
  // spinner shows just on the one that runs.
  const isBusy = isSharing || isSaving;

  // The order of the children is their stacking. The dimmed layer lies under the stage, which lets
  // touches beside the picture through, so a tap there closes the modal. The buttons start at half
  // the height and are pushed down by half the scaled card plus the gap: a card drawn 400 high
  // puts them 200 plus the gap below the middle. The close button keeps 20 from the top without an
  // inset, and 55 with one of 47.
  return (
    <ScreenModal visible={visible} label="Oracle key preview" onClose={onClose}>
      <CompatBlurView tint="dark" intensity={22} style={StyleSheet.absoluteFill} />
      <Pressable role="button" aria-label={t('buttons.close')} onPress={onClose} style={styles.dim} />
      <View style={styles.stage}>
        <VerdictPicture data={data} scale={scale} captureRef={cardRef} />
      </View>
      <View style={[styles.buttons, { marginTop: (VERDICT_CARD.height * scale) / 2 + PREVIEW_BUTTONS.gap }]}>
        <Capsule label={t('buttons.share')} isRunning={isSharing} disabled={isBusy} onPress={handleShare} />
        <Capsule
          label={t('buttons.download')}
          isRunning={isSaving}
          disabled={isBusy}
          onPress={handleDownload}
        />
      </View>
      <CloseButton
        accessibilityLabel={t('buttons.close')}
        size={40}
        color="rgba(0, 0, 0, 0.45)"
        onPress={onClose}
        style={[styles.close, { top: Math.max(insets.top, 12) + 8, left: Math.max(insets.left, 16) }]}
      />
      {toast}
    </ScreenModal>
  );
}

interface CapsuleProps {
  label: string;
  isRunning: boolean;
  disabled: boolean;
  onPress: () => void;
}

/**
 * The spinner takes the label's place while the action runs. The aria-label stays, so a screen
 * reader still has a name for the button, along with its busy state.
 */
function Capsule({ label, isRunning, disabled, onPress }: CapsuleProps) {
  const text = useTextStyles();
  return (
    <Pressable role="button" aria-label={label} aria-busy={isRunning} disabled={disabled} onPress={onPress}>
      <FrostedCapsule
        height={PREVIEW_BUTTONS.height}
        innerBackground="rgba(255, 255, 255, 0.6)"
        style={styles.capsule}
        innerStyle={styles.capsuleContent}
      >
        {isRunning ? (
          <ActivityIndicator size="small" color={InkBlack} />
        ) : (
          <Text style={text.bodyStrong}>{label}</Text>
        )}
      </FrostedCapsule>
    </Pressable>
  );
}

/**
 * The stage centres the picture in the whole modal, and the buttons' top of 50% counts from that
 * same middle. Changing one without the other would pull them apart. The minimum width keeps a
 * capsule from collapsing around its spinner.
 */
const styles = StyleSheet.create({
  dim: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0, 0, 0, 0.25)' },
  stage: { flex: 1, alignItems: 'center', justifyContent: 'center', pointerEvents: 'box-none' },
  buttons: { position: 'absolute', top: '50%', alignSelf: 'center', flexDirection: 'row', gap: Spacing.lg },
  capsule: { minWidth: 140 },
  capsuleContent: { alignItems: 'center', justifyContent: 'center', paddingHorizontal: Spacing.lg },
  close: { position: 'absolute' },
});
