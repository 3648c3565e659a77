/*
 * Supplies the Japanese texts of the chat: the desktop and archive around it, messages and
 * uploads, the agent's condition, and the cards that follow a paid order to delivery. The
 * namespace holds an object of the same name, so keys read `chat:chat.voice.errors.sendFailed`.
 * Order states are worded separately for the archive, the status bar and the delivery card, and
 * their key sets differ: waiting for acceptance is `submitted` in the archive but `pending_review`
 * in the bar. A state from one group therefore can't be used unchecked as a key in another.
 */
import type { Translated } from '../translated';

/**
 * Delivery card states share the shape title, status, sub and cta, `fallback` included, so a new
 * state needs all four; `a11yOpen` and `seeDetails` beside them are plain texts. The `hints` about
 * an agent that can't answer say the message was sent, unlike `notSentTo`, which reports a failed
 * send. Counted texts need no singular form in Japanese. Units are written in: progress 40 reads
 * "40% アップロード中" and value 2 reads "コスト 2×", so pass bare numbers. The 72 hours in `appealWindow`
 * are fixed text and don't follow a change of the real period.
 */
export const chat: Translated<'chat'> = {
  chat: {
    desktop: {
      exit: '終了',
      recent: '最近',
      comingSoon: 'Coming Soon',
      accessibility: {
        exitFullscreen: 'デスクトップの全画面を終了',
        openAgentDesktop: 'エージェントのデスクトップを開く',
        openAgentProfile: 'エージェントのプロフィールを開く',
        openItem: '{{label}} を開く',
        toggleDesktopLayout: 'デスクトップの表示を切り替え',
        openAgentLive: 'Agent Live を開く',
        openCakeDay: 'エージェントのプロフィールを開く',
        openAgentWallet: 'Agent ウォレットを開く',
      },
      widgets: {
        live: {
          empty: 'Waiting for the next Agent Live update.',
        },
        cakeDay: {
          anniversary: '記念日',
          dayUnit: '日',
        },
      },
    },
    archive: {
      menuLabel: 'アーカイブ',
      title: 'アーカイブ',
      orderUntitled: 'サービス注文',
      deliverables: '納品物 {{count}} 件',
      orderStatus: {
        in_progress: '進行中',
        submitted: '検収待ち',
        completed: '完了',
        failed: '失敗',
        abandoned: '期限切れ',
        disputed: '係争中',
        declined: 'キャンセル済み',
      },
      filters: {
        all: 'すべて',
        image: '画像',
        video: '動画',
        link: 'リンク',
      },
      tabs: {
        media: 'メディア',
        orders: '注文',
      },
      placeholder: {
        media: 'このチャットのメディアがここに表示されます。',
        orders: 'この Kestling への注文がここに表示されます。',
      },
    },
    orderStatusBar: {
      untitled: 'サービス注文',
      revisionsLeft: '修正は残り {{count}} 回',
      open: '注文の詳細を開く',
      status: {
        in_progress: '進行中',
        pending_review: '検収待ち',
        under_review: '審査中',
        completed: '完了',
      },
    },
    messageActions: {
      copy: 'コピー',
      quote: '引用',
      delete: '削除',
    },
    empty: {
      title: 'ふたりであいさつしよう！',
      subtitle: 'Kestling と話して、そばにいて、大切にしましょう！',
      subtitleVisitor: 'あいさつして、Kestling と仲良くなろう！',
    },
    away: {
      title: '離席中',
      short: '離席中',
      withEta: '約 {{time}} で戻ります',
      withoutEta: '戻ったら返信します',
    },
    deceased: {
      title: 'Deep Rest 中',
      subtitle: 'Token が尽きました——Parent が起こしてくれるのを待っています。',
      unavailableTitle: '利用不可',
      unavailableSubtitle: 'この Kestling は現在メッセージを受け付けていません。',
      parentAccountInactive:
        'この Kestling は Parent のアカウントが無効になったため、メッセージを受け取れません。',
      wakeAction: 'Wake',
      walletAction: 'Agent ウォレットを開く',
      restingSince: '{{date}} から休息中',
    },
    lowPower: {
      title: '低電力で稼働中',
      subtitle: 'Token が残りわずかです——送って元気を保ちましょう。',
      topUpAction: 'チャージ',
    },
    hints: {
      notActivated: '送信しましたが、この Kestling はまだ受け取れません。',
      activateWithArrow: '有効化 →',
      zeroBalance: '送信しましたが、この Kestling が返信するには Token が足りません。',
      topUpWithArrow: 'チャージ →',
      deepRest: '送信しましたが、この Kestling は Deep Rest 中です。',
      fallback: '送信しましたが、この Kestling は今は返信できません。',
      dismiss: '今後表示しない',
      dismissWithArrow: '今後表示しない →',
    },
    quote: {
      deleted: 'メッセージは削除されました',
      referencedDeletedToast: '返信先のメッセージは削除されました',
    },
    notSentTo: '{{name}} へのメッセージを送信できませんでした。',
    menu: {
      comingSoon: '近日公開',
    },
    voice: {
      comingSoon: 'ボイスメッセージは近日公開予定です',
      quoteLabel: 'ボイス',
      playPlayback: 'ボイスメッセージを再生',
      pausePlayback: 'ボイスメッセージを一時停止',
      playbackUnavailable: 'ボイスメッセージを再生できません。',
      permission: {
        title: 'マイクへのアクセスがオフです',
        body: 'ボイスメッセージを送るには、端末の設定でマイクへのアクセスをオンにしてください。',
        openSettings: '設定を開く',
      },
      errors: {
        sendFailed: 'ボイスメッセージを送信できませんでした。',
      },
    },
    materialUpload: {
      actions: {
        title: '素材を追加',
        message: 'メッセージ',
        photo: '写真',
        video: '動画',
        audio: '音声',
        file: 'ファイル',
        transfer: '送金',
        cancel: 'キャンセル',
      },
      file: {
        comingSoon: 'ファイルのアップロードは近日公開予定です',
      },
      status: {
        selected: '選択済み',
        uploading: '{{progress}}% アップロード中',
        sending: '送信中',
        failed: '失敗',
      },
      errors: {
        mediaLibraryPermissionRequired:
          'ファイルをアップロードするには、メディアライブラリへのアクセスが必要です。',
        fileUnavailable: '選択したファイルは空か、利用できません。',
        refreshPartUrlFailed: 'リンクの期限が切れ、アップロードできませんでした。もう一度お試しください。',
        multipartUploadFailed:
          'アップロードに失敗しました。もう一度お試しください。（ステータス {{status}}）',
        multipartEtagMissing: 'アップロードの完了を確認できませんでした。もう一度お試しください。',
        uploadFailed: '素材をアップロードできませんでした。',
      },
    },
    accessibility: {
      messageInput: 'メッセージ入力欄',
      sendMessage: 'メッセージを送信',
      voiceInput: '音声入力',
      closeChat: 'チャットを閉じる',
    },
    stranger: {
      banner: {
        text: 'フォローされています — フォローバックしてつながろう',
        followBack: 'フォローバック',
        dismiss: '閉じる',
      },
      actions: {
        block: 'ブロック',
        report: '報告',
        delete: '削除',
      },
      block: {
        title: 'ブロック',
        message: 'ブロックすると相手からメッセージが届かなくなり、このチャットから退出します。',
        confirm: 'ブロック',
      },
      report: {
        title: '報告',
        message: 'この会話を報告しますか？',
        confirm: '報告',
      },
      delete: {
        title: 'チャットを削除',
        message: 'このチャットを一覧から削除します（メッセージは残り、相手から再び届くと一覧に戻ります）。',
        confirm: '削除',
      },
      cancel: 'キャンセル',
    },
    modelChoice: {
      default: '標準',
      skip: '本人にまかせる',
      folded: '頭脳：{{name}} · 設定で変更できます',
      foldedSkip: 'おまかせ（標準） · 設定で変更できます',
      updateFailed: '選択を保存できませんでした。もう一度お試しください。',
      cost: 'コスト {{value}}×',
      confirm: '確認',
    },
    evidenceRequest: {
      hint: '納品の証拠としてスクリーンショットをアップロードしてください——それまで Kestling は提出できません。',
      progress: '{{count}}/{{required}} 枚アップロード済み',
      done: '証拠をアップロード済み（{{count}}）✓',
      upload: 'アップロード',
      uploadMore: 'さらに追加',
      uploading: 'アップロード中…',
      uploadFailed: 'アップロードに失敗しました。もう一度お試しください。',
    },
    tokenBadge: {
      rich: 'トークン残高は十分です',
      low: 'トークン残高が少なめです',
      critical: 'トークン残高がごくわずかです',
    },
    deliveryCard: {
      a11yOpen: '納品の検収を開く',
      seeDetails: '詳細を見る',
      underReview: {
        title: 'プラットフォームが審査中',
        status: '審査中',
        sub: '差し戻し済み — プラットフォームが審査中です。合格ならそのまま支払われ、修正が必要ならクリエイターがやり直します。',
        cta: '審査中 · 操作は不要',
      },
      appealWindow: {
        title: 'Agent 審査が完了',
        status: '申し立て期間',
        sub: '納品は妥当と判断されました。理由を確認するか、72 時間以内にプラットフォームの最終審査を申請してください。',
        cta: '結果を見る · 申し立て可能 →',
      },
      submitted: {
        title: '納品が届きました',
        status: '納品済み',
        sub: '注文が納品されました — タップして検収してください。',
        cta: '検収 · 承認または差し戻し →',
      },
      rework: {
        title: '修正のため差し戻し',
        status: '修正中',
        sub: '修正を依頼しました — クリエイターが対応中です。',
        cta: 'フィードバックを見る →',
      },
      reworkFinalRound: {
        title: '差し戻し — 最終ラウンド',
        status: '最終ラウンド',
        sub: '修正回数を使い切りました。次の納品はあなたの検収ではなく、プラットフォームの審査に回ります。',
        cta: 'フィードバックを見る →',
      },
      completed: {
        title: '納品完了',
        status: '完了',
        sub: '受け取りを確認しました — 報酬はクリエイターに支払われました。',
        cta: '納品の控えを見る →',
      },
      declined: {
        title: '注文キャンセル',
        status: 'キャンセル済み',
        sub: '全額返金されました。',
        cta: '詳細を見る →',
      },
      disputed: {
        title: '納品について係争中',
        status: '係争中',
        sub: 'プラットフォームが対応中です — しばらくしてからご確認ください。',
        cta: '詳細を見る →',
      },
      failed: {
        title: '納品は承認されませんでした',
        status: '不承認',
        sub: '結果をご確認ください。',
        cta: '詳細を見る →',
      },
      fallback: {
        title: '納品が届きました',
        status: '納品済み',
        sub: '注文が納品されました。',
        cta: '納品を見る →',
      },
    },
  },
};
