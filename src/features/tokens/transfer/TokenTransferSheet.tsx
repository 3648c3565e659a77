/*
 * Puts the transfer form into a bottom sheet and connects it to its view model. The view model
 * gives the load result, the state of the form and the actions; `LoadStateView` renders the
 * content once there is data and otherwise offers `retry`. The toast is a sibling of the sheet,
 * not part of its content.
 */
import { useWindowDimensions } from 'react-native';
import { useTranslation } from '@/i18n/i18n';
import { useKeyboardAvoidance } from '@/ui/forms/useKeyboardAvoidance';
import { SheetSurface, type SheetSurroundings } from '@/ui/sheets/SheetSurface';
import { LoadStateView } from '@/ui/states/LoadStateView';
import { TokenTransferContentView } from './TokenTransferContentView';
import { useTokenTransferViewModel, type TransferTarget } from './useTokenTransferViewModel';

/**
 * A window 800 high gives a sheet of 624.
 */
const height = ({ windowHeight }: SheetSurroundings) => Math.round(0.78 * windowHeight);
/**
 * An inset of 34 is kept and one of 0 becomes 8. With the keyboard up, the inset no longer counts.
 */
const spaceBelow = ({ bottomInset, isKeyboardUp }: SheetSurroundings) =>
  isKeyboardUp ? 8 : Math.max(bottomInset, 8);

/** Stays open after a transfer, ready for another. */
export function TokenTransferSheet({ onClose, ...target }: TransferTarget & { onClose: () => void }) {
  const { t } = useTranslation('wallet');
  const keyboard = useKeyboardAvoidance(useWindowDimensions().height);
  // What is named here is wired by hand below; the rest reaches the content view through `form`.
  const { result, toast, setAmount, submit, refresh, retry, ...form } = useTokenTransferViewModel(target);
  return (
    <>
      <SheetSurface
        isOpen
        label={t('tokenTransfer.title')}
        closeAccessibilityLabel={t('tokenTransfer.dismiss')}
        handle="decoration"
        dim={0.4}
        height={height}
        spaceBelow={spaceBelow}
        onClose={onClose}
      >
        <LoadStateView result={result} onRetry={retry}>
          {({ data }) => (
            <TokenTransferContentView
              {...form}
              data={data}
              keyboardVisible={keyboard.visible}
              onAmountChange={setAmount}
              onSubmit={() => void submit()}
              onRefresh={() => void refresh()}
            />
          )}
        </LoadStateView>
      </SheetSurface>
      {toast}
    </>
  );
}
