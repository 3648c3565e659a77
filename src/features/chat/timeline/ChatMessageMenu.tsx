/*
 * Builds the menu for a pressed message from the selection its parent holds. The message decides
 * which items are offered and on which side the menu is aligned, and the anchor decides whether it
 * opens above or below. The chosen item acts through the view model or the clipboard.
 */
import { useWindowDimensions } from 'react-native';
import type { ChatMessage } from '@/core/records/chat';
import { useTranslation } from '@/i18n/i18n';
import { copyText } from '@/platform/device/clipboard';
import { CopyIcon, QuoteIcon, TrashIcon } from '@/ui/icons/line';
import type { MenuAnchor } from '@/ui/sheets/menuPlace';
import { OverflowMenu, type OverflowMenuItem } from '@/ui/sheets/OverflowMenu';
import { InkBlack } from '@/ui/tokens';
import type { ChatTimelineViewModel } from '../shared/chatTimelineViewModel';
import { isOptimisticMessageId } from '../shared/messageRules';

const RED = '#FF0004';
/** Of the window's height: a message that ends lower has its menu above it. */
const OPENS_ABOVE_FROM = 0.65;

/**
 * The anchor is the place of the pressed message, and its y and height are compared with the
 * height of the window.
 */
export interface MenuSelection {
  message: ChatMessage;
  anchor: MenuAnchor;
}

interface ChatMessageMenuProps {
  /**
   * Null keeps the menu closed with no items. The parent clears it in onDismiss.
   */
  selection: MenuSelection | null;
  viewModel: Pick<ChatTimelineViewModel, 'setQuotedMessage' | 'setSendError' | 'deleteMessage'>;
  onDismiss: () => void;
}

/** What a long press offers to do with a message. */
export function ChatMessageMenu({ selection, viewModel, onDismiss }: ChatMessageMenuProps) {
  const { t } = useTranslation('chat');
  const { height } = useWindowDimensions();
  const { setQuotedMessage, setSendError, deleteMessage } = viewModel;

  const itemsFor = (message: ChatMessage): OverflowMenuItem[] => {
    const item = (key: 'copy' | 'quote' | 'delete', Icon: typeof CopyIcon, onPress: () => void) => ({
      key,
      label: t(`chat.messageActions.${key}`),
      icon: <Icon size={20} color={key === 'delete' ? RED : InkBlack} strokeWidth={1.75} />,
      destructive: key === 'delete',
      testID: `chat-message-menu-${key}`,
      onPress,
    });
    const copy = () => {
      // A message without text copies nothing. A clipboard failure is shown as a send error, the
      // view model's channel for messages to the user.
      if (message.body) copyText(message.body).catch(() => setSendError(t('common:states.error')));
    };
    // Items that don't apply are null and filtered out, which keeps the order fixed. Delete
    // appears only if the view model supplies deleteMessage.
    return [
      item('copy', CopyIcon, copy),
      // The server can't tell which message a device-made id means.
      isOptimisticMessageId(message.id) ? null : item('quote', QuoteIcon, () => setQuotedMessage(message)),
      deleteMessage ? item('delete', TrashIcon, () => void deleteMessage(message)) : null,
    ].filter((offered) => offered !== null);
  };

  // In a window 800 high the limit is 520. A message at y 400 that is 150 high ends at 550 and
  // gets its menu above, while one at y 300 ends at 450 and gets it below.
  const anchor = selection?.anchor;
  return (
    <OverflowMenu
      visible={selection !== null}
      items={selection ? itemsFor(selection.message) : []}
      anchor={anchor}
      placement={anchor && anchor.y + anchor.height > OPENS_ABOVE_FROM * height ? 'above' : 'below'}
      alignEnd={selection?.message.direction === 'to_agent'}
      width={132}
      destructiveColor={RED}
      testID="chat-message-menu"
      onDismiss={onDismiss}
    />
  );
}
