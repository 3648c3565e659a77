/*
 * Draws one progress dot for each step, and nothing at all while there are no steps.
 */
import { ProgressDots } from '../ProgressDots';

interface OnboardingProgressBarProps {
  currentStepIndex: number;
  totalSteps: number;
}

export const OnboardingProgressBar = ({ currentStepIndex, totalSteps }: OnboardingProgressBarProps) =>
  totalSteps > 0 ? <ProgressDots count={totalSteps} index={currentStepIndex} showsDone /> : null;
