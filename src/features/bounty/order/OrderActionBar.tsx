import type { BountyOrder } from '@/core/records/bounty';
import { useTranslation } from '@/i18n/i18n';
import { PillButton } from '@/ui/buttons/PillButton';
import { BackToChatIcon, HourglassIcon, LifeBuoyIcon, PurchaseAgainIcon } from '@/ui/icons/line';
import { BottomBar } from '../task/BottomBar';
import { look } from '../task/look';
import { bottomActionOf } from './orderRules';
import type { OrderDetail } from './useBountyOrderDetailViewModel';

const ICON_SIZE = 16;
const doNothing = () => undefined;

export function OrderActionBar({ order, detail }: { order: BountyOrder; detail: OrderDetail }) {
  const { t } = useTranslation('bounty');
  const action = bottomActionOf(order);
  const { Icon, isEnabled, onPress } = {
    backToChat: { Icon: BackToChatIcon, isEnabled: detail.canContinueChat, onPress: detail.continueChat },
    appealProcessing: { Icon: HourglassIcon, isEnabled: false, onPress: doNothing },
    purchaseAgain: {
      Icon: PurchaseAgainIcon,
      isEnabled: detail.canPurchaseAgain,
      onPress: detail.purchaseAgain,
    },
  }[action];
  return (
    <BottomBar>
      <PillButton
        disabled
        tone="light"
        label={t('orders.help')}
        icon={(color) => <LifeBuoyIcon size={ICON_SIZE} color={color} />}
        onPress={doNothing}
      />
      <PillButton
        label={t(`orders.${action}`)}
        icon={(color) => <Icon size={ICON_SIZE} color={color} />}
        disabled={!isEnabled}
        onPress={onPress}
        style={look.fill}
      />
    </BottomBar>
  );
}
