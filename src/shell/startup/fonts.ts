import { Inter_400Regular } from '@expo-google-fonts/inter/400Regular';
import { Inter_400Regular_Italic } from '@expo-google-fonts/inter/400Regular_Italic';
import { Inter_500Medium } from '@expo-google-fonts/inter/500Medium';
import { Inter_600SemiBold } from '@expo-google-fonts/inter/600SemiBold';
import { Inter_700Bold } from '@expo-google-fonts/inter/700Bold';
import { Inter_900Black } from '@expo-google-fonts/inter/900Black';
import { Inter_900Black_Italic } from '@expo-google-fonts/inter/900Black_Italic';
import { NotoSansJP_400Regular } from '@expo-google-fonts/noto-sans-jp/400Regular';
import { NotoSansJP_500Medium } from '@expo-google-fonts/noto-sans-jp/500Medium';
import { NotoSansJP_600SemiBold } from '@expo-google-fonts/noto-sans-jp/600SemiBold';
import { NotoSansJP_700Bold } from '@expo-google-fonts/noto-sans-jp/700Bold';
import { NotoSansSC_400Regular } from '@expo-google-fonts/noto-sans-sc/400Regular';
import { NotoSansSC_500Medium } from '@expo-google-fonts/noto-sans-sc/500Medium';
import { NotoSansSC_600SemiBold } from '@expo-google-fonts/noto-sans-sc/600SemiBold';
import { NotoSansSC_700Bold } from '@expo-google-fonts/noto-sans-sc/700Bold';
import { NotoSansSC_900Black } from '@expo-google-fonts/noto-sans-sc/900Black';
import { OleoScript_400Regular } from '@expo-google-fonts/oleo-script/400Regular';
import { RobotoMono_300Light } from '@expo-google-fonts/roboto-mono/300Light';
import { RobotoMono_400Regular } from '@expo-google-fonts/roboto-mono/400Regular';
import { RobotoMono_400Regular_Italic } from '@expo-google-fonts/roboto-mono/400Regular_Italic';
import { RobotoMono_500Medium } from '@expo-google-fonts/roboto-mono/500Medium';
import { RobotoMono_700Bold } from '@expo-google-fonts/roboto-mono/700Bold';
import { Yellowtail_400Regular } from '@expo-google-fonts/yellowtail/400Regular';
import { useEffect, useState } from 'react';
import OoohBaby_400Regular from '@/assets/fonts/OoohBaby_400Regular.ttf';
import type { Language } from '@/i18n/i18n';
import { loadFonts, type Faces } from '@/platform/text/fonts';

const latin: Faces = { Inter_400Regular, Inter_500Medium, Inter_600SemiBold, Inter_700Bold };
const specialLatin: Faces = {
  Inter_400Regular_Italic,
  Inter_900Black,
  Inter_900Black_Italic,
  OoohBaby_400Regular,
  RobotoMono_300Light,
  RobotoMono_400Regular,
  RobotoMono_400Regular_Italic,
  RobotoMono_500Medium,
  RobotoMono_700Bold,
  OleoScript_400Regular,
  Yellowtail_400Regular,
};
const chinese: Faces = {
  NotoSansSC_400Regular,
  NotoSansSC_500Medium,
  NotoSansSC_600SemiBold,
  NotoSansSC_700Bold,
};
const japanese: Faces = {
  NotoSansJP_400Regular,
  NotoSansJP_500Medium,
  NotoSansJP_600SemiBold,
  NotoSansJP_700Bold,
};

/** Balances use this font in every language. Its file is large, so only a start in Chinese waits for it. */
const numbers: Faces = { NotoSansSC_900Black };

/** All fonts of the app, by the name that styles use. */
export const fontAssetMap: Faces = { ...latin, ...specialLatin, ...chinese, ...numbers, ...japanese };

const ordinaryOf: Partial<Record<Language, Faces>> = { zh: chinese, ja: japanese };

const loadFacesOf = (language: Language) =>
  loadFonts({
    all: fontAssetMap,
    ordinary: { ...latin, ...ordinaryOf[language] },
    special: language === 'zh' ? { ...specialLatin, ...numbers } : specialLatin,
  });

/**
 * Loads the Latin fonts and those of the interface language. The others load when their language is chosen:
 * Chinese and Japanese fonts take 75 MB. Once `loaded` is true it stays so, while further fonts load. Until
 * the language is known, only the Latin fonts load, and `loaded` stays false.
 */
export function useKestovaFonts(language: Language | null): [loaded: boolean, error: unknown] {
  const [state, setState] = useState<{ loaded: boolean; error: unknown }>({ loaded: false, error: null });

  useEffect(() => {
    if (!language) {
      loadFacesOf('en').catch(() => undefined);
      return;
    }
    loadFacesOf(language).then(
      () => {
        setState({ loaded: true, error: null });
        loadFonts({ all: fontAssetMap, special: numbers }).catch(() => undefined);
      },
      (error: unknown) => setState((held) => (held.loaded ? held : { loaded: false, error })),
    );
  }, [language]);

  return [state.loaded, state.error];
}
