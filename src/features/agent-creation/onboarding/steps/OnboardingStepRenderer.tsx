/*
 * Chooses the body of a step by the step's kind and wires it to the props that all steps share.
 * Bodies that answer directly get the profile setter as their onChange, the avatar body gets the
 * upload's state and action instead, and a break gets nothing but its step.
 */
import { StyleSheet, View } from 'react-native';
import { AvatarStep } from './AvatarStep';
import { BreakStep } from './BreakStep';
import { ChoiceStep } from './ChoiceStep';
import { DateStep } from './DateStep';
import { InputStep } from './InputStep';
import { PresetAvatarStep } from './PresetAvatarStep';
import { STEP_MARGIN, type AnsweringProps } from './stepProps';

interface OnboardingStepRendererProps extends AnsweringProps {
  showChoiceLimitToast: (count: number) => void;
  showInputLimitToast: (count: number) => void;
}

/**
 * React Native ignores a false style, so the presets get no inset here; they put the same margin
 * inside their scrolled content.
 */
export function OnboardingStepRenderer(props: OnboardingStepRendererProps) {
  // The strip of presets runs from edge to edge.
  return <View style={props.step.kind !== 'preset-avatar' && styles.inset}>{renderBody(props)}</View>;
}

function renderBody(props: OnboardingStepRendererProps) {
  const { step, profile } = props;
  // What the answering bodies have in common; the limit callbacks are added where a body can run
  // into a limit.
  const asking = { step, profile, onChange: props.setProfileValue };
  switch (step.kind) {
    case 'break':
      return <BreakStep step={step} />;
    case 'avatar':
      return (
        <AvatarStep
          step={step}
          profile={profile}
          uploading={props.avatarUploading}
          uploadProgress={props.avatarUploadProgress}
          onUpload={props.uploadAvatar}
        />
      );
    case 'preset-avatar':
      return <PresetAvatarStep {...asking} />;
    case 'choice':
      return <ChoiceStep {...asking} onMaxReached={props.showChoiceLimitToast} />;
    case 'date':
      return <DateStep {...asking} />;
    // Every kind not named above ends in the text field.
    default:
      return <InputStep {...asking} onMaxLengthReached={props.showInputLimitToast} />;
  }
}

const styles = StyleSheet.create({ inset: { paddingHorizontal: STEP_MARGIN } });
