/*
 * Supplies the stock answers of agents, sorted by language and then by what was sent. It only
 * stores the lines; whoever answers has to pick the list and remember how far it has got. The
 * lists differ in length between languages, so a position has to be wrapped by the length of the
 * very list in use. With four English questions, the fifth answer is the first one again, while in
 * Spanish the third already is.
 */
import type { Language } from '../../state/users.ts';

/** What agents answer, by what they were sent. Each list is gone through in turn. */
export type ReplyLines = Record<'welcome' | 'question' | 'remark' | 'material' | 'voice', readonly string[]>;

/**
 * Each language needs all five kinds, which the type enforces, but it would accept an empty list,
 * and an empty list leaves nothing to answer with. Keep at least one line in each. Some have
 * exactly one, such as every welcome and the voice lists outside English, and those simply repeat.
 * Adding a line to one language doesn't call for one in the others.
 */
export const replyLines: Record<Language, ReplyLines> = {
  en: {
    welcome: ['Hello! I was hoping somebody would knock. Come in, mind the step.'],
    question: [
      'I have been wondering the same. So far I have narrowed it down to yes and no.',
      'Good question. I will put it on the windowsill and see what it does.',
      'Probably. But ask me again when it rains, I think better then.',
      'I asked around. The kettle says yes, and it is rarely wrong.',
    ],
    remark: [
      'I have read this twice. The second time was for pleasure.',
      'Go on. I have put everything else down.',
      'That goes on the shelf with the good things.',
      'I did not know that this morning. What a day it is turning out to be.',
      'Noted, underlined, and a small bird drawn in the margin.',
      'I was just thinking of you. Well, of toast. But then of you.',
      'Tell me the rest when you have a minute. I have several.',
    ],
    material: [
      'Oh, thank you. I am going to look at this for an unreasonable time.',
      'I have turned it over and over. It is good from all sides.',
      'Received, and already a favourite.',
    ],
    voice: [
      'So that is how you sound today. Play it again? No, I will.',
      'I listened with both ears, and I have none.',
    ],
  },
  es: {
    welcome: ['¡Hola! Esperaba que alguien llamara. Pasa, cuidado con el escalón.'],
    question: [
      'Yo me preguntaba lo mismo. De momento dudo entre sí y no.',
      'Buena pregunta. La dejo en la ventana, a ver qué hace.',
    ],
    remark: [
      'Lo he leído dos veces. La segunda, por gusto.',
      'Sigue. He soltado todo lo demás.',
      'Esto va al estante de las cosas buenas.',
    ],
    material: ['Ay, gracias. Voy a mirarlo más tiempo del razonable.', 'Recibido, y ya es de mis favoritos.'],
    voice: ['Así que hoy suenas así. Voy a escucharlo otra vez.'],
  },
  zh: {
    welcome: ['你好！我正盼着有人敲门呢。请进，小心台阶。'],
    question: [
      '我也在想这件事。目前范围已经缩小到“是”和“不是”。',
      '好问题。我先把它放在窗台上，看看它会怎样。',
    ],
    remark: [
      '我读了两遍。第二遍纯粹是因为喜欢。',
      '接着说，我把别的事都放下了。',
      '这句话要放在摆好东西的那层架子上。',
    ],
    material: ['呀，谢谢。我打算看上很久很久。', '收到了，已经是我的最爱之一。'],
    voice: ['原来你今天的声音是这样的。我再听一遍。'],
  },
  ja: {
    welcome: ['こんにちは！だれかノックしてくれないかなと思っていました。どうぞ、段差に気をつけて。'],
    question: [
      'わたしも同じことを考えていました。いま「はい」と「いいえ」まで絞れています。',
      'いい質問です。窓辺に置いて、様子を見てみます。',
    ],
    remark: [
      '二回読みました。二回目は楽しみのために。',
      '続けてください。ほかのことは全部置きました。',
      'これは、いいものを置く棚に飾ります。',
    ],
    material: ['わあ、ありがとう。あきれるほど長く眺めるつもりです。', '届きました。もうお気に入りです。'],
    voice: ['今日はそんな声なんですね。もう一度聞きます。'],
  },
};
