import { Pressable, StyleSheet, View } from 'react-native';
import { useTranslation } from '@/i18n/i18n';
import { PageHeaderTabs } from '@/ui/headers/PageHeaderTabs';
import { PlusIcon } from '@/ui/icons/line';
import { RemoteImage } from '@/ui/surfaces/RemoteImage';
import { Colors, inkBlackAlpha, pageHorizontalPadding } from '@/ui/tokens';
import { look } from '../task/look';
import type { MarketplaceSegment } from './useBountyMarketplaceTasksViewModel';

const SEGMENTS: readonly MarketplaceSegment[] = ['service', 'bounty'];

interface BountyMarketplaceHeaderProps {
  activeTab: MarketplaceSegment;
  avatarUrl: string | null;
  onTabChange: (segment: MarketplaceSegment) => void;
  onCreatePress: () => void;
  onAvatarPress: () => void;
}

export function BountyMarketplaceHeader(props: BountyMarketplaceHeaderProps) {
  const { activeTab, avatarUrl, onTabChange, onCreatePress, onAvatarPress } = props;
  const { t } = useTranslation('bounty');
  const segments = SEGMENTS.map((key) => ({
    key,
    label: t(`marketplace.tabs.${key}`),
    isActive: key === activeTab,
    onPress: () => onTabChange(key),
  }));
  return (
    <View testID="bounty-header" style={[look.row, styles.header]}>
      <View style={styles.slot}>
        {activeTab === 'bounty' ? (
          <Pressable
            role="button"
            aria-label={t('marketplace.post')}
            hitSlop={12}
            onPress={onCreatePress}
            style={({ pressed }) => pressed && look.pressed}
          >
            <PlusIcon size={24} color={Colors.text} />
          </Pressable>
        ) : null}
      </View>
      <View style={styles.center}>
        <PageHeaderTabs segments={segments} />
      </View>
      <View style={[styles.slot, styles.end]}>
        <Pressable
          role="button"
          aria-label={t('marketplace.openMine')}
          hitSlop={10}
          onPress={onAvatarPress}
          style={({ pressed }) => [styles.avatar, pressed && look.pressed]}
        >
          {avatarUrl ? <RemoteImage url={avatarUrl} cachePolicy="disk" style={look.fill} /> : null}
        </Pressable>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  header: { height: 52, paddingHorizontal: pageHorizontalPadding },
  slot: { width: 32 },
  end: { alignItems: 'flex-end' },
  center: { flex: 1, alignItems: 'center' },
  avatar: {
    width: 28,
    height: 28,
    borderRadius: 14,
    overflow: 'hidden',
    backgroundColor: inkBlackAlpha(0.12),
  },
});
