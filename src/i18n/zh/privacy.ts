/*
 * Gives the Chinese texts of the dialog that asks for consent before data is shared with AI
 * services.
 */
import type { Translated } from '../translated';

export const privacy: Translated<'privacy'> = {
  aiDataSharingDialog: {
    title: 'AI 数据共享',
    body: '为提供 AI 聊天、Agent 创建和内容生成功能，Kestova 可能会将你的消息、提示词、上传的图片、音频或语音、视频、文件、Agent 设定信息及相关对话上下文，发送给 Thornwick 的 AI 处理服务以及签约的第三方 AI 模型提供商。这些数据用于生成 AI 回复或内容、运行 AI 功能以及进行安全检查。',
    accept: '同意并继续',
    notNow: '暂不',
  },
};
