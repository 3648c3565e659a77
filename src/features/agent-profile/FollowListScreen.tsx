/*
 * Puts a follow list on a page of its own. The route's parameters say whose list it is, which
 * relation it shows and what number goes into the title.
 */
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useFormats } from '@/core/format/useFormats';
import { useTranslation } from '@/i18n/i18n';
import { useRouteParams } from '@/navigation/routeParams';
import { ToolbarPage } from '@/ui/headers/ToolbarPage';
import { NotFoundView } from '@/ui/states/NotFoundView';
import { Spacing } from '@/ui/tokens';
import { readFollowListParams } from './follows/followListRules';
import { FollowList } from './shared/FollowList';

export function FollowListScreen() {
  const { t } = useTranslation('common');
  const { bottom } = useSafeAreaInsets();
  const { formatCompactNumber } = useFormats();
  // The count is for the title alone and is kept from the list's props. Null leaves the title
  // bare, while 0 is still added to it.
  const { count, ...target } = readFollowListParams(useRouteParams());
  const title = t(`profile.${target.relation}`);
  return (
    <ToolbarPage title={count === null ? title : `${title} ${formatCompactNumber(count)}`}>
      {target.ownerId ? (
        <FollowList {...target} bottomInset={Math.max(bottom, Spacing.xl)} />
      ) : (
        <NotFoundView message={t('states.error')} />
      )}
    </ToolbarPage>
  );
}
