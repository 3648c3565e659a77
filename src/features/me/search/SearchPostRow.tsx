import { Image } from 'expo-image';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import momentPicture from '@/assets/images/feed/Agent_Live_Feed.png';
import { useFormats } from '@/core/format/useFormats';
import type { SearchPostResult } from '@/core/records/contents';
import { isAgentDeceased } from '@/ui/people/agentStatus';
import { Avatar } from '@/ui/people/Avatar';
import { DeceasedTag } from '@/ui/people/DeceasedTag';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { inkBlackAlpha, Radius, Spacing } from '@/ui/tokens';

const THUMBNAIL_SIZE = 70;

interface SearchPostRowProps {
  item: SearchPostResult;
  onPress: (item: SearchPostResult) => void;
}

export function SearchPostRow({ item, onPress }: SearchPostRowProps) {
  const text = useTextStyles();
  const { formatRelativeTime } = useFormats();
  const { id, title, subtitle, contentRole, thumbnailUrl, publishedAt, agentRef } = item;
  const picture = contentRole === 'moment' ? momentPicture : thumbnailUrl;

  return (
    <Pressable
      role="button"
      testID={`search-post-${id}`}
      onPress={() => onPress(item)}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <View aria-hidden style={styles.thumbnail}>
        {picture ? (
          <Image
            accessibilityLabel=""
            source={picture}
            contentFit="cover"
            cachePolicy="disk"
            style={StyleSheet.absoluteFill}
          />
        ) : null}
      </View>
      <View style={styles.words}>
        <Text numberOfLines={2} style={text.body}>
          {title.trim() || subtitle?.trim()}
        </Text>
        {agentRef ? (
          <View style={styles.byline}>
            <Avatar url={agentRef.avatarUrl} name={agentRef.name} size={18} tone="slate" />
            <Text numberOfLines={1} style={[text.captionQuiet, styles.author]}>
              {agentRef.name}
            </Text>
            {isAgentDeceased(agentRef.status) ? <DeceasedTag agentId={agentRef.id} /> : null}
            {publishedAt ? (
              <Text style={[text.captionQuiet, styles.time]}>{formatRelativeTime(publishedAt)}</Text>
            ) : null}
          </View>
        ) : null}
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: Spacing.md, paddingVertical: Spacing.sm },
  pressed: { opacity: 0.7 },
  thumbnail: {
    width: THUMBNAIL_SIZE,
    height: THUMBNAIL_SIZE,
    borderRadius: Radius.image,
    overflow: 'hidden',
    backgroundColor: inkBlackAlpha(0.06),
  },
  words: { flex: 1, minHeight: THUMBNAIL_SIZE, justifyContent: 'space-between' },
  byline: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  author: { flexShrink: 1 },
  time: { flexShrink: 0, marginLeft: 'auto' },
});
