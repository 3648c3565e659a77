import { useTranslation } from '@/i18n/i18n';

/** Placeholder for the name in the translated sentence, which is then split around it. */
const NAME = '__KESTOVA_PROFILE_NAME__';

export interface LivesWithSentence {
  before: string;
  name: string;
  after: string;
}

/** The sentence that says whom someone lives with, in three parts; null without an id or a name. */
export function useLivesWithSentence(profileId: string, name: string): LivesWithSentence | null {
  const { t } = useTranslation('common');
  if (!profileId.trim() || !name.trim()) return null;
  const [before = '', ...after] = t('profile.livesWith', { name: NAME }).split(NAME);
  return { before, name: name.trim(), after: after.join(NAME) };
}
