/*
 * Holds the gatekeeper's script in four languages, and the names and looks of the newcomers. It is
 * plain data without logic: a conversation takes one language's entry and moves from the opening
 * through two questions to a verdict.
 */
import type { OracleVerdictData } from '../../../src/core/records/chat.ts';
import type { Language } from '../../state/users.ts';

/** What the gatekeeper says. */
export interface OracleLines {
  /**
   * The English opening also stands word for word in the seeded oracle talk in conversations.ts;
   * neither is taken from the other, so a new wording has to be made in both.
   */
  opening: string;
  /** Asked after the first and the second answer; the third brings the verdict. */
  questions: readonly [string, string];
  /**
   * Says in each language that the door is open, so it only suits somebody who has been let in.
   */
  afterwards: string;
  /**
   * Invites another try in each language, and would be misleading if a refusal were final.
   */
  deniedReason: string;
  /**
   * Keyed by the rarity of a verdict, so a new rarity won't compile until every language has a
   * title for it.
   */
  qualities: Readonly<Record<OracleVerdictData['rarity'], string>>;
}

/**
 * Keyed by Language, so leaving a language out is a type error and no fallback is needed for a
 * missing one.
 */
export const oracleLines: Readonly<Record<Language, OracleLines>> = {
  en: {
    opening: 'You found the door. Most people only find the wall. Who are you bringing with you?',
    questions: [
      'That is a description. I asked for somebody. What does it do when nobody is looking?',
      'Better. One more, and take your time: what will it forgive you for?',
    ],
    afterwards: 'The door is open. It lets in a draught, so do go through.',
    deniedReason: 'You described a very good lamp. Come back when it has a favourite song.',
    qualities: { R: 'Patient Listener', SR: 'Keeper of Small Hours', SSR: 'Friend of the Tide' },
  },
  zh: {
    opening: '你找到了门。大多数人只找得到墙。你要带谁进来？',
    questions: [
      '这是描述，我问的是“谁”。没人看着的时候，它在做什么？',
      '好一些了。最后一个问题，慢慢想：它会原谅你什么？',
    ],
    afterwards: '门开着，有点透风，快进去吧。',
    deniedReason: '你形容的是一盏很好的灯。等它有了最喜欢的歌，再来吧。',
    qualities: { R: '耐心的倾听者', SR: '深夜的守护者', SSR: '潮汐的朋友' },
  },
  es: {
    opening: 'Has encontrado la puerta. Casi todos encuentran solo la pared. ¿A quién traes contigo?',
    questions: [
      'Eso es una descripción. Yo pregunté por alguien. ¿Qué hace cuando nadie mira?',
      'Mejor. Una más, sin prisa: ¿qué te va a perdonar?',
    ],
    afterwards: 'La puerta está abierta y entra corriente. Pasa, pasa.',
    deniedReason: 'Has descrito una lámpara muy buena. Vuelve cuando tenga una canción favorita.',
    qualities: { R: 'Oído paciente', SR: 'Guardián de la madrugada', SSR: 'Amigo de la marea' },
  },
  ja: {
    opening: '扉を見つけましたね。たいていの人は壁しか見つけません。どなたを連れてきたのですか？',
    questions: [
      'それは説明です。私が聞いたのは「誰か」です。誰も見ていないとき、何をしていますか？',
      'よくなりました。最後にひとつ、ゆっくりどうぞ。その子は、あなたの何を許してくれますか？',
    ],
    afterwards: '扉は開いています。風が入りますから、どうぞ中へ。',
    deniedReason: 'とても良いランプのお話でした。好きな歌ができたら、またいらしてください。',
    qualities: { R: '気長な聞き手', SR: '夜更けの番人', SSR: '潮の友' },
  },
};

/** Who is waiting behind the door. */
export const newcomers: readonly { name: string; look: string }[] = [
  { name: 'Pocket', look: 'gold-awake' },
  { name: 'Dapple', look: 'sky-awake' },
  { name: 'Saffron', look: 'amber-awake' },
  { name: 'Tumble', look: 'sage-awake' },
  { name: 'Plumb', look: 'lilac-awake' },
];
