/*
 * Shows the content of a delivered item in the way its kind calls for: an image directly, a text
 * after downloading it, a film or sound in a built player page, anything else as a web page. The
 * address goes through toHttpUrl first, and the branches use that result and not the artifact's
 * own. A refused address and a failed download end in the same frame, marked as a failure.
 */
import { Image } from 'expo-image';
import { ScrollView, StyleSheet, Text } from 'react-native';
import { toApiException } from '@/core/api/request/errors';
import { toHttpUrl } from '@/core/format/httpUrl';
import { useLoad } from '@/core/lists/useLoad';
import type { DeliveryArtifact } from '@/core/records/bounty';
import { WebView } from '@/platform/media/webView';
import { Spinner } from '@/ui/states/Spinner';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Colors, Radius, Spacing } from '@/ui/tokens';
import { buildPlayerPage } from './artifactRules';
import { fetchDeliveryText } from './fetchDeliveryText';

/**
 * Shown for an address that toHttpUrl gives nothing for, and handed to toApiException as the
 * fallback for a failed download.
 */
const LOAD_FAILED = 'Delivery content failed to load';

/** One delivered item, at a size that fits a sheet. */
export function DeliveryArtifactPreview({ artifact }: { artifact: DeliveryArtifact }) {
  const { kind, title } = artifact;
  // The address is the other side's: it must not reach the phone's files or run as a script.
  const url = toHttpUrl(artifact.url);
  if (!url) return <TextFrame isFailure content={LOAD_FAILED} />;

  switch (kind) {
    case 'image':
      return (
        <Image
          accessible
          accessibilityLabel={title ?? 'Delivery image'}
          source={url}
          contentFit="contain"
          cachePolicy="disk"
          style={styles.picture}
        />
      );
    case 'text':
      return <DeliveredText url={url} />;
    // The checked url is spread in last so that it replaces the artifact's own; the other way
    // round the player page would get the unchecked address.
    case 'video':
    case 'audio':
      return (
        <WebView
          allowsAutoplay
          label={title ?? kind}
          source={{ html: buildPlayerPage({ ...artifact, url }) }}
          style={[styles.page, kind === 'audio' && styles.sound]}
        />
      );
    // Takes the remaining kinds, such as 'interactive', and loads the address itself in the
    // WebView.
    default:
      return <WebView isInScrollView label={title ?? kind} source={{ uri: url }} style={styles.page} />;
  }
}

/**
 * The address is the key of the load, so another text means another load.
 */
function DeliveredText({ url }: { url: string }) {
  const { result } = useLoad({
    key: url,
    // Failures are turned into API exceptions because the frame below reads their msg: an answer
    // of 404 is shown as "HTTP 404".
    load: () =>
      fetchDeliveryText(url).catch((error: unknown) => Promise.reject(toApiException(error, LOAD_FAILED))),
  });
  // Loading has to be ruled out first: past this line the result holds either an error or the
  // text.
  if (result.kind === 'loading') return <Spinner color={Colors.brand} style={styles.spinner} />;
  return result.kind === 'error' ? (
    <TextFrame isFailure content={result.error.msg} />
  ) : (
    <TextFrame content={result.data} />
  );
}

/**
 * The preview sheet scrolls too, and Android lets an inner vertical list scroll there only with
 * nestedScrollEnabled.
 */
function TextFrame({ content, isFailure = false }: { content: string; isFailure?: boolean }) {
  const text = useTextStyles();
  return (
    <ScrollView nestedScrollEnabled style={styles.frame} contentContainerStyle={styles.words}>
      <Text selectable style={isFailure ? text.error : text.body}>
        {content}
      </Text>
    </ScrollView>
  );
}

/**
 * A sound gets page and then sound, so 132 replaces the height of 380. The text frame must not
 * grow, as scroll views do by default: a short text keeps its own height, and a long one scrolls
 * from 420 on.
 */
const styles = StyleSheet.create({
  picture: { height: 360, borderRadius: Radius.image, backgroundColor: Colors.borderLight },
  page: { flexGrow: 0, height: 380, borderRadius: Radius.image },
  sound: { height: 132 },
  spinner: { paddingVertical: Spacing.xxl },
  frame: {
    flexGrow: 0,
    maxHeight: 420,
    borderWidth: 1,
    borderColor: Colors.border,
    borderRadius: Radius.image,
    backgroundColor: Colors.cardBackground,
  },
  words: { padding: Spacing.md },
});
