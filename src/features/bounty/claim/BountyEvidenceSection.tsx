/*
 * Shows the evidence pictures of a claim in a card, with their count, a hint when evidence is
 * required, and a button to add more. The card holds no state: the list arrives as a LoadState,
 * and retrying and uploading are left to the callbacks. Thumbnails draws whichever state the list
 * is in, while the heading and the upload button stay independent of it, so a picture can be added
 * even when the list failed to load.
 */
import { Image } from 'expo-image';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';
import type { LoadState } from '@/core/api/loadState';
import { failureText } from '@/core/api/request/errors';
import type { BountyEvidenceItem } from '@/core/records/bounty';
import { useTranslation } from '@/i18n/i18n';
import { PillButton } from '@/ui/buttons/PillButton';
import { CameraIcon } from '@/ui/icons/line';
import { SpokenText } from '@/ui/text/SpokenText';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Colors, inkBlackAlpha, Radius } from '@/ui/tokens';
import { look } from '../task/look';
import { StatusDot, Tag } from '../task/Tag';

interface BountyEvidenceSectionProps {
  /** Only a list that has loaded is counted, or called empty. */
  evidence: LoadState<readonly BountyEvidenceItem[]>;
  /**
   * Offered only next to a failed list; a failed upload is tried again with the upload button.
   */
  onRetry: () => void;
  /**
   * Changes the hint and the colour of the dot, but holds nothing back here.
   */
  evidenceRequired: boolean;
  /**
   * Hides the button altogether, whereas uploading keeps it in place, disabled and with a spinner
   * for its icon.
   */
  canUpload: boolean;
  uploading: boolean;
  /**
   * Shown whether or not canUpload still holds, so the message outlives the button.
   */
  uploadError: string | null;
  onUpload: () => void;
}

/** The card with the pictures that prove a delivery. */
export function BountyEvidenceSection(props: BountyEvidenceSectionProps) {
  const { evidence, onRetry, evidenceRequired, canUpload, uploading, uploadError, onUpload } = props;
  const { t } = useTranslation('bounty');
  const text = useTextStyles();
  // Null and 0 differ for the tag: 0 shows a count of none, null shows no tag. For the upload
  // button they are alike: it is dark until at least one picture is known, then light.
  const count = evidence.kind === 'success' ? evidence.data.length : null;
  // Colours the dot of an empty list: a warning if evidence is required, a faint grey if not. From
  // one picture on the dot has the success colour.
  const emptyColor = evidenceRequired ? Colors.warning : inkBlackAlpha(0.3);

  return (
    <View style={look.card}>
      <View style={look.spread}>
        <Text role="heading" style={[text.title, look.shrink]}>
          {t('orders.evidence.title')}
        </Text>
        {count === null ? null : (
          <Tag
            label={t('orders.evidence.count', { count })}
            mark={<StatusDot color={count > 0 ? Colors.success : emptyColor} />}
            style={styles.count}
          />
        )}
      </View>
      {evidenceRequired ? <Text style={text.captionQuiet}>{t('orders.evidence.requiredHint')}</Text> : null}
      <Thumbnails evidence={evidence} onRetry={onRetry} />
      {uploadError ? (
        <SpokenText role="alert" style={text.error}>
          {uploadError}
        </SpokenText>
      ) : null}
      {canUpload ? (
        <>
          <View style={look.hairline} />
          <PillButton
            isSmall
            tone={count ? 'light' : 'dark'}
            label={t(uploading ? 'orders.evidence.uploading' : 'orders.evidence.upload')}
            icon={(color) =>
              uploading ? (
                <ActivityIndicator size="small" color={color} />
              ) : (
                <CameraIcon size={14} color={color} />
              )
            }
            disabled={uploading}
            onPress={onUpload}
            style={styles.upload}
          />
        </>
      ) : null}
    </View>
  );
}

/**
 * The order of the checks matters: data can be read only once loading and error are ruled out.
 */
function Thumbnails({ evidence, onRetry }: Pick<BountyEvidenceSectionProps, 'evidence' | 'onRetry'>) {
  const { t } = useTranslation('bounty');
  const text = useTextStyles();
  if (evidence.kind === 'loading') return <ActivityIndicator color={Colors.brand} />;
  // The error's own words are used if failureText finds them, with the translated sentence as the
  // fallback.
  if (evidence.kind === 'error') {
    return (
      <View style={look.spread}>
        <Text style={[text.error, look.shrink]}>
          {failureText(evidence.error, t('orders.review.loadFailed'))}
        </Text>
        <PillButton isSmall tone="light" label={t('common:buttons.retry')} onPress={onRetry} />
      </View>
    );
  }
  // Reached by a loaded list alone, so a slow or failed load is never called empty.
  if (evidence.data.length === 0) return <Text style={text.bodyQuiet}>{t('orders.evidence.empty')}</Text>;
  // A picture is read out by its note, or by the section's title when the note is missing.
  return (
    <View style={look.wrap}>
      {evidence.data.map(({ id, url, note }) => (
        <Image
          key={id}
          accessible
          accessibilityLabel={note ?? t('orders.evidence.title')}
          source={url}
          contentFit="cover"
          cachePolicy="disk"
          style={styles.thumbnail}
        />
      ))}
    </View>
  );
}

/**
 * The count must not shrink: in a narrow heading it is the title that gives way.
 */
const styles = StyleSheet.create({
  thumbnail: { width: 77, height: 77, borderRadius: Radius.image, backgroundColor: Colors.borderLight },
  count: { flexShrink: 0 },
  upload: { alignSelf: 'flex-end' },
});
