import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTranslation } from '@/i18n/i18n';
import { CloseButton } from '@/ui/buttons/CloseButton';
import { Avatar } from '@/ui/people/Avatar';
import {
  cardShadow,
  InkBlack,
  inkBlackAlpha,
  pageHorizontalPadding,
  Radius,
  Spacing,
  Typography,
} from '@/ui/tokens';
import { ArchiveButton } from '../layout/ArchiveButton';
import { statusEmojiOf } from '../layout/statusEmoji';

export const CHAT_TOP_HEADER_MIN_BOTTOM_INSET = 20;

interface ChatTopHeaderProps {
  agentName?: string;
  agentAvatarUrl?: string | null;
  statusEmoji?: string | null;
  statusText?: string | null;
  hideIdentity?: boolean;
  onDismiss: () => void;
  onOpenArchive?: () => void;
  onIdentityPress?: () => void;
  testID?: string;
}

/** The plain header of a conversation that has no desktop behind it. */
export function ChatTopHeader(props: ChatTopHeaderProps) {
  const { agentAvatarUrl, hideIdentity = false, onDismiss, onOpenArchive, onIdentityPress } = props;
  const { t } = useTranslation('chat');
  const insets = useSafeAreaInsets();
  const name = props.agentName?.trim() ?? '';
  const emoji = statusEmojiOf(props.statusEmoji, props.statusText);
  const identity = {
    role: onIdentityPress && ('button' as const),
    disabled: !onIdentityPress,
    onPress: onIdentityPress,
  };
  const padding = {
    paddingTop: insets.top + Spacing.md,
    paddingLeft: Math.max(insets.left, pageHorizontalPadding),
    paddingRight: Math.max(insets.right, pageHorizontalPadding),
  };

  return (
    <View testID={props.testID ?? 'kestfold-overlay-root'} style={[styles.header, padding]}>
      <View style={styles.row}>
        <CloseButton
          accessibilityLabel={t('common:buttons.close')}
          testID="kestfold-dismiss-button"
          color={InkBlack}
          reach={8}
          onPress={onDismiss}
        />
        {hideIdentity ? null : (
          <Pressable
            {...identity}
            aria-label={onIdentityPress && t('chat.desktop.accessibility.openAgentProfile')}
            testID="chat-top-header-identity"
            hitSlop={4}
          >
            <Avatar url={agentAvatarUrl} name={name} size={64} tone="ink" />
            {emoji ? (
              <View style={styles.badgePlace}>
                <View style={styles.badge}>
                  <Text numberOfLines={1} allowFontScaling={false} style={styles.emoji}>
                    {emoji}
                  </Text>
                </View>
              </View>
            ) : null}
          </Pressable>
        )}
        <ArchiveButton onPress={onOpenArchive} />
      </View>
      {name && !hideIdentity ? (
        <Pressable {...identity} style={styles.nameButton}>
          <Text numberOfLines={1} style={styles.name}>
            {name}
          </Text>
        </Pressable>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  header: { paddingBottom: Spacing.md },
  row: { flexDirection: 'row', alignItems: 'flex-start', justifyContent: 'space-between' },
  badgePlace: {
    position: 'absolute',
    left: 46,
    top: 0,
    width: 96,
    alignItems: 'flex-start',
    pointerEvents: 'none',
  },
  badge: {
    ...cardShadow,
    maxWidth: '100%',
    paddingHorizontal: 6,
    paddingVertical: 2,
    borderRadius: Radius.pill,
    backgroundColor: '#FFFFFF',
  },
  // Opaque, because Android also applies the alpha of a text colour to emoji.
  emoji: { ...Typography.Body, color: '#B2B2B2' },
  nameButton: { alignSelf: 'center', maxWidth: '100%', marginTop: Spacing.md },
  name: { ...Typography.Title, color: inkBlackAlpha(0.8) },
});
