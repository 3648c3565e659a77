import { useEffect, useState } from 'react';
import type { CommentTarget } from '@/core/api/commentPage';
import { getMentionSuggestions } from '@/core/api/social';
import type { MentionSuggestion } from '@/core/records/contents';

const TYPING_PAUSE_MS = 200;
const LIMIT = 8;
const NOBODY: readonly MentionSuggestion[] = [];

/** Whom the user may mean by what follows "@"; null while no mention is being typed. The last list stays until the next. */
export function useMentionSuggestions(token: string | null, { kind, id }: CommentTarget) {
  const [suggestions, setSuggestions] = useState(NOBODY);
  if (token === null && suggestions !== NOBODY) setSuggestions(NOBODY);

  useEffect(() => {
    if (token === null) return undefined;
    let isLatest = true;
    const timer = setTimeout(async () => {
      const request = getMentionSuggestions({ q: token, limit: LIMIT, targetType: kind, targetId: id });
      const found = await request.catch(() => NOBODY);
      if (isLatest) setSuggestions(found);
    }, TYPING_PAUSE_MS);
    return () => {
      isLatest = false;
      clearTimeout(timer);
    };
  }, [token, kind, id]);

  return suggestions;
}
