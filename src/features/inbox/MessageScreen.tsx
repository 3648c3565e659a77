import { useRouter } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useUserProfileStore } from '@/core/stores/userProfileStore';
import { useTranslation } from '@/i18n/i18n';
import { goBackOrReplace } from '@/navigation/openDeeplink';
import { useRouteParams } from '@/navigation/routeParams';
import { Toolbar } from '@/ui/headers/Toolbar';
import { Colors, Spacing } from '@/ui/tokens';
import { MessageInboxTabs } from './messages/MessageInboxTabs';
import { MessageInboxTabView } from './messages/MessageInboxTabView';
import { useMessageInboxViewModel } from './messages/useMessageInboxViewModel';

/** The notifications of one category, or of all: the user's own, and those of each of the user's agents. */
export function MessageScreen() {
  const { t } = useTranslation('inbox');
  const router = useRouter();
  const { top, bottom } = useSafeAreaInsets();
  const ownName = useUserProfileStore(({ profile }) => profile?.name?.trim());
  const { category, selfUnreadCount, agents, tabs, activeAgentId, selectAgent, applyScopes } =
    useMessageInboxViewModel(useRouteParams().category);

  return (
    <View style={[styles.screen, { paddingTop: top }]} testID="message-inbox">
      <Toolbar
        title={category ? t(`categories.${category}`) : undefined}
        onBack={() => goBackOrReplace(router)}
        testID="message-toolbar"
      />
      <MessageInboxTabs
        selfLabel={ownName ? `@${ownName}` : t('tabs.self')}
        selfUnreadCount={selfUnreadCount}
        agents={agents}
        activeAgentId={activeAgentId}
        onSelect={selectAgent}
      />
      <View style={styles.body}>
        {tabs.map(({ key, agentId }) => (
          <MessageInboxTabView
            key={`${category ?? 'all'}:${key}`}
            active={agentId === activeAgentId}
            agentId={agentId}
            category={category}
            bottomContentInset={Math.max(bottom, Spacing.sm) + Spacing.xl}
            onScopesUpdate={applyScopes}
          />
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.background },
  body: { flex: 1 },
});
