/*
 * Renders one centred sentence, put together from translated pieces, with links to the terms of
 * use and the privacy policy inside it. Pressing a link opens its page in the app's own web view
 * route.
 */
import { useRouter } from 'expo-router';
import { StyleSheet, Text } from 'react-native';
import { buildPrivacyPolicyUrl, buildTermsOfUseUrl } from '@/core/api/request/services';
import { useTranslation } from '@/i18n/i18n';
import { buildWebViewPath } from '@/navigation/paths';
import { TextLink } from '@/platform/text/TextLink';
import { useTextFace } from '@/ui/text/useTextFace';
import { Colors, quietInk, Typography } from '@/ui/tokens';

/** What everybody agrees to who signs in, with the pages to read it on. */
export function AgreementText() {
  // Prefix, between and suffix are separate keys, so each language can place its words around the
  // two links.
  const { t } = useTranslation('me');
  const face = useTextFace();
  return (
    <Text style={[styles.text, face('400')]}>
      {t('authAgreement.prefix')}
      <PageLink label={t('settings.termsOfUse')} url={buildTermsOfUseUrl()} />
      {t('authAgreement.between')}
      <PageLink label={t('settings.privacyPolicies')} url={buildPrivacyPolicyUrl()} />
      {t('authAgreement.suffix')}
    </Text>
  );
}

/**
 * The label serves twice: as the words to press and as the second argument of the web view path.
 */
function PageLink({ label, url }: { label: string; url: string }) {
  const router = useRouter();
  return (
    <TextLink style={styles.link} onPress={() => router.navigate(buildWebViewPath(url, label))}>
      {label}
    </TextLink>
  );
}

const styles = StyleSheet.create({
  text: { ...Typography.Caption, color: quietInk, textAlign: 'center' },
  link: { color: Colors.text, textDecorationLine: 'underline' },
});
