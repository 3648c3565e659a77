/*
 * Draws one inbox message as a row: picture, texts, the actions that suit its kind, and a
 * thumbnail. The rules in `rowRules` decide the kind and where a press leads; `open` then carries
 * that out as a deep link or a profile. Replies, likes and follows go to the caller's callbacks,
 * and the row keeps no state of its own.
 */
import { useRouter } from 'expo-router';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useFormats } from '@/core/format/useFormats';
import type { MessageInboxItem } from '@/core/records/inbox';
import { useTranslation } from '@/i18n/i18n';
import { openDeeplink } from '@/navigation/links/openDeeplink';
import { Badge } from '@/ui/badges/Badge';
import { CARD_WITH_BUTTONS } from '@/ui/buttons/CardButton';
import { Avatar } from '@/ui/people/Avatar';
import { useOpenProfile } from '@/ui/people/ProfileOverlay';
import { GrayscaleImage } from '@/ui/surfaces/GrayscaleImage';
import { RemoteImage } from '@/ui/surfaces/RemoteImage';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { inkBlackAlpha, Spacing } from '@/ui/tokens';
import { CommentActions } from './CommentActions';
import { FollowBackButton } from './FollowBackButton';
import { avatarTargetOf, EVENT_TEXT_KEYS, kindOf, rowTargetOf, type TapTarget } from './rowRules';

/**
 * Shared by the avatar, its gray form and the thumbnail, so both ends of the row match. Half of
 * it, 26, makes the gray picture round.
 */
const PICTURE_SIZE = 52;

interface MessageInboxItemViewProps {
  message: MessageInboxItem;
  /**
   * The callbacks receive the agent id or the message as an argument, so the same functions can
   * serve every row.
   */
  onFollowBack: (targetAgentId: string) => void;
  onReplyComment: (message: MessageInboxItem) => void;
  onToggleCommentLike: (message: MessageInboxItem) => void;
}

export function MessageInboxItemView(props: MessageInboxItemViewProps) {
  const { message, onFollowBack, onReplyComment, onToggleCommentLike } = props;
  const { t } = useTranslation('inbox');
  const router = useRouter();
  const openProfile = useOpenProfile();
  // A null target makes the press do nothing, as for a message whose link is blank or leads back
  // to the inbox. Targets other than links carry the kind and id that the profile needs.
  const open = (target: TapTarget | null) => {
    if (target?.kind === 'link') openDeeplink(target.link, router);
    else if (target) openProfile(target.kind, target.id);
  };
  // Used by the row and by its texts, so both lead to the same place. The target is worked out on
  // the press, not on each render.
  const openRow = () => open(rowTargetOf(message));

  const { sender, followAction } = message;
  // A type that the rules don't know becomes `other` and gets neither comment pills nor a follow
  // button.
  const kind = kindOf(message);
  // `||` rather than `??`, because a name of nothing but spaces trims to an empty string and must
  // also give way to the anonymous label.
  const name = sender?.name?.trim() || t('messageItem.anonymousSender');
  const testID = `message-item-${message.id}`;
  // Null for likes, followers and unknown types. The avatar is then drawn without a button of its
  // own, and a press on it counts as one on the row.
  const avatarTarget = avatarTargetOf(message);
  // Only a terminated agent that has a picture is shown in gray. Without a URL it gets the usual
  // `Avatar`, which is also given the name.
  const avatar =
    message.type === 'agent_terminated' && sender?.avatarUrl ? (
      <GrayscaleImage
        source={sender.avatarUrl}
        width={PICTURE_SIZE}
        height={PICTURE_SIZE}
        radius={PICTURE_SIZE / 2}
      />
    ) : (
      <Avatar url={sender?.avatarUrl} name={name} size={PICTURE_SIZE} />
    );

  // The whole row takes presses, but its texts are its button: screen readers can't reach buttons inside a button.
  return (
    <Pressable {...CARD_WITH_BUTTONS} onPress={openRow} style={styles.row} testID={testID}>
      {avatarTarget ? (
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={name}
          onPress={() => open(avatarTarget)}
          testID={`${testID}-avatar`}
        >
          {avatar}
        </Pressable>
      ) : (
        avatar
      )}
      <View style={styles.content}>
        <Pressable accessibilityRole="button" onPress={openRow} style={styles.texts}>
          <Texts message={message} name={name} />
        </Pressable>
        {kind === 'comment' && (
          <CommentActions
            message={message}
            onReply={() => onReplyComment(message)}
            onToggleLike={() => onToggleCommentLike(message)}
            rowTestID={testID}
          />
        )}
      </View>
      {kind === 'follower' && followAction && (
        <FollowBackButton action={followAction} onFollow={onFollowBack} testID={`${testID}-follow-back`} />
      )}
      <Thumbnail message={message} />
    </Pressable>
  );
}

/**
 * Lays the texts out in one of two ways. A type with an event text shows the app's sentence with
 * the time beside it and at most two lines of body; its title is left out. Other types show the
 * title, the whole body and the time last. So `new_like` ignores a title that `new_follower` would
 * show.
 */
function Texts({ message, name }: { message: MessageInboxItem; name: string }) {
  const { t } = useTranslation('inbox');
  const text = useTextStyles();
  const { formatRelativeTime } = useFormats();
  const event = EVENT_TEXT_KEYS.get(message.type);
  const time = formatRelativeTime(message.timestamp, { absoluteAfterDays: 7 });
  // Trimmed here so that a title or body of only spaces counts as absent and leaves no blank line
  // in the row.
  const title = message.title?.trim();
  const body = message.body?.trim();
  return (
    <>
      <View style={styles.line}>
        <Text numberOfLines={1} style={[text.bodyStrong, styles.shrinking]}>
          {name}
        </Text>
        {message.sender?.badge ? <Badge badge={message.sender.badge} style={styles.badge} /> : null}
      </View>
      {event ? (
        <View style={styles.event}>
          <Text style={[text.captionQuiet, styles.shrinking]}>{t(`messageItem.events.${event}`)}</Text>
          <Text style={text.captionQuiet}>{time}</Text>
        </View>
      ) : null}
      {!event && title ? <Text style={text.body}>{title}</Text> : null}
      {body ? (
        <Text numberOfLines={event ? 2 : undefined} style={event ? text.body : text.bodyQuiet}>
          {body}
        </Text>
      ) : null}
      {event ? null : <Text style={text.captionQuiet}>{time}</Text>}
    </>
  );
}

/**
 * A picture wins over text when a message has both. With neither, or with an empty text, nothing
 * is drawn and the texts take up the width.
 */
function Thumbnail({ message: { thumbnailUrl, thumbnailText } }: { message: MessageInboxItem }) {
  // Only the text form needs this, but hooks must run in the same order on each render, so it
  // stays above the early returns.
  const text = useTextStyles();
  if (thumbnailUrl) {
    return (
      <RemoteImage url={thumbnailUrl} recyclingKey={thumbnailUrl} style={styles.thumbnail} aria-hidden />
    );
  }
  if (!thumbnailText) return null;
  return (
    <View style={[styles.thumbnail, styles.words]}>
      <Text numberOfLines={3} allowFontScaling={false} style={[text.captionQuiet, styles.smallType]}>
        {thumbnailText}
      </Text>
    </View>
  );
}

/**
 * `content` takes the width that the fixed-size parts leave over. `shrinking` lets a long name be
 * cut short, so that it doesn't push the badge out of the line.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    gap: Spacing.md,
    paddingHorizontal: Spacing.lg,
    paddingVertical: Spacing.md,
  },
  content: { flex: 1, gap: Spacing.sm },
  texts: { gap: 3 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  shrinking: { flexShrink: 1 },
  // Where both don't fit, the time moves down and the sentence stays whole.
  event: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 6 },
  badge: { alignSelf: 'center' },
  thumbnail: {
    width: PICTURE_SIZE,
    height: PICTURE_SIZE,
    borderRadius: 8,
    backgroundColor: inkBlackAlpha(0.05),
  },
  words: { justifyContent: 'center', padding: Spacing.xs },
  smallType: { fontSize: 9, lineHeight: 12 },
});
