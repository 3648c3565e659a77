import type { TextStyle } from 'react-native';

/** The visual constants that every screen draws from. Lengths are density-independent points. */

export const WarmParchment = '#FAFAFA';
export const WarmGold = '#C8A96E';
export const WoodBrown = '#867130';
export const PaleGold = '#F8F2DC';
export const InkBlack = '#3F3F3F';

/** The ink colour at an opacity from 0 to 1. */
export const inkBlackAlpha = (alpha: number) => `rgba(63, 63, 63, ${Math.min(1, Math.max(0, alpha))})`;

/** For secondary small text: any paler, and its contrast on the page would be too low. */
export const quietInk = inkBlackAlpha(0.72);

export const Colors = {
  brand: WarmGold,
  brandDark: WoodBrown,
  brandLight: PaleGold,
  background: WarmParchment,
  surface: WarmParchment,
  surfaceElevated: '#FFFFFF',
  cardBackground: '#FFFFFF',
  tagBackground: PaleGold,
  text: InkBlack,
  textAccent: WarmGold,
  border: '#E5DED1',
  borderLight: '#F0EBE1',
  divider: '#E5DED1',
  linkText: WarmGold,
  buttonPrimaryBg: WarmGold,
  buttonPrimaryText: '#FFFFFF',
  followBorder: WarmGold,
  tabBarBg: WarmParchment,
  tabBarBorder: '#E5DED1',
  tabActive: InkBlack,
  tabInactive: inkBlackAlpha(0.4),
  error: '#D94F4F',
  success: '#5BA86C',
  warning: '#E5A94E',
  info: '#6366F1',
  tierActive: '#EF4444',
  tierNormal: '#F59E0B',
  tierLowPower: '#6366F1',
  tierDormant: inkBlackAlpha(0.2),
  statusActive: '#9FD09A',
  statusLowPower: '#E5A94E',
  statusMemoriam: '#B0B0B0',
  chatBubbleUser: InkBlack,
  chatBubbleAgent: '#FFFDF8',
  chatTextOnDark: '#F9FAFB',
  tagKestfolkBg: PaleGold,
  tagKestfolkFg: WoodBrown,
  tagHumanBg: InkBlack,
  tagHumanFg: '#FFFFFF',
  like: '#FF4848',
} as const;

/** Colours of an order's status: work in progress, a decision to make, or nothing to do. */
export const StatusTones = {
  green: { fill: '#E1F6EF', color: '#0F6F57' },
  amber: { fill: '#FCEFCF', color: '#9A6700' },
  quiet: { fill: inkBlackAlpha(0.06), color: inkBlackAlpha(0.6) },
} as const;

export const fontFamilyLatin = 'Inter';
export const fontFamilyCJK_ZH = 'NotoSansSC';
export const fontFamilyCJK_JA = 'NotoSansJP';

const WEIGHT_SUFFIXES: Readonly<Record<string, string>> = {
  '400': '400Regular',
  '500': '500Medium',
  '600': '600SemiBold',
  '700': '700Bold',
};

const face = (family: string, weight: string) => `${family}_${WEIGHT_SUFFIXES[weight] ?? '400Regular'}`;

/** The family of text that follows the interface language. */
export function getFontFamily(language?: string): string {
  switch (language?.slice(0, 2).toLowerCase()) {
    case 'zh':
      return fontFamilyCJK_ZH;
    case 'ja':
      return fontFamilyCJK_JA;
    default:
      return fontFamilyLatin;
  }
}

export const fontFamilyForLatin = (weight: string) => face(fontFamilyLatin, weight);

/** The font for a weight in an interface language; components use `useTextFace`. */
export const fontFamilyFor = (language: string | undefined, weight: string) =>
  face(getFontFamily(language), weight);

const TYPE_SCALE = {
  Display: { fontSize: 24, fontWeight: '700', multiplier: 1.4 },
  CardTitle: { fontSize: 20, fontWeight: '700', multiplier: 1.4 },
  Title: { fontSize: 16, fontWeight: '600', multiplier: 1.4 },
  Headline: { fontSize: 16, fontWeight: '500', multiplier: 1.4 },
  Body: { fontSize: 14, fontWeight: '400', multiplier: 1.4 },
  Caption: { fontSize: 12, fontWeight: '400', multiplier: 1.4 },
  Footnote: { fontSize: 12, fontWeight: '400', multiplier: 1.4 },
  Tag: { fontSize: 10, fontWeight: '400', multiplier: 1.2 },
} as const;

export type TypographyVariant = keyof typeof TYPE_SCALE;
type TypographyStyle = Required<Pick<TextStyle, 'fontSize' | 'fontWeight' | 'lineHeight' | 'fontFamily'>>;

export function createTextStyle(variant: TypographyVariant, language?: string): TypographyStyle {
  const { fontSize, fontWeight, multiplier } = TYPE_SCALE[variant];
  return {
    fontSize,
    fontWeight,
    lineHeight: Math.round(fontSize * multiplier * 10) / 10,
    fontFamily: face(getFontFamily(language), fontWeight),
  };
}

/** The type scale in Latin faces. */
export const Typography: Readonly<Record<TypographyVariant, TypographyStyle>> = {
  Display: createTextStyle('Display'),
  CardTitle: createTextStyle('CardTitle'),
  Title: createTextStyle('Title'),
  Headline: createTextStyle('Headline'),
  Body: createTextStyle('Body'),
  Caption: createTextStyle('Caption'),
  Footnote: createTextStyle('Footnote'),
  Tag: createTextStyle('Tag'),
};

export const spacingBase = 4;
export const Spacing = { xs: 4, sm: 8, md: 12, lg: 16, xl: 20, xxl: 24, xxxl: 32 } as const;
export const pageHorizontalPadding = 20;
export const cardGap = 12;
export const componentInternalPadding = 12;

/** The last two round any element fully. */
export const Radius = {
  tag: 4,
  image: 12,
  card: 16,
  buttonSm: 16,
  buttonLg: 24,
  pill: 999,
  avatar: 9999,
} as const;

/** Opacity of ink text by role. */
export const textOpacity = { title: 1, body: 0.8, caption: 0.4, disabled: 0.2 } as const;

export const cardShadow = {
  shadowColor: '#000000',
  shadowOffset: { width: 0, height: 2 },
  shadowOpacity: 0.06,
  shadowRadius: 8,
  elevation: 2,
} as const;

export const sheetShadow = {
  shadowColor: '#000000',
  shadowOffset: { width: 0, height: -4 },
  shadowOpacity: 0.1,
  shadowRadius: 16,
  elevation: 8,
} as const;

/** For text fields: removes the focus outline, which only browsers draw. */
export const noFocusFrame = { outlineStyle: 'solid', outlineWidth: 0 } as const;

/** Strengths for blur views. */
export const glassBlur = { light: 10, medium: 20, heavy: 40 } as const;

/** The pale colour of placeholders, and of texts shown in place of content. */
export const captionColor = (isDarkMode = false): string =>
  isDarkMode ? `rgba(255, 255, 255, ${textOpacity.caption})` : inkBlackAlpha(textOpacity.caption);

/** Maximum font scale for text that would otherwise crowd out a name or overflow its box. */
export const compactFontScale = 1.1;
