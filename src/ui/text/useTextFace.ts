import { useTranslation } from '@/i18n/i18n';
import { fontFamilyFor } from '../tokens';

type Weight = '400' | '500' | '600' | '700';

/** Gives text that follows the interface language its weight, with the face that belongs to it. */
export function useTextFace(): (weight: Weight) => { fontWeight: Weight; fontFamily: string } {
  const { language } = useTranslation().i18n;
  return (weight) => ({ fontWeight: weight, fontFamily: fontFamilyFor(language, weight) });
}
