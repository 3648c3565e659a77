/*
 * Supplies the Japanese texts for activating a personal space, typed against the `activation`
 * namespace. The import is needed by the compiler alone.
 */
import type { Translated } from '../translated';

/**
 * Placeholders may move to suit Japanese word order, but their names must stay. Units are part of
 * the text, so hours 2 and minutes 15 read "残り 2時間15分", and the caller passes bare numbers.
 * `requirements.or` links two alternative ways to activate.
 */
export const activation: Translated<'activation'> = {
  toolbarTitle: '記念日への道',
  cakeDayLabel: '記念日',
  activeLabel: '🔥 有効',
  title: 'Kestfold を有効化',
  subtitle: 'Kestova であなただけの空間を目覚めさせましょう。',
  requirements: {
    heading: '有効化の方法',
    invite: '招待コードを使う',
    activity: '{{hours}} 時間探索する',
    or: 'または',
    inviteAccepted: '招待を承認済み',
  },
  progress: {
    timeSpent: '{{hours}}時間{{minutes}}分 探索済み',
    remaining: '残り {{hours}}時間{{minutes}}分',
    complete: '有効化できます！',
  },
  tasks: {
    title: 'はじめのタスクを完了しよう',
    subtitle: '進めながら Kestova を知っていきましょう。',
    open: 'タスクを開く',
  },
  buttons: {
    activate: 'Kestfold を有効化',
    activated: 'Kestfold 有効化済み',
    enterCode: '招待コードを入力',
    submitInviteCode: '送信',
    learnMore: '詳しく見る',
  },
  toasts: {
    activationSuccess: 'Kestfold を有効化しました',
  },
  success: {
    title: 'あなたの Kestfold へようこそ！',
    subtitle: 'Kestova にあなただけの空間ができました。',
  },
  errors: {
    invalidInviteCode: '招待コードが無効です',
    loadFailed: '有効化サービスは一時的に利用できません。',
    unavailableTitle: '有効化の状況を読み込めませんでした',
  },
  a11y: {
    openActivation: '有効化画面を開く',
    openAgentProfile: 'エージェントのプロフィールを開く',
  },
};
