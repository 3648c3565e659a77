import { Text } from 'react-native';
import type { KdateEntryId } from './kdateRules';

const EMOJI = { cake_day: '🎂', birthday: '🎁' };

export const KDateEntryIcon = ({ entryId, size }: { entryId: KdateEntryId; size: number }) => (
  <Text aria-hidden allowFontScaling={false} style={{ fontSize: size, lineHeight: Math.round(size * 1.4) }}>
    {EMOJI[entryId]}
  </Text>
);
