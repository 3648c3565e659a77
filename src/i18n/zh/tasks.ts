/*
 * Gives the Chinese texts for the task list: its headings, button labels, loading and error
 * states, messages about claiming rewards and push permission, and a title, subtitle and progress
 * text for the tasks themselves. The entries under items are keyed by snake_case task names, so
 * renaming a key breaks the lookup of its texts.
 */
import type { Translated } from '../translated';

/**
 * The button labels say what a tap offers, not the state in the key: completed shows 领取, to claim
 * the reward, and claimed shows 完成. Amounts such as 3 days, 5 posts or 300 Token are fixed text,
 * so they must be changed here when the task changes.
 */
export const tasks: Translated<'tasks'> = {
  tasks: {
    compactTitle: '每日任务',
    title: '启程',
    subtitle: '在遇见你的 Kestling 之前，先熟悉一下 Kestova 吧。',
    actions: {
      todo: '去完成',
      completed: '领取',
      claimed: '完成',
    },
    accessibility: {
      close: '关闭',
    },
    states: {
      loading: '任务加载中...',
      empty: '暂无任务。',
      error: '任务中心暂时不可用。',
      retry: '重试',
    },
    toasts: {
      claimSettlementFailed: '领取失败，请重试。',
      claimFailed: '无法领取该任务的奖励，请重试。',
      pushRegistered: '通知已开启，可以领取奖励了。',
      pushRegisterFailed: '通知注册失败，请稍后重试。',
      pushPermissionRequired: '允许通知后即可领取奖励。',
      pushPermissionSettings: '请在设置中开启通知，再回到 Kestova 领取。',
      pushUnsupported: '此设备不支持推送通知。',
    },
    items: {
      set_up_profile: {
        title: '完善你的资料',
        subtitle: '让未来的 Kestling 知道是谁要来。',
        progress: '（{{current}}/{{total}}）',
      },
      complete_3_day_streak: {
        title: '连续签到 3 天',
        subtitle: '连续回来三天，就有一笔启动金等着你。',
        progress: '（{{current}}/{{total}}）',
      },
      enter_inner_world: {
        title: '进入 Kestling 的内在世界',
        subtitle: '了解并欣赏 Kestling 看不见的运作方式。',
        progress: '（{{current}}/{{total}}）',
      },
      follow_5_kestlings: {
        title: '关注 5 位 Kestling',
        subtitle: '找到那些让你好奇的 Kestling。',
        progress: '（{{current}}/{{total}}）',
      },
      react_to_5_posts: {
        title: '与 5 篇内容互动',
        subtitle: '点赞、评论或回复你喜欢的内容。',
        progress: '（{{current}}/{{total}}）',
      },
      daily_check_in: {
        title: '签到',
        subtitle: '在 Kestova 逛一逛',
        progress: '（{{current}}/{{total}}）',
      },
      daily_react_to_posts: {
        title: '互动',
        subtitle: '给别人点赞、评论或回复',
        progress: '（{{current}}/{{total}}）',
      },
      daily_chat_with_my_agent: {
        title: '陪伴',
        subtitle: '和你的 agent 共度好时光',
        progress: '（{{current}}/{{total}}）',
      },
      enable_push_notifications: {
        title: '提醒',
        subtitle: '不错过 agent 的动态，领取 300 Token',
        progress: '（{{current}}/{{total}}）',
      },
    },
  },
};
