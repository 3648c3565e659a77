/*
 * Runs the day sheet and the print stage inside one modal. The chosen day lives here, so it
 * outlasts the sheet, which is unmounted once it has closed. Starting a print closes the sheet and
 * mounts a stage under a new number; the stage can open the sheet again for another day, while the
 * old print stays behind it.
 */
import { useState } from 'react';
import { useTranslation } from '@/i18n/i18n';
import { ScreenModal } from '@/ui/sheets/ScreenModal';
import { SheetSurface } from '@/ui/sheets/SheetSurface';
import type { ReceiptSubject } from './AgentRoomReceiptPaper';
import { PrintStage } from './PrintStage';
import { ReceiptDayForm } from './ReceiptDayForm';

const SHEET_MOTION = { dim: 0.28, openMs: 220, closeMs: 180, travel: 480 };

interface PrintReceiptModalProps extends ReceiptSubject {
  todayKey: string;
  onClose: () => void;
}

/** Asks for a day and prints its receipt. It is mounted for each opening, and so begins afresh. */
export function AgentRoomPrintReceiptModal({ todayKey, onClose, ...subject }: PrintReceiptModalProps) {
  const { t } = useTranslation('agent');
  const [day, setDay] = useState(todayKey);
  // 'closing' keeps the sheet mounted while it moves out; its onClosed then sets 'closed', which
  // removes it.
  const [sheet, setSheet] = useState<'open' | 'closing' | 'closed'>('open');
  /** The same day may be printed twice in a row; each print has its number. */
  const [print, setPrint] = useState<{ number: number; day: string } | null>(null);

  // Before the first print there is nothing behind the sheet, so dismissing it ends the whole
  // modal.
  const handleSheetDismiss = () => (print ? setSheet('closing') : onClose());
  const startPrint = () => {
    // A second tap while the sheet moves out would otherwise start another print.
    if (sheet !== 'open') return;
    setSheet('closing');
    // The number is the stage's key, so going from 1 to 2 remounts it even for the same day.
    setPrint({ number: (print?.number ?? 0) + 1, day });
  };

  return (
    <ScreenModal
      visible
      label={t('room.receipt.button')}
      onClose={sheet === 'open' ? handleSheetDismiss : onClose}
    >
      {print ? (
        <PrintStage
          key={print.number}
          subject={subject}
          dayKey={print.day}
          onPickDay={() => setSheet('open')}
          onClose={onClose}
        />
      ) : null}
      {sheet === 'closed' ? null : (
        <SheetSurface
          {...SHEET_MOTION}
          label={null}
          isOpen={sheet === 'open'}
          onClose={handleSheetDismiss}
          onClosed={() => setSheet('closed')}
        >
          <ReceiptDayForm
            day={day}
            todayKey={todayKey}
            onChange={setDay}
            onPrint={startPrint}
            onCancel={handleSheetDismiss}
          />
        </SheetSurface>
      )}
    </ScreenModal>
  );
}
