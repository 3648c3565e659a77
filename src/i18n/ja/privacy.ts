/*
 * Holds the Japanese texts of the consent dialog for sharing data with AI services. `privacy` is a
 * shared namespace, so `aiDataSharingDialog.title` is found from other namespaces without a
 * prefix.
 */
import type { Translated } from '../translated';

export const privacy: Translated<'privacy'> = {
  aiDataSharingDialog: {
    title: 'AIデータ共有',
    body: 'AIチャット、エージェントの作成、コンテンツの生成のために、Kestovaはあなたのメッセージ、プロンプト、アップロードした画像、オーディオや音声、動画、ファイル、エージェントの設定内容、関連する会話の文脈を、ThornwickのAI処理サービスおよび契約先の第三者AIモデル提供者に送信することがあります。これらのデータは、AIによる応答やコンテンツの生成、AI機能の運用、安全性の確認に使用されます。',
    accept: '同意して続ける',
    notNow: '今はしない',
  },
};
