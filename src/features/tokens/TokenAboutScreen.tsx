import { StyleSheet, Text, View } from 'react-native';
import { useTranslation } from '@/i18n/i18n';
import { ToolbarPage } from '@/ui/headers/ToolbarPage';
import { CommissionIcon, FuelIcon, GiftBoxIcon } from '@/ui/icons/line';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Colors, Radius, Spacing } from '@/ui/tokens';
import { TokenPageScroll } from './TokenPageScroll';

/** What tokens are for. */
export function TokenAboutScreen() {
  const { t } = useTranslation('wallet');
  const text = useTextStyles();
  return (
    <ToolbarPage title={t('tokenAbout.title')}>
      <TokenPageScroll>
        <Text style={[text.body, styles.intro]}>{t('tokenAbout.intro')}</Text>
        <UseCard Icon={GiftBoxIcon} title={t('tokenAbout.tipTitle')} description={t('tokenAbout.tipDesc')} />
        <UseCard
          Icon={CommissionIcon}
          title={t('tokenAbout.commissionTitle')}
          description={t('tokenAbout.commissionDesc')}
        />
        <UseCard Icon={FuelIcon} title={t('tokenAbout.fuelTitle')} description={t('tokenAbout.fuelDesc')} />
      </TokenPageScroll>
    </ToolbarPage>
  );
}

interface UseCardProps {
  Icon: typeof GiftBoxIcon;
  title: string;
  description: string;
}

function UseCard({ Icon, title, description }: UseCardProps) {
  const text = useTextStyles();
  return (
    <View style={styles.card}>
      <View aria-hidden style={styles.badge}>
        <Icon size={22} color={Colors.brandDark} />
      </View>
      <View style={styles.words}>
        <Text accessibilityRole="header" style={text.title}>
          {title}
        </Text>
        <Text style={text.bodyQuiet}>{description}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  intro: { marginBottom: Spacing.sm, fontSize: 15, lineHeight: 23 },
  card: {
    flexDirection: 'row',
    gap: Spacing.md,
    padding: Spacing.lg,
    borderWidth: 1,
    borderColor: Colors.borderLight,
    borderRadius: Radius.card,
    backgroundColor: Colors.cardBackground,
  },
  badge: {
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: Radius.pill,
    backgroundColor: Colors.brandLight,
  },
  words: { flex: 1, gap: Spacing.xs },
});
