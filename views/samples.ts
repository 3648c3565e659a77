/*
 * Supplies the sample texts that the pages lay out, one set per interface language. useSamples
 * looks up the current language and hands back that set as it is, without copying, so callers
 * share the object and should only read it.
 */
import { useTranslation, type Language } from '@/i18n/i18n';

/**
 * Every language must fill all six fields, because the table is typed as a Record over Language;
 * adding a language without its texts fails type checking. Lengths differ on purpose of the test:
 * action has 22 characters in English and 32 in Spanish.
 */
interface Samples {
  name: string;
  handle: string;
  title: string;
  sentence: string;
  paragraph: string;
  action: string;
}

/** Names and words at the length that breaks layouts, in each interface language. */
const SAMPLES: Readonly<Record<Language, Samples>> = {
  en: {
    name: 'Maximiliana Featherstonehaugh-Cholmondeley',
    handle: 'the_quiet_gardener_of_the_northern_islands',
    title: 'Conversation settings and preferences',
    sentence: 'Nothing has happened here yet, but your Kestling is already looking around.',
    paragraph:
      'Your Kestling watered the tomatoes, wrote two postcards and is now thinking about what the sea would say if it could answer letters.',
    action: 'Show all conversations',
  },
  zh: {
    name: '欧阳清风明月山水之间的小园丁',
    handle: '北方群岛上安静的园丁与他的信箱',
    title: '对话设置与通知偏好以及隐私选项',
    sentence: '这里还没有任何动态，不过你的 Kestling 已经在四处张望了。',
    paragraph: '你的 Kestling 给番茄浇了水，写了两张明信片，现在正在想：如果大海会回信，它会说些什么呢？',
    action: '查看全部对话记录',
  },
  es: {
    name: 'María de los Ángeles Fernández-Villanueva y Echeverría',
    handle: 'la_jardinera_silenciosa_de_las_islas_del_norte',
    title: 'Configuración y preferencias de la conversación',
    sentence: 'Todavía no ha ocurrido nada por aquí, pero tu Kestling ya está mirando a su alrededor.',
    paragraph:
      'Tu Kestling ha regado los tomates, ha escrito dos postales y ahora está pensando en lo que diría el mar si pudiera contestar cartas.',
    action: 'Mostrar todas las conversaciones',
  },
  ja: {
    name: '小鳥遊・フェザーストンホー・マクシミリアーナ',
    handle: '北の島々の静かな庭師とその郵便受け',
    title: '会話の設定と通知に関する詳細オプション',
    sentence: 'まだ何も起きていませんが、あなたの Kestling はもうあたりを見回しています。',
    paragraph:
      'あなたの Kestling はトマトに水をやり、はがきを二枚書いて、いまは「海が手紙に返事をくれたら何と言うだろう」と考えています。',
    action: 'すべての会話を表示する',
  },
};

/**
 * Calls a hook, so it has to run at the top level of a component or another hook. A language
 * outside the table at run time would give undefined, and callers that destructure the result
 * would throw.
 */
export const useSamples = (): Samples => SAMPLES[useTranslation().i18n.language];
