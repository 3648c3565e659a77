/*
 * Builds a set of named text styles for a language and hands components the one for the interface
 * language. A set is built at its first use and then kept, so its style objects stay the same
 * between renders.
 */
import type { TextStyle } from 'react-native';
import { useTranslation } from '@/i18n/i18n';
import { Colors, createTextStyle, fontFamilyFor, quietInk, type TypographyVariant } from '../tokens';

function createTextStyles(language: string) {
  const role = (variant: TypographyVariant, more?: TextStyle): TextStyle => ({
    ...createTextStyle(variant, language),
    color: Colors.text,
    ...more,
  });
  // Weight and family change together, as each weight has its own font: NotoSansJP_600SemiBold for
  // 'ja'.
  const semibold: TextStyle = { fontWeight: '600', fontFamily: fontFamilyFor(language, '600') };
  return {
    heading: role('CardTitle'),
    title: role('Title'),
    body: role('Body'),
    bodyStrong: role('Body', semibold),
    bodyQuiet: role('Body', { color: quietInk }),
    caption: role('Caption'),
    captionStrong: role('Caption', semibold),
    captionQuiet: role('Caption', { color: quietInk }),
    error: role('Caption', { color: Colors.error }),
  };
}

type TextStyles = ReturnType<typeof createTextStyles>;
/**
 * Shared by all components that use the language, so a style must not be modified in place.
 */
const byLanguage: Record<string, TextStyles> = {};
const textStylesFor = (language: string) => (byLanguage[language] ??= createTextStyles(language));

/** The type scale with its usual colours, in the fonts of the interface language. */
export const useTextStyles = (): TextStyles => textStylesFor(useTranslation().i18n.language);
