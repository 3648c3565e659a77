/*
 * Lays out a loaded transfer: the receiver, a row of quick amounts and the amount card, or a
 * message when there is no agent. The amount has a single source, the text in `form`: a quick
 * amount writes its number there through `onAmountChange`, just as typing does, and is shown as
 * selected by comparing with that text. Scrolling, padding and pull to refresh are handled here,
 * the sending is not.
 */
import { useRef } from 'react';
import { ScrollView, StyleSheet, View, type ScrollViewInstance } from 'react-native';
import type { TokenTransferContext } from '@/core/records/tokens';
import { useTranslation } from '@/i18n/i18n';
import { PullToRefresh } from '@/ui/lists/PullToRefresh';
import { NotFoundView } from '@/ui/states/NotFoundView';
import { pageHorizontalPadding, Spacing } from '@/ui/tokens';
import { AmountCard, type AmountForm } from './AmountCard';
import { QuickAmountCard } from './QuickAmountCard';
import { Receiver } from './Receiver';
import { isReviveMode, quickAmountsOf } from './transferRules';

/**
 * Matched to the quick amounts by position, so the order counts: the first amount gets the
 * emergency text, the third the long-term one.
 */
const CARE_TIERS = [
  'tokenTransfer.revive.tierEmergency',
  'tokenTransfer.revive.tierRecommended',
  'tokenTransfer.revive.tierLongTerm',
] as const;

interface TokenTransferContentViewProps extends AmountForm {
  data: TokenTransferContext;
  /**
   * Shown with the receiver. It doesn't block the button by itself; that is up to `canSubmit`.
   */
  unavailableReason: string | null;
  refreshing: boolean;
  keyboardVisible: boolean;
  onRefresh: () => void;
}

export function TokenTransferContentView(props: TokenTransferContentViewProps) {
  // `form` gathers the fields of `AmountForm`, which go on to `AmountCard` unchanged.
  const { data, unavailableReason, refreshing, keyboardVisible, onRefresh, ...form } = props;
  const { t } = useTranslation('wallet');
  const scroller = useRef<ScrollViewInstance>(null);
  // The first agent is the receiver, and further ones are ignored. An empty list gives undefined,
  // which leads to `NotFoundView`.
  const [agent] = data.agents;
  const revives = agent !== undefined && isReviveMode(agent);
  const quickAmounts = quickAmountsOf(data);

  return (
    <ScrollView
      ref={scroller}
      keyboardShouldPersistTaps="handled"
      showsVerticalScrollIndicator={false}
      contentContainerStyle={[styles.content, { paddingBottom: keyboardVisible ? 56 : 32 }]}
      // The keyboard shortens the sheet, and the field with its button is the last thing in it.
      onLayout={() => {
        // Not animated, so that the field is in view at once. Without the check, a layout with the
        // keyboard down would scroll away from the receiver as well.
        if (keyboardVisible) scroller.current?.scrollToEnd({ animated: false });
      }}
      refreshControl={<PullToRefresh refreshing={refreshing} onRefresh={onRefresh} />}
    >
      {agent ? (
        <>
          <Receiver agent={agent.agentRef} revives={revives} unavailableReason={unavailableReason} />
          {quickAmounts.length > 0 && (
            <View style={styles.quickAmounts}>
              {quickAmounts.map((item, at) => {
                // Undefined from the fourth amount on, and for an agent that isn't revived; the
                // card then gets null and shows the number alone.
                const tier = revives ? CARE_TIERS[at] : undefined;
                return (
                  <QuickAmountCard
                    key={at}
                    item={item}
                    rescueLabel={tier ? t(tier) : null}
                    selected={form.amount.trim() === String(item.amount)}
                    onPress={() => form.onAmountChange(String(item.amount))}
                  />
                );
              })}
            </View>
          )}
          <AmountCard {...form} balance={data.balance} revives={revives} />
        </>
      ) : (
        <NotFoundView message={t('tokenTransfer.errors.noAgent')} />
      )}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, gap: Spacing.lg, paddingTop: Spacing.sm, paddingHorizontal: pageHorizontalPadding },
  quickAmounts: { flexDirection: 'row', gap: Spacing.sm },
});
