/*
 * Draws the arrow button that moves the calendar one step back or forward, to a target worked out
 * by its owner.
 */
import { StyleSheet } from 'react-native';
import { useTranslation } from '@/i18n/i18n';
import { RoundButton } from '@/ui/buttons/RoundButton';
import { ChevronLeftIcon, ChevronRightIcon } from '@/ui/icons/line';
import { inkBlackAlpha } from '@/ui/tokens';

interface StepButtonProps {
  direction: 'previous' | 'next';
  /** The day or month that it leads to; null at the end of the calendar. */
  target: string | null;
  /**
   * Receives the target itself, so a state setter can be passed directly.
   */
  onStep: (target: string) => void;
}

/**
 * A null target disables the button and fades its chevron from 0.6 to 0.2, but the button keeps
 * its place, so the heading beside it doesn't shift.
 */
export function StepButton({ direction, target, onStep }: StepButtonProps) {
  const { t } = useTranslation('agent');
  const Chevron = direction === 'previous' ? ChevronLeftIcon : ChevronRightIcon;
  return (
    <RoundButton
      label={direction === 'previous' ? t('room.calendar.prevMonth') : t('room.calendar.nextMonth')}
      disabled={target === null}
      onPress={() => target && onStep(target)}
      style={styles.bare}
    >
      <Chevron size={18} color={inkBlackAlpha(target === null ? 0.2 : 0.6)} />
    </RoundButton>
  );
}

const styles = StyleSheet.create({ bare: { width: 44, height: 44, backgroundColor: 'transparent' } });
