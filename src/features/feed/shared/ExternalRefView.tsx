/*
 * Draws a card for an article linked to a post and opens it in the app's web view page. The raw
 * reference first goes through readExternalRef, which gives either the fields to draw or nothing,
 * and in the latter case no card appears. Article then lays out those fields and leaves out the
 * picture, icon, time or summary that it wasn't given.
 */
import { useRouter } from 'expo-router';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useFormats } from '@/core/format/useFormats';
import type { ExternalRef } from '@/core/records/contents';
import { useTranslation } from '@/i18n/i18n';
import { buildWebViewPath } from '@/navigation/paths';
import { settings } from '@/platform/settings';
import { Avatar } from '@/ui/people/Avatar';
import { RemoteImage } from '@/ui/surfaces/RemoteImage';
import { Colors, quietInk, Radius, Spacing, Typography } from '@/ui/tokens';
import { readExternalRef } from '../extras/extrasRules';

/** The article that a post is about; a press opens it inside the app. */
export function ExternalRefView({ externalRef }: { externalRef?: ExternalRef | null }) {
  // The check stays out here so that Article, with its hooks, is mounted only when there is
  // something to draw.
  const article = readExternalRef(externalRef, settings.mediaOrigin);
  return article ? <Article {...article} /> : null;
}

/**
 * The props are typed by what readExternalRef returns, without its empty case. A field renamed or
 * removed there thus shows up here as a type error.
 */
function Article(article: NonNullable<ReturnType<typeof readExternalRef>>) {
  // The thumbnail, icon, published time and summary can each be missing without affecting the
  // others. The heading and the source line are drawn in every case.
  const { url, title, heading, summary, publishedTime, iconUrl, thumbnailUrl } = article;
  const { t } = useTranslation('world');
  // A press pushes a new page, so going back returns to the post. The title goes into the path
  // along with the address.
  const router = useRouter();
  const { formatRelativeTime } = useFormats();

  return (
    <Pressable
      role="button"
      aria-label={article.label}
      onPress={() => router.push(buildWebViewPath(url, title))}
      style={styles.block}
    >
      <View style={styles.box}>
        {thumbnailUrl ? (
          <RemoteImage
            url={thumbnailUrl}
            recyclingKey={thumbnailUrl}
            cachePolicy="disk"
            style={styles.thumbnail}
          />
        ) : null}
        <View style={[styles.fill, styles.block]}>
          <View style={styles.publisher}>
            {iconUrl ? <Avatar url={iconUrl} name={heading} size={32} tone="paper" /> : null}
            <View style={styles.fill}>
              <Text numberOfLines={1} style={styles.heading}>
                {heading}
              </Text>
              {publishedTime ? (
                <Text numberOfLines={1} style={styles.quiet}>
                  {formatRelativeTime(publishedTime)}
                </Text>
              ) : null}
            </View>
          </View>
          {summary ? (
            <Text numberOfLines={2} style={styles.quiet}>
              {summary}
            </Text>
          ) : null}
        </View>
      </View>
      <Text numberOfLines={1} style={styles.quiet}>
        {t('externalRef.from', { source: article.source })}
      </Text>
    </Pressable>
  );
}

/**
 * The fill style is used twice, for the column beside the thumbnail and for the text beside the
 * icon. It holds both to the width that is left, so long lines are cut off inside the box instead
 * of widening it. The block style spaces the card as well as that column.
 */
const styles = StyleSheet.create({
  block: { gap: Spacing.xs },
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.md,
    padding: Spacing.sm,
    borderWidth: 1,
    borderColor: Colors.borderLight,
    borderRadius: Radius.image,
    backgroundColor: Colors.cardBackground,
  },
  thumbnail: { width: 72, height: 72, borderRadius: 8 },
  fill: { flex: 1 },
  publisher: { flexDirection: 'row', alignItems: 'center', gap: Spacing.sm },
  heading: { ...Typography.Headline, fontSize: 13, lineHeight: 18, color: Colors.text },
  quiet: { ...Typography.Caption, color: quietInk },
});
