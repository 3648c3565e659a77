/*
 * Shows questions with their answers, one card per pair, under a common title. `shownFaq` does the
 * choosing, trimming and limiting, so what arrives here is complete. When no pair is left, the
 * title goes too, not just the cards.
 */
import { Text, View } from 'react-native';
import type { BountyTask } from '@/core/records/bounty';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { look } from '../task/look';
import { BountyDetailSection } from './BountyDetailSection';
import { shownFaq } from './sectionRules';

export function BountyDetailFaqList({ title, items }: { title: string; items: BountyTask['faq'] }) {
  const text = useTextStyles();
  const pairs = shownFaq(items);
  if (pairs.length === 0) return null;
  return (
    <BountyDetailSection title={title}>
      {pairs.map(({ question, answer }, position) => (
        <View key={position} style={[look.card, look.stack]}>
          <Text style={text.bodyStrong}>{question}</Text>
          <Text style={text.bodyQuiet}>{answer}</Text>
        </View>
      ))}
    </BountyDetailSection>
  );
}
