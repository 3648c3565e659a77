/*
 * Holds the search text and the chosen mentions of a post, and looks people up once typing pauses.
 * The text exists in two forms, as typed now and as last searched, and the notice compares them so
 * that it never speaks about an older search.
 */
import { useState } from 'react';
import { searchPeople } from '@/core/api/content';
import { successOr } from '@/core/api/loadState';
import { failureText } from '@/core/api/request/errors';
import { useDebounced } from '@/core/lists/useDebounced';
import { useLoad } from '@/core/lists/useLoad';
import type { SearchPersonResult } from '@/core/records/contents';
import type { PostMention } from '@/core/stores/postDraftStore';
import { useTranslation } from '@/i18n/i18n';
import { mentionKey } from './postDraft';

const TYPING_PAUSE_MS = 300;

export function useMentionPicker(selectedAtFirst: readonly PostMention[]) {
  const { t } = useTranslation('post');
  const { t: common } = useTranslation('common');
  // Read at the first render; a later change of the argument doesn't reach the selection.
  const [selection, setSelection] = useState(selectedAtFirst);
  const [query, setQuery] = useState('');
  const typed = query.trim();
  const searched = useDebounced(query, TYPING_PAUSE_MS).trim();
  const { result, isStale } = useLoad({
    key: 'people',
    choice: searched,
    // Without words there is no request, just an empty result.
    load: async () => (searched ? searchPeople(searched) : []),
  });

  /** What stands in place of results; null while they are on their way. */
  function noticeWithoutResults(): string | null {
    // Asks for the typed text, not the searched one, so the hint is back as soon as the field is
    // cleared.
    if (!typed) return t('composer.mentionHint');
    // With "ann" typed and "an" searched, "nobody found" would be about the wrong words.
    if (typed !== searched || isStale || result.kind === 'loading') return null;
    return result.kind === 'error'
      ? failureText(result.error, common('states.error'))
      : t('composer.mentionEmpty');
  }

  // Compared by key, since a search result is a different object from the mention held.
  const isSelected = (person: SearchPersonResult) =>
    selection.some((held) => mentionKey(held) === mentionKey(person));

  return {
    query,
    setQuery,
    results: successOr(result, []),
    notice: noticeWithoutResults(),
    selection,
    isSelected,
    // Removes a selected person, or appends a new one at the end with just the fields of a
    // mention. A missing picture becomes null.
    toggle(person: SearchPersonResult) {
      const { id, entityType, name, avatarUrl = null } = person;
      const others = selection.filter((held) => mentionKey(held) !== mentionKey(person));
      setSelection(isSelected(person) ? others : [...others, { id, entityType, name, avatarUrl }]);
    },
  };
}
