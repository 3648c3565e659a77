import { useRouter } from 'expo-router';
import { getAppMetadataHeaders } from '@/core/api/request/headers';
import { SUPPORT_EMAIL } from '@/core/api/request/services';
import { useAuthIdentity } from '@/core/session/identity';
import { useUserProfileStore } from '@/core/stores/userProfileStore';
import { useTranslation } from '@/i18n/i18n';
import { openDeeplink } from '@/navigation/links/openDeeplink';
import { buildSupportMailto, managedAgentIds } from './supportMail';

/** Opens a mail to support that says which app and which user it comes from. */
export function useSupportMail(): () => Promise<void> {
  const router = useRouter();
  const { t } = useTranslation('me');
  const { identity } = useAuthIdentity();
  const profile = useUserProfileStore((state) => state.profile);

  return async () => {
    const mail = buildSupportMailto({
      email: SUPPORT_EMAIL,
      subject: t('settings.supportEmailSubject'),
      metadata: await getAppMetadataHeaders(),
      userId: profile?.id ?? identity,
      userName: profile?.name,
      balance: profile?.balance,
      agentId: managedAgentIds(profile),
    });
    openDeeplink(mail, router);
  };
}
