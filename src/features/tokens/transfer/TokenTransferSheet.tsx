import { useWindowDimensions } from 'react-native';
import { failureText } from '@/core/api/errors';
import { useTranslation } from '@/i18n/i18n';
import { useKeyboardAvoidance } from '@/ui/forms/useKeyboardAvoidance';
import { SheetSurface, type SheetSurroundings } from '@/ui/sheets/SheetSurface';
import { ErrorView } from '@/ui/states/ErrorView';
import { LoadingView } from '@/ui/states/LoadingView';
import { TokenTransferContentView } from './TokenTransferContentView';
import { useTokenTransferViewModel, type TransferTarget } from './useTokenTransferViewModel';

const height = ({ windowHeight }: SheetSurroundings) => Math.round(0.78 * windowHeight);
const spaceBelow = ({ bottomInset, isKeyboardUp }: SheetSurroundings) =>
  isKeyboardUp ? 8 : Math.max(bottomInset, 8);

/** Stays open after a transfer, ready for another. */
export function TokenTransferSheet({ onClose, ...target }: TransferTarget & { onClose: () => void }) {
  const { t } = useTranslation('wallet');
  const keyboard = useKeyboardAvoidance(useWindowDimensions().height);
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
        {result.kind === 'loading' && <LoadingView />}
        {result.kind === 'error' && (
          <ErrorView
            message={failureText(result.error, t('common:states.error'))}
            onRetry={() => void retry()}
          />
        )}
        {result.kind === 'success' && (
          <TokenTransferContentView
            {...form}
            data={result.data}
            keyboardVisible={keyboard.visible}
            onAmountChange={setAmount}
            onSubmit={() => void submit()}
            onRefresh={() => void refresh()}
          />
        )}
      </SheetSurface>
      {toast}
    </>
  );
}
