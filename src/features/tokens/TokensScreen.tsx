import { useRouter } from 'expo-router';
import { Pressable, Text } from 'react-native';
import { useTranslation } from '@/i18n/i18n';
import { APP_ROUTES } from '@/navigation/routes';
import { ToolbarPage } from '@/ui/headers/ToolbarPage';
import { NotebookIcon } from '@/ui/icons/line';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Colors } from '@/ui/tokens';
import { UserWalletView } from './shared/UserWalletView';
import { useUserWallet } from './shared/useUserWallet';
import { TokenPageScroll } from './TokenPageScroll';

/** The user's token home. */
export function TokensScreen() {
  const { t } = useTranslation('wallet');
  const router = useRouter();
  const text = useTextStyles();
  const wallet = useUserWallet('tokens_hub');
  return (
    <ToolbarPage
      title={t('tokens.title')}
      right={
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={t('tokenAbout.title')}
          hitSlop={10}
          onPress={() => router.navigate(APP_ROUTES.tokenAbout)}
        >
          <NotebookIcon size={22} color={Colors.text} />
        </Pressable>
      }
    >
      <TokenPageScroll>
        <Text accessibilityRole="header" style={text.title}>
          {t('tokens.sections.myToken')}
        </Text>
        <UserWalletView {...wallet} />
      </TokenPageScroll>
    </ToolbarPage>
  );
}
