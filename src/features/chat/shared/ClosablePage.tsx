import { useRouter } from 'expo-router';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTranslation } from '@/i18n/i18n';
import { goBackOrReplace } from '@/navigation/links/openDeeplink';
import { CloseButton } from '@/ui/buttons/CloseButton';
import { Colors, InkBlack, pageHorizontalPadding, Spacing } from '@/ui/tokens';

interface ClosablePageProps {
  color?: string;
  closeTestID?: string;
  children: ReactNode;
}

/** Shown in place of a chat until its agent has loaded, with a close button. */
export function ClosablePage({ color = Colors.background, closeTestID, children }: ClosablePageProps) {
  const { t } = useTranslation('common');
  const router = useRouter();
  const insets = useSafeAreaInsets();
  return (
    <View style={[styles.page, { backgroundColor: color }]}>
      {children}
      <CloseButton
        accessibilityLabel={t('buttons.close')}
        testID={closeTestID}
        onPress={() => goBackOrReplace(router)}
        color={InkBlack}
        reach={8}
        style={[
          styles.close,
          { top: insets.top + Spacing.md, left: Math.max(insets.left, pageHorizontalPadding) },
        ]}
      />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 }, close: { position: 'absolute' } });
