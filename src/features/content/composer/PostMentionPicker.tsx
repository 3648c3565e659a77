/*
 * Lets the writer search for people and tick those whom the post mentions. `useMentionPicker`
 * holds the query, the results and the ticks, which the search field and the rows read and change.
 * The caller learns of the ticks only through "Done"; "Cancel" and closing the modal report no
 * selection. A key for each visit lets the picker start again from the mentions that the caller
 * holds.
 */
import { useRef } from 'react';
import {
  FlatList,
  Pressable,
  StyleSheet,
  Text,
  TextInput,
  useWindowDimensions,
  View,
  type TextInputInstance,
} from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTimeout } from '@/core/commands/useTimeout';
import type { SearchPersonResult } from '@/core/records/contents';
import type { PostMention } from '@/core/stores/postDraftStore';
import { useTranslation } from '@/i18n/i18n';
import { useKeyboardAvoidance } from '@/ui/forms/useKeyboardAvoidance';
import { TickIcon } from '@/ui/icons/line';
import { Avatar } from '@/ui/people/Avatar';
import { ScreenModal } from '@/ui/sheets/ScreenModal';
import { Spinner } from '@/ui/states/Spinner';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { captionColor, Colors, inkBlackAlpha, noFocusFrame, Radius, Spacing } from '@/ui/tokens';
import { ComposerHeader, HeaderTextButton } from './ComposerHeader';
import { mentionKey } from './postDraft';
import { useMentionPicker } from './useMentionPicker';
import { useVisit } from './useVisit';

/** Until the picker's window takes input: Android opens no keyboard before, and so none for `autoFocus`. */
const WINDOW_OPENING_MS = 300;

interface PostMentionPickerProps {
  visible: boolean;
  /**
   * The mentions that the draft has already; they start out ticked.
   */
  selected: readonly PostMention[];
  onClose: () => void;
  /** Gets everybody who is ticked, in the order of ticking. */
  onConfirm: (mentions: readonly PostMention[]) => void;
}

export function PostMentionPicker({ visible, ...picker }: PostMentionPickerProps) {
  const { t } = useTranslation('post');
  // When the key changes, `Picker` is mounted afresh, and a query or ticks from a cancelled visit
  // are gone.
  const visit = useVisit(visible, picker.selected);
  return (
    <ScreenModal
      visible={visible}
      label={t('composer.mentionTitle')}
      animation="slide"
      onClose={picker.onClose}
    >
      <Picker key={visit} {...picker} />
    </ScreenModal>
  );
}

/**
 * "Done" calls `onConfirm` and not `onClose` as well, so the caller has to hide the picker itself.
 */
function Picker({ selected, onClose, onConfirm }: Omit<PostMentionPickerProps, 'visible'>) {
  const { t } = useTranslation('post');
  // "Done" is in the common texts, hence a second translator beside the one for posts.
  const { t: common } = useTranslation('common');
  const text = useTextStyles();
  const insets = useSafeAreaInsets();
  // The offset becomes the page's bottom padding, so that the list ends above the keyboard.
  const keyboard = useKeyboardAvoidance(useWindowDimensions().height);
  // Lives inside the keyed component, as its state has to go when the visit does.
  const picker = useMentionPicker(selected);
  const search = useRef<TextInputInstance>(null);
  // Stands in for `autoFocus`, which would come too early. The field may be gone by the time this
  // runs, hence the `?.`.
  useTimeout(() => search.current?.focus(), WINDOW_OPENING_MS);
  // Taps on rows are handled while the keyboard is open; by default the first would only close it.
  // Rows are keyed by type and id together, since a user and an agent could share an id. The empty
  // list shows a spinner as long as `notice` is null, and its text otherwise.
  return (
    <View style={[styles.page, { paddingTop: insets.top, paddingBottom: keyboard.offset }]}>
      <ComposerHeader title={t('composer.mentionTitle')} onCancel={onClose}>
        <HeaderTextButton
          label={common('buttons.done')}
          isPrimary
          onPress={() => onConfirm(picker.selection)}
        />
      </ComposerHeader>
      <TextInput
        ref={search}
        autoCorrect={false}
        aria-label={t('composer.mentionSearchPlaceholder')}
        placeholder={t('composer.mentionSearchPlaceholder')}
        placeholderTextColor={captionColor()}
        returnKeyType="search"
        value={picker.query}
        onChangeText={picker.setQuery}
        style={[text.body, styles.search]}
      />
      <FlatList
        data={picker.results}
        keyExtractor={mentionKey}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={{ paddingBottom: insets.bottom }}
        renderItem={({ item }) => (
          <PersonRow person={item} isSelected={picker.isSelected(item)} onPress={() => picker.toggle(item)} />
        )}
        ListEmptyComponent={
          picker.notice === null ? (
            <Spinner color={Colors.brand} style={styles.notice} />
          ) : (
            <Text style={[text.bodyQuiet, styles.notice, styles.centered]}>{picker.notice}</Text>
          )
        }
      />
    </View>
  );
}

/**
 * The row keeps no tick of its own: `isSelected` comes from the picker, and a press asks the
 * picker to toggle it.
 */
interface PersonRowProps {
  person: SearchPersonResult;
  isSelected: boolean;
  onPress: () => void;
}

/**
 * A checkbox rather than an option, as several people can be ticked. The second line tells an
 * agent from a user, which the name alone might not.
 */
function PersonRow({ person: { name, avatarUrl, entityType }, isSelected, onPress }: PersonRowProps) {
  const { t } = useTranslation('post');
  const text = useTextStyles();
  return (
    <Pressable
      role="checkbox"
      aria-checked={isSelected}
      onPress={onPress}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <Avatar url={avatarUrl} name={name} size={40} tone="night" />
      <View style={styles.words}>
        <Text numberOfLines={1} style={text.bodyStrong}>
          {name}
        </Text>
        <Text style={text.captionQuiet}>
          {t(entityType === 'agent' ? 'composer.mentionAgent' : 'composer.mentionUser')}
        </Text>
      </View>
      <View style={[styles.circle, isSelected && styles.ticked]}>
        {isSelected ? <TickIcon size={14} strokeWidth={3} color="#FFFFFF" /> : null}
      </View>
    </Pressable>
  );
}

/**
 * The circle has the same size and border width with and without a tick, so ticking moves nothing
 * in the row. Its radius is half its width, which makes it round.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.background },
  search: {
    minHeight: 40,
    marginHorizontal: Spacing.lg,
    marginBottom: Spacing.sm,
    paddingVertical: 0,
    paddingHorizontal: Spacing.lg,
    borderRadius: Radius.pill,
    backgroundColor: inkBlackAlpha(0.06),
    ...noFocusFrame,
  },
  notice: { marginTop: 48, marginHorizontal: Spacing.xxl },
  centered: { textAlign: 'center' },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.md,
    paddingVertical: 10,
    paddingHorizontal: Spacing.lg,
  },
  pressed: { opacity: 0.6 },
  words: { flex: 1 },
  circle: {
    width: 22,
    height: 22,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 11,
    borderWidth: 1.5,
    borderColor: inkBlackAlpha(0.25),
  },
  ticked: { borderColor: Colors.brand, backgroundColor: Colors.brand },
});
