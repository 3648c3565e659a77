/**
 * Supplies the English texts of a consent dialog about AI data. The body tells which data is sent,
 * who receives it and for what, so a change in that data flow needs new wording in each language.
 */
export const privacy = {
  aiDataSharingDialog: {
    title: 'AI Data Sharing',
    body: "To power AI chats, agent creation and content generation, Kestova may send your messages, prompts, uploaded images, audio or voice, video, files, agent setup details and relevant conversation context to Thornwick's AI processing service and to contracted third-party AI model providers. This data is used to generate AI responses or content, operate AI features and perform safety checks.",
    accept: 'Agree and continue',
    notNow: 'Not now',
  },
};
