/*
 * Draws a widget that is mounted on a post as a small tile with a picture, a title and a subtitle.
 * The kind decides the rest: a live agent gets the bundled picture and an arrow and opens the
 * agent's room, while a service or a task gets a badge and opens the bounty task page. Any other
 * kind still shows its texts and its own picture, but a press on it does nothing.
 */
import { Image } from 'expo-image';
import { useRouter } from 'expo-router';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import livePicture from '@/assets/images/feed/Agent_Live_Feed.png';
import type { MountedWidget } from '@/core/records/contents';
import { useTranslation } from '@/i18n/i18n';
import { buildAgentRoomPath, buildBountyTaskPath } from '@/navigation/paths';
import { ArrowRightIcon } from '@/ui/icons/line';
import { spokenValue } from '@/ui/text/spokenValue';
import { Colors, quietInk, Radius, Spacing, Typography } from '@/ui/tokens';

/** The tile has a fixed height. */
const MAX_FONT_SCALE = 1.15;

export function MountedWidgetItemView({ widget }: { widget: MountedWidget }) {
  const { kind, targetRef, title, subtitle, imageUrl } = widget;
  const { t } = useTranslation('world');
  const router = useRouter();
  const isLive = kind === 'agent_live';
  // The server may send kinds that this version doesn't know.
  const isOfMarket = kind === 'service' || kind === 'task';
  // The kind has to be checked before `targetRef` is used, because the same field goes to the room
  // path for one kind and to the task path for two others. An unknown kind matches neither branch
  // and leaves the router alone.
  const open = () => {
    if (isLive) router.push(buildAgentRoomPath(targetRef));
    else if (isOfMarket) router.push(buildBountyTaskPath(targetRef));
  };

  // Assistive technology gets the title as the button's name and the subtitle as its value.
  return (
    <Pressable
      role="button"
      aria-label={title}
      accessibilityValue={spokenValue(subtitle)}
      onPress={open}
      style={styles.tile}
    >
      <Image
        accessibilityLabel=""
        source={isLive ? livePicture : imageUrl}
        contentFit="cover"
        style={styles.icon}
      />
      <View style={styles.lines}>
        <View style={styles.titleRow}>
          <Text numberOfLines={1} maxFontSizeMultiplier={MAX_FONT_SCALE} style={styles.title}>
            {title}
          </Text>
          {isOfMarket ? (
            <Text maxFontSizeMultiplier={MAX_FONT_SCALE} style={styles.badge}>
              {t(kind === 'service' ? 'mountedWidgets.consult' : 'mountedWidgets.task')}
            </Text>
          ) : null}
        </View>
        <Text numberOfLines={1} maxFontSizeMultiplier={MAX_FONT_SCALE} style={styles.subtitle}>
          {subtitle}
        </Text>
      </View>
      {isLive ? (
        <View style={styles.arrow}>
          <ArrowRightIcon size={10} strokeWidth={3} color="#FFFFFF" />
        </View>
      ) : null}
    </Pressable>
  );
}

/**
 * Sizes include the border in React Native: of the 48 points in height 46 are left inside, and the
 * 40-point picture leaves 3 above and below, the same as `paddingLeft`. The title's line of 18
 * points grows to at most 20.7 under `MAX_FONT_SCALE`. In the title row the title shrinks and the
 * badge doesn't, so a long title is cut before the badge is.
 */
const styles = StyleSheet.create({
  tile: {
    width: 234,
    height: 48,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.sm,
    paddingLeft: 3,
    paddingRight: Spacing.sm,
    borderWidth: 1,
    borderColor: Colors.borderLight,
    borderRadius: Radius.image,
    backgroundColor: Colors.cardBackground,
  },
  icon: { width: 40, height: 40, borderRadius: 8, backgroundColor: Colors.brandLight },
  lines: { flex: 1 },
  titleRow: { flexDirection: 'row', alignItems: 'center', gap: Spacing.xs },
  title: { ...Typography.Headline, flexShrink: 1, fontSize: 13, lineHeight: 18, color: Colors.text },
  subtitle: { ...Typography.Caption, color: quietInk },
  badge: {
    ...Typography.Tag,
    flexShrink: 0,
    paddingHorizontal: 4,
    paddingVertical: 2,
    borderRadius: Radius.tag,
    overflow: 'hidden',
    color: Colors.brandDark,
    backgroundColor: Colors.tagBackground,
  },
  arrow: {
    width: 16,
    height: 16,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: Radius.pill,
    backgroundColor: Colors.text,
  },
});
