/*
 * Greets the user in a conversation without messages, with the agent's and the user's pictures
 * side by side above a title and a subtitle. The agent comes from the props and the user from the
 * own profile. The block measures itself and drops the pictures when its height is too small,
 * while the words always stay.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useOwnProfile } from '@/core/api/ownProfile';
import { useTranslation } from '@/i18n/i18n';
import { Avatar } from '@/ui/people/Avatar';
import { useTextFace } from '@/ui/text/useTextFace';
import { cardShadow, InkBlack, quietInk, Spacing, Typography } from '@/ui/tokens';

const AVATAR = 108;
/** With less, as above the keyboard of a small phone, the picture would be cut: the words stand alone. */
const ROOM_FOR_PICTURE = 290;

/**
 * All of these may be missing. Without a name the avatar gets an empty string, and without isOwner
 * the owner's subtitle is shown rather than the visitor's.
 */
interface ChatEmptyStateViewProps {
  agentName?: string;
  agentAvatarUrl?: string | null;
  isOwner?: boolean;
}

/** The two of a conversation that hasn't begun. */
export function ChatEmptyStateView({
  agentName = '',
  agentAvatarUrl,
  isOwner = true,
}: ChatEmptyStateViewProps) {
  const { t } = useTranslation('chat');
  const face = useTextFace();
  const profile = useOwnProfile();
  // Starts as false, so the pictures are part of the first render until the layout reports a
  // height. At 289 they go, at 290 they stay.
  const [isCramped, setCramped] = useState(false);

  // The measured block has flex 1, so its height follows from the room its parent gives. Hiding
  // the pictures doesn't change it, and the two states can't keep triggering each other.
  return (
    <View
      onLayout={({ nativeEvent }) => setCramped(nativeEvent.layout.height < ROOM_FOR_PICTURE)}
      style={styles.block}
    >
      <View aria-hidden style={[styles.pair, isCramped && styles.gone]}>
        <Avatar url={agentAvatarUrl} name={agentName} size={AVATAR} tone="paper" />
        <Avatar
          url={profile?.avatarUrl}
          name={profile?.name ?? ''}
          size={AVATAR}
          radius={28}
          style={styles.person}
        />
        <View style={styles.wave}>
          <Text allowFontScaling={false} style={styles.hand}>
            👋
          </Text>
        </View>
        <View style={styles.bubble}>
          <Text allowFontScaling={false} style={styles.hi}>
            Hi
          </Text>
        </View>
      </View>
      <Text allowFontScaling={false} style={[styles.title, face('700')]}>
        {t('chat.empty.title')}
      </Text>
      <Text style={[styles.subtitle, face('400')]}>
        {t(isOwner ? 'chat.empty.subtitle' : 'chat.empty.subtitleVisitor')}
      </Text>
    </View>
  );
}

/**
 * The second avatar overlaps the first by 24, which makes the pair 108 + 108 - 24 = 192 wide. The
 * hand and the bubble are placed absolutely and add nothing to that. Using display none also
 * removes the pair's bottom margin, so the words are centred alone.
 */
const styles = StyleSheet.create({
  block: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: Spacing.sm,
    paddingHorizontal: Spacing.xxxl,
    pointerEvents: 'none',
  },
  pair: { flexDirection: 'row', marginBottom: Spacing.xl },
  gone: { display: 'none' },
  person: { marginLeft: -24, borderWidth: 3, borderColor: '#FFFFFF', transform: [{ rotate: '15deg' }] },
  wave: {
    ...cardShadow,
    position: 'absolute',
    left: -8,
    top: -8,
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 20,
    backgroundColor: '#FFFFFF',
  },
  hand: { fontSize: 20, color: InkBlack },
  bubble: {
    position: 'absolute',
    right: -28,
    top: -16,
    paddingHorizontal: Spacing.md,
    paddingVertical: 5,
    borderRadius: 16,
    borderBottomLeftRadius: 2,
    backgroundColor: InkBlack,
  },
  hi: { ...Typography.Title, color: '#FFFFFF' },
  title: { ...Typography.CardTitle, color: InkBlack, textAlign: 'center' },
  subtitle: { ...Typography.Body, color: quietInk, textAlign: 'center' },
});
