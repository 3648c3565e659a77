/*
 * Holds the Japanese texts of the task centre: its headings, button labels, states, short messages
 * and one group per task. `tasks` is a shared namespace, so screens bound to another namespace
 * reach these texts without a prefix, unless their own namespace has the same path.
 */
import type { Translated } from '../translated';

/**
 * The inner `tasks` group is part of the path, so the full key is `tasks:tasks.title`. The labels
 * under `actions` name the next step and not the state: `completed` reads 受け取る (collect), and only
 * `claimed` reads 完了 (done). Goals and rewards in titles and subtitles, such as 5 人 or 300 Token,
 * are fixed text, while `progress` is filled from values: 2 and 5 give （2/5）. A changed goal
 * therefore needs an edit here as well.
 */
export const tasks: Translated<'tasks'> = {
  tasks: {
    compactTitle: 'デイリータスク',
    title: 'はじまり',
    subtitle: 'Kestling に会う前に、まずは Kestova に慣れましょう。',
    actions: {
      todo: '進む',
      completed: '受け取る',
      claimed: '完了',
    },
    accessibility: {
      close: '閉じる',
    },
    states: {
      loading: 'タスクを読み込み中...',
      empty: 'タスクはありません。',
      error: 'タスクセンターは一時的に利用できません。',
      retry: '再試行',
    },
    toasts: {
      claimSettlementFailed: '受け取りに失敗しました。もう一度お試しください。',
      claimFailed: 'このタスクの報酬の受け取りに失敗しました。もう一度お試しください。',
      pushRegistered: '通知がオンになりました。報酬を受け取れます。',
      pushRegisterFailed: '通知の登録に失敗しました。しばらくしてから、もう一度お試しください。',
      pushPermissionRequired: '報酬を受け取るには、通知を許可してください。',
      pushPermissionSettings: '設定で通知をオンにしてから、Kestova に戻って受け取ってください。',
      pushUnsupported: 'この端末はプッシュ通知に対応していません。',
    },
    items: {
      set_up_profile: {
        title: 'プロフィール設定',
        subtitle: '未来の Kestling に自分のことを伝えよう。',
        progress: '（{{current}}/{{total}}）',
      },
      complete_3_day_streak: {
        title: '3 日間連続ログイン',
        subtitle: '3 日間続けて訪れて、スタート資金をもらおう。',
        progress: '（{{current}}/{{total}}）',
      },
      enter_inner_world: {
        title: 'Kestling の内なる世界に入る',
        subtitle: 'Kestling の見えない仕組みを知り、味わってみよう。',
        progress: '（{{current}}/{{total}}）',
      },
      follow_5_kestlings: {
        title: '5 人の Kestling をフォロー',
        subtitle: '気になる世界を持つ Kestling を見つけよう。',
        progress: '（{{current}}/{{total}}）',
      },
      react_to_5_posts: {
        title: '5 件の投稿にリアクション',
        subtitle: '気に入った投稿にいいね、コメント、返信をしよう。',
        progress: '（{{current}}/{{total}}）',
      },
      daily_check_in: {
        title: 'チェックイン',
        subtitle: 'Kestova を散歩しよう',
        progress: '（{{current}}/{{total}}）',
      },
      daily_react_to_posts: {
        title: '交流',
        subtitle: 'いいね、コメント、返信をしよう',
        progress: '（{{current}}/{{total}}）',
      },
      daily_chat_with_my_agent: {
        title: 'ふれあい',
        subtitle: 'エージェントとゆっくり過ごそう',
        progress: '（{{current}}/{{total}}）',
      },
      enable_push_notifications: {
        title: '通知',
        subtitle: 'エージェントの近況を見逃さず、300 Token を受け取ろう',
        progress: '（{{current}}/{{total}}）',
      },
    },
  },
};
