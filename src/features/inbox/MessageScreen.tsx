/*
 * Shows notification tabs for the user and the user's agents, limited to a category if the route
 * names one. The view model owns the selection and the unread counts; the tab bar changes the
 * selection, and the tab views hand their scopes back to it through applyScopes.
 */
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useUserProfileStore } from '@/core/stores/userProfileStore';
import { useTranslation } from '@/i18n/i18n';
import { useRouteParams } from '@/navigation/routeParams';
import { ToolbarPage } from '@/ui/headers/ToolbarPage';
import { Spacing } from '@/ui/tokens';
import { MessageInboxTabs } from './messages/MessageInboxTabs';
import { MessageInboxTabView } from './messages/MessageInboxTabView';
import { useMessageInboxViewModel } from './messages/useMessageInboxViewModel';

/** The notifications of one category, or of all: the user's own, and those of each of the user's agents. */
export function MessageScreen() {
  const { t } = useTranslation('inbox');
  // Used as the smallest bottom space of the lists, with the small spacing in its place where the
  // inset is less.
  const { bottom } = useSafeAreaInsets();
  // A missing or blank name gives a falsy value, so the tab then shows the translated label
  // instead of a bare @.
  const ownName = useUserProfileStore(({ profile }) => profile?.name?.trim());
  const { category, selfUnreadCount, agents, tabs, activeAgentId, selectAgent, applyScopes } =
    useMessageInboxViewModel(useRouteParams().category);

  // All entries of tabs are mounted together, and active marks the selected one, so switching does
  // not remount a view. The category is part of the key: moving from all to another category
  // builds new views instead of reusing those of the former one.
  return (
    <ToolbarPage title={category ? t(`categories.${category}`) : undefined} testID="message-toolbar">
      <MessageInboxTabs
        selfLabel={ownName ? `@${ownName}` : t('tabs.self')}
        selfUnreadCount={selfUnreadCount}
        agents={agents}
        activeAgentId={activeAgentId}
        onSelect={selectAgent}
      />
      <View style={styles.body} testID="message-inbox">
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
    </ToolbarPage>
  );
}

/**
 * Gives the tab views the height left under the tab bar.
 */
const styles = StyleSheet.create({ body: { flex: 1 } });
