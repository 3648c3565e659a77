import { useEffect, useState } from 'react';
import { Text, View } from 'react-native';
import { MINUTE_MS } from '@/core/format/time';
import type { BountyOrder } from '@/core/records/bounty';
import { useTranslation } from '@/i18n/i18n';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { look } from '../task/look';
import { countdownOf, reviewDeadlineMs } from './reviewRules';

/** Where the review stands, and what follows. A stage that this version doesn't know shows nothing. */
export function ReviewStageCard({ order }: { order: BountyOrder }) {
  const { t } = useTranslation('bounty');
  const text = useTextStyles();
  const title = t(`orders.review.stages.${order.reviewStage}.title`, '');
  const decision = order.decidedBy && t(`orders.review.decidedBy.${order.decidedBy}`, '');
  const deadlineMs = reviewDeadlineMs(order);
  if (!title) return null;
  return (
    <View style={[look.card, look.tinted, look.stack]}>
      <Text style={text.title}>{title}</Text>
      <Text style={text.body}>{t(`orders.review.stages.${order.reviewStage}.body`)}</Text>
      {deadlineMs === null ? null : <CountdownLine key={deadlineMs} deadlineMs={deadlineMs} />}
      {decision ? <Text style={text.bodyStrong}>{decision}</Text> : null}
      {order.reviewReason ? (
        <>
          <View style={look.hairline} />
          <Text style={text.captionStrong}>{t('orders.review.agentReason')}</Text>
          <Text style={text.body}>{order.reviewReason}</Text>
        </>
      ) : null}
    </View>
  );
}

/** Mounted only while the sheet shows, so its clock starts with each opening and stops with it. */
function CountdownLine({ deadlineMs }: { deadlineMs: number }) {
  const { t } = useTranslation('bounty');
  const text = useTextStyles();
  const [nowMs, setNowMs] = useState(Date.now);
  useEffect(() => {
    const timer = setInterval(() => setNowMs(Date.now()), MINUTE_MS);
    return () => clearInterval(timer);
  }, []);

  const { kind, ...figures } = countdownOf(deadlineMs - nowMs);
  return <Text style={[text.bodyStrong, look.price]}>{t(`orders.review.countdown.${kind}`, figures)}</Text>;
}
