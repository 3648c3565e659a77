/*
 * Shows a conversation's media in a grid of three columns below a row of filter pills. One view
 * model holds both the chosen type and the paged list, so pressing a pill changes the type and
 * with it the list that PagedListView is given. Pressing a cell hands the item's address to
 * openDeeplink.
 */
import { useRouter } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { useTranslation } from '@/i18n/i18n';
import { openDeeplink } from '@/navigation/links/openDeeplink';
import { ChoicePill } from '@/ui/buttons/ChoicePill';
import { PagedListView } from '@/ui/lists/PagedListView';
import { EmptyStateView } from '@/ui/states/EmptyStateView';
import { pageHorizontalPadding, quietInk, Spacing } from '@/ui/tokens';
import { look } from '../task/look';
import { ARCHIVE_END_THRESHOLD } from './archiveRules';
import { MediaCell } from './MediaCell';
import { MEDIA_TYPES, useConversationMediaViewModel } from './useConversationMediaViewModel';

/** The pictures, films and links of a conversation, under their filters. */
export function MediaArchiveView({ agentId, bottomInset }: { agentId: string | null; bottomInset: number }) {
  const { t } = useTranslation('chat');
  const router = useRouter();
  // Serves twice: PagedListView takes the whole object as its list, and the pills read type and
  // setType from it. An agentId of null is passed on as it is; the view model answers it by
  // setting the list's gate to 'wait'.
  const media = useConversationMediaViewModel(agentId);
  return (
    <>
      <View style={[look.wrap, styles.filters]}>
        {MEDIA_TYPES.map((type) => (
          <ChoicePill
            key={type}
            label={t(`chat.archive.filters.${type}`)}
            selected={type === media.type}
            onPress={() => media.setType(type)}
            labelStyle={type !== media.type && styles.unchosen}
          />
        ))}
      </View>
      <PagedListView
        testID="media-archive"
        list={media}
        numColumns={3}
        keyExtractor={({ id }) => id}
        renderItem={({ item }) => <MediaCell item={item} onPress={({ url }) => openDeeplink(url, router)} />}
        onEndReachedThreshold={ARCHIVE_END_THRESHOLD}
        ListEmptyComponent={<EmptyStateView title={t('chat.archive.placeholder.media')} />}
        contentContainerStyle={{ paddingBottom: bottomInset }}
      />
    </>
  );
}

/**
 * The unchosen colour goes to the pills whose type is not the current one; the chosen pill keeps
 * its own label colour.
 */
const styles = StyleSheet.create({
  filters: { paddingHorizontal: pageHorizontalPadding, paddingBottom: Spacing.md },
  unchosen: { color: quietInk },
});
