import { StyleSheet, TextInput, View } from 'react-native';
import { useTranslation } from '@/i18n/i18n';
import { BackButton } from '@/ui/buttons/BackButton';
import { CloseButton } from '@/ui/buttons/CloseButton';
import { SearchIcon } from '@/ui/icons/line';
import { useTextFace } from '@/ui/text/useTextFace';
import {
  captionColor,
  Colors,
  inkBlackAlpha,
  noFocusFrame,
  pageHorizontalPadding,
  Radius,
  Spacing,
} from '@/ui/tokens';

interface SearchBarProps {
  query: string;
  onChange: (query: string) => void;
  onSubmit: () => void;
  onBack: () => void;
}

export function SearchBar({ query, onChange, onSubmit, onBack }: SearchBarProps) {
  const { t } = useTranslation('discover');
  const face = useTextFace();
  return (
    <View style={styles.row}>
      <BackButton accessibilityLabel={t('searchScreen.back')} testID="search-back" onPress={onBack} />
      <View style={styles.field}>
        <SearchIcon size={18} color={captionColor()} />
        <TextInput
          autoFocus
          autoCapitalize="none"
          autoCorrect={false}
          returnKeyType="search"
          testID="search-input"
          aria-label={t('searchScreen.placeholder')}
          placeholder={t('searchScreen.placeholder')}
          placeholderTextColor={captionColor()}
          value={query}
          onChangeText={onChange}
          onSubmitEditing={onSubmit}
          style={[styles.input, face('400')]}
        />
        {query ? (
          <CloseButton
            size={18}
            color={inkBlackAlpha(0.3)}
            accessibilityLabel={t('searchScreen.clear')}
            testID="search-clear"
            onPress={() => onChange('')}
          />
        ) : null}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.md,
    paddingVertical: Spacing.sm,
    paddingHorizontal: pageHorizontalPadding,
  },
  field: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.sm,
    paddingHorizontal: Spacing.md,
    borderRadius: Radius.pill,
    backgroundColor: inkBlackAlpha(0.06),
  },
  input: {
    flex: 1,
    minWidth: 0,
    minHeight: 40,
    padding: 0,
    fontSize: 14,
    color: Colors.text,
    ...noFocusFrame,
  },
});
