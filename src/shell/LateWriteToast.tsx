import { useOnLateWrite } from '@/navigation/useFollowThrough';
import { OverModals } from '@/platform/screens/OverModals';
import { useToast } from '@/ui/useToast';

/** Tells over any screen what came of a write, if the user has left the one that started it. */
export function LateWriteToast() {
  const { toast, showToast } = useToast({ position: 'top', duration: 4000 });
  useOnLateWrite((message) => {
    if (message) showToast(message);
  });
  return toast && <OverModals>{toast}</OverModals>;
}
