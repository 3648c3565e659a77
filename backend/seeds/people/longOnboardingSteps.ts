/*
 * Builds a longer questionnaire around the usual one. longOnboardingSteps asks onboardingSteps for
 * its list, splits it after the avatar step and lays its own steps before, between and behind the
 * parts. The words come per language as tuples, so a text's position decides where it is shown.
 */
import type { OnboardingStep } from '../../../src/core/records/account.ts';
import type { Language } from '../../state/users.ts';
import { onboardingSteps } from './onboardingSteps.ts';

type Titles = [title: string, subtitle: string];

/**
 * Beyond the two titles the strings are read by index, from 2 on: a hint, a placeholder or the
 * labels of options. The element names are there for the reader only, so two swapped strings still
 * compile.
 */
interface Texts {
  welcome: Titles;
  photo: [...Titles, hint: string];
  pastimes: [...Titles, books: string, music: string, plants: string, stars: string];
  bio: [...Titles, placeholder: string];
  voice: [...Titles, soft: string, bright: string];
}

/**
 * The Record type demands an entry for every Language, so a new language fails to compile until it
 * is translated here.
 */
const texts: Readonly<Record<Language, Texts>> = {
  en: {
    welcome: ['Come on in', 'A few questions on the doorstep, and then the kettle.'],
    photo: ['Rather a real photo?', 'It takes the place of a borrowed face.', 'A square one fits best.'],
    pastimes: ['What makes you late?', 'Pick one or two.', 'Books', 'Music', 'Plants', 'Stars'],
    bio: ['A few words on you', 'What would a neighbour say?', 'Waters other people’s plants…'],
    voice: ['One for later', 'Your Kestling will choose its own voice.', 'Soft', 'Bright'],
  },
  zh: {
    welcome: ['快请进', '先在门口问几个问题，然后就烧水泡茶。'],
    photo: ['想用真实照片吗？', '它会替换借来的头像。', '方形照片最合适。'],
    pastimes: ['什么会让你忘了时间？', '选一到两项。', '书', '音乐', '植物', '星星'],
    bio: ['用几句话介绍自己', '邻居会怎么说你？', '总帮别人浇花……'],
    voice: ['这个留到以后', '你的 Kestling 会自己选择声音。', '轻柔', '明亮'],
  },
  es: {
    welcome: ['Pasa, pasa', 'Unas preguntas en la puerta y luego ponemos el té.'],
    photo: ['¿Mejor una foto?', 'Sustituye a la cara prestada.', 'Una cuadrada queda mejor.'],
    pastimes: ['¿Qué te entretiene?', 'Elige una o dos.', 'Libros', 'Música', 'Plantas', 'Cielo'],
    bio: ['Unas palabras sobre ti', '¿Qué diría tu vecina?', 'Riega las plantas de los demás…'],
    voice: ['Una para más tarde', 'Tu Kestling elegirá su propia voz.', 'Suave', 'Alegre'],
  },
  ja: {
    welcome: ['どうぞ中へ', '玄関で少しだけ質問を。そのあとお茶にしましょう。'],
    photo: ['写真にしますか？', '借りた顔と入れ替わります。', '正方形がおすすめです。'],
    pastimes: ['時間を忘れるものは？', '一つか二つ選んでください。', '本', '音楽', '植物', '星'],
    bio: ['あなたのことを少し', 'ご近所さんなら何と言うでしょう？', 'よその花にも水をやる人…'],
    voice: ['これはまた今度', '声は Kestling が自分で選びます。', 'やわらか', 'ほがらか'],
  },
};

/**
 * The picture need not share the option's value: 'music' shows window-record.jpg.
 */
const windowPicture = (thing: string) => `/media/posts/window-${thing}.jpg`;
/**
 * Takes any tuple that starts with two titles and ignores the rest, so that a step can spread the
 * result.
 */
const titled = ([title, subtitle]: [...Titles, ...string[]]) => ({ title, subtitle });

/** The usual questions, and around them one of every other kind. */
export function longOnboardingSteps(language: Language, now: number): OnboardingStep[] {
  const { welcome, photo, pastimes, bio, voice } = texts[language];
  const usual = onboardingSteps(language, now);
  // With the avatar second in the usual list this is 2. If no step had that id, findIndex would
  // give -1 and this 0, and the photo would come before all the usual questions.
  const afterAvatar = usual.findIndex(({ id }) => id === 'avatar') + 1;
  // The order becomes welcome, name, avatar, photo, gender, birthDate, pastimes, bio, voice. Both
  // `avatar` and `photo` fill avatarUrl, while `voice` names no profileField.
  return [
    { id: 'welcome', kind: 'break', ...titled(welcome), imageUrl: '/media/posts/doorstep.jpg' },
    ...usual.slice(0, afterAvatar),
    { id: 'photo', kind: 'avatar', ...titled(photo), hint: photo[2], profileField: 'avatarUrl', skip: true },
    ...usual.slice(afterAvatar),
    {
      id: 'pastimes',
      kind: 'choice',
      ...titled(pastimes),
      profileField: 'pastimes',
      choice: {
        multiple: true,
        max: 2,
        options: [
          { value: 'books', label: pastimes[2], imageUrl: windowPicture('books') },
          { value: 'music', label: pastimes[3], imageUrl: windowPicture('record') },
          { value: 'plants', label: pastimes[4], imageUrl: windowPicture('plant') },
          { value: 'stars', label: pastimes[5], imageUrl: windowPicture('telescope') },
        ],
      },
    },
    {
      id: 'bio',
      kind: 'input',
      ...titled(bio),
      placeholder: bio[2],
      profileField: 'bio',
      skip: true,
      input: { multiline: true, maxLength: 120 },
    },
    {
      id: 'voice',
      kind: 'choice',
      ...titled(voice),
      choice: {
        options: [
          { value: 'soft', label: voice[2] },
          { value: 'bright', label: voice[3] },
        ],
      },
    },
  ];
}
