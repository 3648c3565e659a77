/*
 * Fills the room between a step's header and its body, either with the upload card or with a
 * picture that is mere ornament. The step's id decides which, and for the gender step the answer
 * given so far.
 */
import { Image } from 'expo-image';
import { StyleSheet, View } from 'react-native';
import cakeDayPicture from '@/assets/images/onboarding/cake_day.png';
import femalePicture from '@/assets/images/onboarding/female.png';
import malePicture from '@/assets/images/onboarding/male.png';
import namePicture from '@/assets/images/onboarding/name.png';
import nonBinaryPicture from '@/assets/images/onboarding/non_binary.png';
import type { AnsweringProps } from './stepProps';
import { UploadCard } from './UploadCard';

/**
 * Height of the slot and width of the picture, so a picture gets a square of 188 at most.
 */
const SIZE = 188;

function pictureOf({ step, profile }: AnsweringProps) {
  switch (step.id) {
    case 'name':
      return namePicture;
    case 'birthDate':
      return cakeDayPicture;
    case 'gender':
      if (profile.gender === 'male') return malePicture;
      // Before a gender is chosen, the female picture stands here as well.
      return profile.gender === 'other' ? nonBinaryPicture : femalePicture;
    default:
      return null;
  }
}

/** What stands between a step's header and its body. */
export function OnboardingStepDecoration(props: AnsweringProps) {
  // The card has to take presses and keep its size, so its slot goes without the ornament style,
  // which lets touches through and may shrink.
  if (props.step.id === 'avatar') {
    return (
      <View style={styles.slot}>
        <UploadCard {...props} />
      </View>
    );
  }
  // A step without a picture still gets the empty slot.
  const picture = pictureOf(props);
  return (
    <View style={[styles.slot, styles.ornament]}>
      {picture ? (
        <Image source={picture} accessibilityLabel="" contentFit="contain" style={styles.picture} />
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  slot: { height: SIZE, alignItems: 'center', justifyContent: 'center' },
  // On a small phone, and above the keyboard, it gives up its room before the body has to scroll.
  ornament: { flexShrink: 1000, pointerEvents: 'none' },
  picture: { flex: 1, width: SIZE },
});
