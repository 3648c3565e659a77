/*
 * Shows where the order's appeal stands, or a card that opens the sheet for filing one. The row
 * comes from the appeals hook, and the sheet reports back to it: a filed appeal is shown through
 * `showFiled`, while a failed one reloads the list, since the server may already hold an appeal
 * that the page did not know of.
 */
import { useState } from 'react';
import { Pressable, Text, View } from 'react-native';
import type { BountyOrder } from '@/core/records/bounty';
import { useTranslation } from '@/i18n/i18n';
import { AppealIcon, ChevronRightIcon } from '@/ui/icons/line';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Colors, inkBlackAlpha } from '@/ui/tokens';
import { BountyDetailSection } from '../sections/BountyDetailSection';
import { look } from '../task/look';
import { StatusDot } from '../task/Tag';
import type { AppealRole, AppealRow } from './appealRules';
import { AppealSheet } from './AppealSheet';
import { useAppeals } from './useAppeals';

/** The state of the order's appeal, or the way to file one, or nothing. */
export function BountyAppealSection({ order }: { order: BountyOrder }) {
  // Split in two so that the hooks below do not run for a bidder. The check also narrows
  // `actorRole` to the roles that may appeal.
  return order.actorRole === 'bidder' ? null : <AppealsOfParty order={order} actorRole={order.actorRole} />;
}

/**
 * The sheet stands outside the test for `row`, so it stays mounted, with what was typed, even when
 * there is no row. A provider passes the order's own `agentId`, the other role that of the
 * counterparty.
 */
function AppealsOfParty({ order, actorRole }: { order: BountyOrder; actorRole: AppealRole }) {
  const { row, showFiled, reload } = useAppeals(order);
  const [isSheetVisible, setIsSheetVisible] = useState(false);
  return (
    <>
      {row ? (
        <BountyDetailSection>
          <AppealCard row={row} onOpen={() => setIsSheetVisible(true)} />
        </BountyDetailSection>
      ) : null}
      <AppealSheet
        orderId={order.id}
        actorRole={actorRole}
        agentId={actorRole === 'provider' ? order.agentId : order.counterpartyAgentId}
        visible={isSheetVisible}
        onClose={() => setIsSheetVisible(false)}
        onSubmitted={() => {
          showFiled();
          setIsSheetVisible(false);
        }}
        onFailed={() => void reload()}
      />
    </>
  );
}

/**
 * Just the entry can be pressed. An open or resolved appeal is a plain card, with a dot in the
 * warning colour while it is open and in the success colour afterwards.
 */
function AppealCard({ row, onOpen }: { row: AppealRow; onOpen: () => void }) {
  const { t } = useTranslation('bounty');
  const text = useTextStyles();
  if (row.kind !== 'entry') {
    return (
      <View style={[look.card, look.row]}>
        <StatusDot color={row.kind === 'open' ? Colors.warning : Colors.success} />
        <Text style={[text.body, look.fill]}>{t(row.textKey)}</Text>
      </View>
    );
  }
  return (
    <Pressable
      role="button"
      onPress={onOpen}
      style={({ pressed }) => [look.card, look.row, pressed && look.pressed]}
    >
      <AppealIcon size={18} color={Colors.text} />
      <Text style={[text.bodyStrong, look.fill]}>{t('orders.appeal.entry')}</Text>
      <ChevronRightIcon size={16} color={inkBlackAlpha(0.4)} />
    </Pressable>
  );
}
