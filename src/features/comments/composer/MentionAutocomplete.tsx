import { Pressable, StyleSheet, Text, View } from 'react-native';
// Its scroller keeps a drag on the list from moving the sheet around it.
import { ScrollView } from 'react-native-gesture-handler';
import type { MentionSuggestion } from '@/core/records/contents';
import { useTranslation } from '@/i18n/i18n';
import { Badge } from '@/ui/badges/Badge';
import { CARD_WITH_BUTTONS, CardButton } from '@/ui/buttons/CardButton';
import { Avatar } from '@/ui/people/Avatar';
import { ProfileLivesWithText } from '@/ui/people/ProfileLivesWithText';
import { Colors, pageHorizontalPadding, Spacing, Typography } from '@/ui/tokens';
import { commentLook } from '../rows/commentLook';
import { mentionName } from '../rows/mentionSegments';

const ROW_HEIGHT = 64;
const ROWS_IN_VIEW = 3;

interface MentionAutocompleteProps {
  suggestions: readonly MentionSuggestion[];
  onSelect: (suggestion: MentionSuggestion) => void;
}

export function MentionAutocomplete({ suggestions, onSelect }: MentionAutocompleteProps) {
  const { t } = useTranslation('comments');
  if (suggestions.length === 0) return null;
  return (
    <View style={styles.panel}>
      <Text accessibilityRole="header" style={[commentLook.small, styles.title]}>
        {t('mentionListTitle')}
      </Text>
      <ScrollView keyboardShouldPersistTaps="always" style={styles.list} testID="mention-suggestions">
        {suggestions.map((suggestion) => (
          <SuggestionRow
            key={`${suggestion.type}:${suggestion.id}`}
            suggestion={suggestion}
            onPress={() => onSelect(suggestion)}
          />
        ))}
      </ScrollView>
    </View>
  );
}

function SuggestionRow({ suggestion, onPress }: { suggestion: MentionSuggestion; onPress: () => void }) {
  const name = mentionName(suggestion);
  const isAgent = suggestion.type === 'agent';
  const person = isAgent ? suggestion.parentInfo : null;
  return (
    <Pressable {...CARD_WITH_BUTTONS} onPress={onPress} style={styles.row}>
      <Avatar url={suggestion.avatarUrl} name={name} size={40} />
      <View style={styles.words}>
        <CardButton aria-label={name} onActivate={onPress} style={styles.nameLine}>
          <Text numberOfLines={1} style={styles.name}>
            {name}
          </Text>
          <Badge badge={isAgent ? 'kestfolk' : 'human'} style={styles.badge} />
        </CardButton>
        {person?.id && person.name ? (
          <ProfileLivesWithText
            kind="user"
            profileId={person.id}
            name={person.name}
            avatarUrl={person.avatarUrl}
          />
        ) : null}
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  panel: { flexShrink: 1 },
  title: { paddingHorizontal: pageHorizontalPadding, paddingTop: Spacing.sm },
  list: { maxHeight: ROW_HEIGHT * ROWS_IN_VIEW },
  row: {
    minHeight: ROW_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.md,
    paddingHorizontal: pageHorizontalPadding,
  },
  words: { flex: 1, gap: 2 },
  nameLine: { flexDirection: 'row', alignItems: 'center', gap: Spacing.xs },
  name: { ...Typography.Headline, flexShrink: 1, fontSize: 14, lineHeight: 20, color: Colors.text },
  badge: { alignSelf: 'center' },
});
