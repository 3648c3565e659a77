import { useOnLateWrite } from '@/navigation/useFollowThrough';
import { useToast } from '@/ui/useToast';

/** Tells over any screen of a write that has failed after the user left its own. */
export function LateFailureToast() {
  const { toast, showToast } = useToast({ position: 'top', duration: 4000 });
  useOnLateWrite((failure) => {
    if (failure) showToast(failure);
  });
  return toast;
}
