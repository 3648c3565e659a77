import { useRouter } from 'expo-router';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { isHttpUrl } from '@/core/format/httpUrl';
import type { AgentDesktopItem } from '@/core/records/home';
import { useAgentDesktopHomeStore } from '@/core/stores/agents/agentDesktopHomeStore';
import { useTranslation } from '@/i18n/i18n';
import { goBackOrReplace } from '@/navigation/links/openDeeplink';
import { useRouteParams } from '@/navigation/routeParams';
import { PillButton } from '@/ui/buttons/PillButton';
import { ToolbarPage } from '@/ui/headers/ToolbarPage';
import { wordmarkTitle } from '@/ui/headers/wordmarkTitle';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Colors, pageHorizontalPadding, Spacing } from '@/ui/tokens';
import { IconFace } from './desktop/icons/IconFace';
import { FRAME_FILL } from './desktop/icons/iconLook';

/** What an agent's desktop says about one of its apps. */
export function AgentAppDetailScreen() {
  const { t } = useTranslation('common');
  const text = useTextStyles();
  const { appId = '', agentId } = useRouteParams();
  const item = useAgentDesktopHomeStore((store) => store.findItem(agentId, appId));
  return (
    <ToolbarPage>
      {item ? (
        <AboutApp item={item} />
      ) : (
        <View style={styles.missing}>
          <Text style={text.bodyQuiet}>{t('agentApp.notFound')}</Text>
        </View>
      )}
    </ToolbarPage>
  );
}

function AboutApp({ item: { icon, label, intro } }: { item: AgentDesktopItem }) {
  const { t } = useTranslation('common');
  const text = useTextStyles();
  const router = useRouter();
  const { bottom } = useSafeAreaInsets();
  return (
    <ScrollView contentContainerStyle={[styles.page, { paddingBottom: bottom + Spacing.xxxl }]}>
      <View style={styles.app}>
        <IconFace
          icon={icon}
          size={96}
          radius={24}
          glyphSize={52}
          fill={isHttpUrl(icon) ? undefined : FRAME_FILL}
        />
        <View style={styles.facts}>
          <Text role="heading" allowFontScaling={false} style={wordmarkTitle}>
            {label.trim()}
          </Text>
          <Text numberOfLines={1} style={text.captionQuiet}>
            {t('agentApp.developer')}
          </Text>
          {/* The app lies right under this page. */}
          <PillButton
            isSmall
            label={t('agentApp.open')}
            onPress={() => goBackOrReplace(router)}
            style={styles.open}
          />
        </View>
      </View>
      <Text role="heading" style={text.title}>
        {t('agentApp.introTitle')}
      </Text>
      <Text style={text.body}>{intro?.trim()}</Text>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  missing: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: pageHorizontalPadding },
  page: { gap: Spacing.sm, paddingTop: Spacing.md, paddingHorizontal: pageHorizontalPadding },
  app: {
    flexDirection: 'row',
    gap: Spacing.lg,
    marginBottom: Spacing.md,
    paddingBottom: Spacing.xl,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: Colors.divider,
  },
  facts: { flex: 1 },
  open: { minWidth: 76, alignSelf: 'flex-start', marginTop: Spacing.md },
});
