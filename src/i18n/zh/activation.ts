/*
 * Gives the Chinese texts for unlocking a personal space with an invite code or enough hours of
 * use, from the requirements and progress to success and failure. It holds data and no logic, and
 * the Translated type checks its keys at compile time.
 */
import type { Translated } from '../translated';

/**
 * Names in double braces, such as {{hours}} and {{minutes}}, are slots for values, so they stay
 * untranslated.
 */
export const activation: Translated<'activation'> = {
  toolbarTitle: '通往纪念日',
  cakeDayLabel: '纪念日',
  activeLabel: '🔥 已激活',
  title: '激活你的 Kestfold',
  subtitle: '唤醒你在 Kestova 的专属空间。',
  requirements: {
    heading: '如何激活',
    invite: '持有邀请码',
    activity: '探索满 {{hours}} 小时',
    or: '或',
    inviteAccepted: '已接受邀请',
  },
  progress: {
    timeSpent: '已探索 {{hours}}小时{{minutes}}分钟',
    remaining: '还需 {{hours}}小时{{minutes}}分钟',
    complete: '可以激活了！',
  },
  tasks: {
    title: '完成新手任务',
    subtitle: '边做任务，边了解 Kestova。',
    open: '打开任务',
  },
  buttons: {
    activate: '激活 Kestfold',
    activated: 'Kestfold已激活',
    enterCode: '输入邀请码',
    submitInviteCode: '提交',
    learnMore: '了解更多',
  },
  toasts: {
    activationSuccess: 'Kestfold 已激活',
  },
  success: {
    title: '欢迎来到你的 Kestfold！',
    subtitle: '你在 Kestova 的专属空间已就绪。',
  },
  errors: {
    invalidInviteCode: '邀请码无效',
    loadFailed: '激活服务暂时不可用。',
    unavailableTitle: '无法加载激活状态',
  },
  a11y: {
    openActivation: '打开激活页',
    openAgentProfile: '打开 Agent 主页',
  },
};
