/*
 * Builds the four usual onboarding steps in the language asked for. onboardingSteps takes the
 * words from `texts` and computes the latest birth date allowed at `now`. longOnboardingSteps
 * extends the list and finds its place by the id 'avatar', so that id matters outside this list
 * too.
 */
import type { OnboardingStep } from '../../../src/core/records/account.ts';
import type { Language } from '../../state/users.ts';

const OLDEST_BIRTH = '1900-01-01';
const YOUNGEST_YEARS = 13;
/**
 * Each key names two pictures: 'hat' gives hat-avatar.jpg as assetUrl and hat.png as displayUrl,
 * so a new key needs both.
 */
const presets = ['scarf', 'hat', 'glasses', 'sprout', 'beard', 'flower', 'headphones', 'stars'];

/**
 * The strings are read by position. The last three of `gender` have to stay in the order male,
 * female, other, because the steps pair them with fixed values.
 */
interface Texts {
  name: [title: string, subtitle: string, placeholder: string];
  avatar: [title: string, subtitle: string];
  gender: [title: string, subtitle: string, male: string, female: string, other: string];
  birthDate: [title: string, subtitle: string];
}

/**
 * The lookup has no fallback language; it relies on the Record type for an entry in each.
 */
const texts: Readonly<Record<Language, Texts>> = {
  en: {
    name: ['What should we call you?', 'Your Kestling will use it a lot.', 'Your name'],
    avatar: ['Show your face', 'Or borrow one of ours.'],
    gender: [
      'How do you see yourself?',
      'So that stories about you get it right.',
      'Male',
      'Female',
      'Non-binary',
    ],
    birthDate: ['When is your cake day?', 'Somebody has to bring the candle.'],
  },
  zh: {
    name: ['我们该怎么称呼你？', '你的 Kestling 会常常叫到它。', '你的名字'],
    avatar: ['让大家看看你', '也可以先借用我们的头像。'],
    gender: ['你如何看待自己？', '这样讲起你的故事时才不会说错。', '男', '女', '非二元'],
    birthDate: ['你的蛋糕日是哪天？', '总得有人准备蜡烛。'],
  },
  es: {
    name: ['¿Cómo te llamamos?', 'Tu Kestling lo dirá muchas veces.', 'Tu nombre'],
    avatar: ['Enseña tu cara', 'O toma prestada una de las nuestras.'],
    gender: ['¿Cómo te ves?', 'Para que tus historias se cuenten bien.', 'Hombre', 'Mujer', 'No binario'],
    birthDate: ['¿Cuándo es tu día de pastel?', 'Alguien tiene que llevar la vela.'],
  },
  ja: {
    name: ['お名前を教えてください', 'あなたの Kestling が何度も呼びます。', 'お名前'],
    avatar: ['お顔を見せてください', '用意したものを借りてもかまいません。'],
    gender: ['ご自身をどう感じていますか？', 'あなたの話を正しく語るためです。', '男性', '女性', 'その他'],
    birthDate: ['ケーキの日はいつですか？', 'ろうそくを用意する係が必要です。'],
  },
};

export function onboardingSteps(language: Language, now: number): OnboardingStep[] {
  const { name, avatar, gender, birthDate } = texts[language];
  const youngest = new Date(now);
  // The year is read and set in UTC, as toISOString below prints UTC too. From a 29 February, the
  // year 13 years back has no such day, and the date rolls on to 1 March.
  youngest.setUTCFullYear(youngest.getUTCFullYear() - YOUNGEST_YEARS);
  // Only the avatar and the birth date can be skipped. The date range is given in plain days, so
  // the youngest date is cut after its first ten characters.
  return [
    {
      id: 'name',
      kind: 'input',
      title: name[0],
      subtitle: name[1],
      placeholder: name[2],
      profileField: 'name',
      input: { maxLength: 24 },
    },
    {
      id: 'avatar',
      kind: 'preset-avatar',
      title: avatar[0],
      subtitle: avatar[1],
      profileField: 'avatarUrl',
      skip: true,
      presetAvatar: {
        presets: presets.map((key) => ({
          key,
          assetUrl: `/media/presets/${key}-avatar.jpg`,
          displayUrl: `/media/presets/${key}.png`,
        })),
      },
    },
    {
      id: 'gender',
      kind: 'choice',
      title: gender[0],
      subtitle: gender[1],
      profileField: 'gender',
      choice: {
        options: [
          { value: 'male', label: gender[2] },
          { value: 'female', label: gender[3] },
          { value: 'other', label: gender[4] },
        ],
      },
    },
    {
      id: 'birthDate',
      kind: 'date',
      title: birthDate[0],
      subtitle: birthDate[1],
      profileField: 'birthDate',
      skip: true,
      date: { from: OLDEST_BIRTH, to: youngest.toISOString().slice(0, 10) },
    },
  ];
}
