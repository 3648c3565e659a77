import { useOnLateWrite } from '@/navigation/useFollowThrough';
import { OverModals } from '@/platform/screens/OverModals';
import { useToast } from '@/ui/useToast';

/** Shows a write's failure over any screen, if the user has left the one that started the write. */
export function LateFailureToast() {
  const { toast, showToast } = useToast({ position: 'top', duration: 4000 });
  useOnLateWrite((failure) => {
    if (failure) showToast(failure);
  });
  return toast && <OverModals>{toast}</OverModals>;
}
