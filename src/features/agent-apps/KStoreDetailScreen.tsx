/*
 * Shows one store listing with its details and a bar for the wish button. The route gives the
 * listing's id and the origin, that is the agent and wishlist parameters the visitor came with.
 * Both go to the view model, which decides the bar's mode and handles the press.
 */
import { Text } from 'react-native';
import { useRouteParams } from '@/navigation/routeParams';
import { useLeaveScreen } from '@/navigation/useLeaveScreen';
import { ToolbarPage } from '@/ui/headers/ToolbarPage';
import { wordmarkTitle } from '@/ui/headers/wordmarkTitle';
import { LoadStateView } from '@/ui/states/LoadStateView';
import type { ListingOrigin } from './kstore/kstoreRules';
import { KStoreToolbarRight } from './kstore/listing/KStoreToolbarRight';
import { ListingActionBar } from './kstore/listing/ListingActionBar';
import { ListingDetails } from './kstore/listing/ListingDetails';
import { useKStoreDetailViewModel } from './kstore/listing/useKStoreDetailViewModel';

export function KStoreDetailScreen() {
  const { id = '', agentId, wishlistItemId, wishlistAction } = useRouteParams();
  return (
    <ToolbarPage center={<KStoreTitle />} right={<KStoreToolbarRight />}>
      <Listing key={id} id={id} origin={{ agentId, wishlistItemId, wishlistAction }} />
    </ToolbarPage>
  );
}

/**
 * Takes no part in font scaling, so the wordmark keeps its size in the toolbar.
 */
const KStoreTitle = () => (
  <Text role="heading" allowFontScaling={false} style={wordmarkTitle}>
    kStore
  </Text>
);

/**
 * Keyed by id in the screen above: when the route changes to another listing, this is mounted
 * anew, and no state of the former one carries over.
 */
function Listing({ id, origin }: { id: string; origin: ListingOrigin }) {
  const leave = useLeaveScreen();
  const { result, retry, wishMode, wishlistPending, pressWish, toast } = useKStoreDetailViewModel(
    id,
    origin,
    leave,
  );
  // The toast stands beside LoadStateView, not inside it, so it can be seen whatever the load
  // state. The bar appears only with a loaded listing, as pressWish needs one.
  return (
    <>
      <LoadStateView result={result} onRetry={retry}>
        {({ data: listing }) => (
          <>
            <ListingDetails listing={listing} />
            <ListingActionBar
              mode={wishMode}
              isPending={wishlistPending}
              onPressWish={() => pressWish(listing)}
            />
          </>
        )}
      </LoadStateView>
      {toast}
    </>
  );
}
