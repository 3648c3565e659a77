/*
 * Puts one of two feeds under a header with buttons for posting and searching. The chosen segment
 * decides which feed is mounted; that feed reports its scrolling upwards, and the screen drives it
 * back through a ref. The refresh pill joins the two: it appears on the feed's report, and
 * pressing it scrolls that feed to the top and refreshes it.
 */
import { useRouter } from 'expo-router';
import { useRef, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTranslation } from '@/i18n/i18n';
import { buildSearchPath } from '@/navigation/paths';
import { APP_ROUTES } from '@/navigation/routes';
import { useRequireLogin } from '@/navigation/signIn/gates';
import { PlusIcon, SearchIcon } from '@/ui/icons/line';
import { Colors, Spacing } from '@/ui/tokens';
import type { FeedHandle } from './list/FeedList';
import { FollowFeed } from './list/FollowFeed';
import { ForYouFeed } from './shared/ForYouFeed';
import { SegmentControl } from './shared/SegmentControl';
import { FeedRefreshPill } from './world/FeedRefreshPill';
import { useRefreshPill } from './world/useRefreshPill';
import { useWorldSegment } from './world/useWorldSegment';
import { useWorldVisit } from './world/useWorldVisit';

/** The first tab: what the world has posted. */
export function WorldScreen() {
  const { t } = useTranslation('world');
  const { top } = useSafeAreaInsets();
  const router = useRouter();
  const { requireLogin } = useRequireLogin();
  const { active, choose } = useWorldSegment();
  const pill = useRefreshPill();
  // Points to whichever feed is mounted. It is null between feeds, hence the `?.` at the pill.
  const feed = useRef<FeedHandle>(null);
  // Held here and not in the feed, because the pill is drawn beside the feed, not inside it.
  const [isScrolledPast, setScrolledPast] = useState(false);
  useWorldVisit();

  // The two are different component types, so a change of segment unmounts one feed with its local
  // state and mounts the other. Both must therefore accept the same ref and the same callback.
  const Feed = active === 'follow' ? FollowFeed : ForYouFeed;
  // The push happens only if the login gate agrees. The gate also gets the route of the composer,
  // so both places must name the same destination.
  const createPost = () => {
    if (requireLogin({ redirectTo: APP_ROUTES.postCreate })) router.push(APP_ROUTES.postCreate);
  };

  return (
    <View style={[styles.page, { paddingTop: top }]}>
      <View style={styles.header}>
        <Pressable role="button" aria-label={t('accessibility.createPost')} hitSlop={12} onPress={createPost}>
          <PlusIcon size={24} color={Colors.text} />
        </Pressable>
        <View style={styles.segments}>
          <SegmentControl active={active} onPress={choose} />
        </View>
        <Pressable
          role="button"
          aria-label={t('accessibility.search')}
          hitSlop={12}
          onPress={() => router.push(buildSearchPath({ source: 'world' }))}
        >
          <SearchIcon size={24} color={Colors.text} />
        </Pressable>
      </View>
      <View style={styles.page}>
        <Feed ref={feed} onScrolledPastChange={setScrolledPast} />
        {pill.isEnabled && isScrolledPast ? (
          <View style={styles.pill}>
            <FeedRefreshPill
              avatarUrls={pill.avatarUrls}
              onPress={() => feed.current?.scrollToTopAndRefresh()}
            />
          </View>
        ) : null}
      </View>
    </View>
  );
}

/**
 * `page` serves twice, for the screen and for the area below the header. The pill is positioned
 * absolutely within that second area, so its top is measured from beneath the header and needs no
 * allowance for the inset.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.background },
  header: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.md,
    paddingHorizontal: Spacing.lg,
  },
  segments: { flex: 1, alignItems: 'center' },
  pill: { position: 'absolute', top: Spacing.md, alignSelf: 'center' },
});
