/*
 * Lays out a verdict as a message: its text if there is any, the picture, and a notice about the
 * cooldown when the verdict is a denial. The width is worked out from the window, and the picture
 * is scaled by the same ratio, so both shrink together.
 */
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import type { OracleVerdictData } from '@/core/records/chat';
import { useTranslation } from '@/i18n/i18n';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Spacing } from '@/ui/tokens';
import { ChatMessageItemTextView } from '../messages/ChatMessageItemTextView';
import type { Side } from '../messages/messageContent';
import { SIDE_COLORS } from '../messages/sideColors';
import { VerdictPicture } from './VerdictPicture';
import { VERDICT_CARD } from './verdictRules';

/** What the user's bubble and its receipt take of their row. */
const BUBBLE_CHROME = 46;

interface OracleVerdictCardViewProps {
  body: string;
  data: OracleVerdictData;
  side: Side;
}

/** A verdict in the timeline. It shrinks where its row is too narrow for it. */
export function OracleVerdictCardView({ body, data, side }: OracleVerdictCardViewProps) {
  const { t } = useTranslation('common');
  const text = useTextStyles();
  const row = useWindowDimensions().width - 2 * Spacing.lg;
  // In a row of 300 the user's side gets at most 300 * 0.8 - 46 = 194, and the other side the full
  // 300. The card's own width is the upper limit, so the scale never exceeds 1.
  const width = Math.min(VERDICT_CARD.width, side === 'user' ? row * 0.8 - BUBBLE_CHROME : row);
  return (
    <View style={[styles.stack, { width }]}>
      {body.trim() ? <ChatMessageItemTextView body={body.trim()} side={side} /> : null}
      <VerdictPicture data={data} scale={width / VERDICT_CARD.width} />
      {data.passed ? null : (
        <Text style={[text.caption, { color: SIDE_COLORS[side].quiet }]}>
          {t('oracleGate.verdict.denied.cooldownNotice')}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({ stack: { gap: Spacing.md } });
