import { useTranslation } from '@/i18n/i18n';
import { fontFamilyFor } from '../tokens';

type Weight = '400' | '500' | '600' | '700';

/** Returns the font weight and the matching font family for text in the interface language. */
export function useTextFace(): (weight: Weight) => { fontWeight: Weight; fontFamily: string } {
  const { language } = useTranslation().i18n;
  return (weight) => ({ fontWeight: weight, fontFamily: fontFamilyFor(language, weight) });
}
