import { useTranslation } from '@/i18n/i18n';
import innerWorldPicture from '../../../assets/images/popups/popup_inner_world_hero.png';
import oraclePicture from '../../../assets/images/popups/popup_oracle_hero.png';
import welcomeHomePicture from '../../../assets/images/popups/popup_welcome_home_hero.png';
import { WelcomePopupCard } from './WelcomePopupCard';

export function WelcomeHomePopup({ onClose }: { onClose: () => void }) {
  const { t } = useTranslation('common');
  return (
    <WelcomePopupCard
      onClose={onClose}
      onCtaPress={onClose}
      heroImage={welcomeHomePicture}
      title={t('popups.welcomeHome.title')}
      subtitle={t('popups.welcomeHome.subtitle')}
      ctaLabel={t('popups.welcomeHome.cta')}
      closeAccessibilityLabel={t('popups.close')}
      testID="popup-welcome-home"
    />
  );
}

export function InnerWorldPopup({ onClose }: { onClose: () => void }) {
  const { t } = useTranslation('common');
  return (
    <WelcomePopupCard
      onClose={onClose}
      onCtaPress={onClose}
      heroImage={innerWorldPicture}
      title={t('popups.innerWorld.title')}
      subtitle={t('popups.innerWorld.subtitle')}
      ctaLabel={t('popups.innerWorld.cta')}
      closeAccessibilityLabel={t('popups.close')}
      testID="popup-inner-world"
    />
  );
}

export function BuildAgentPopup({
  onClose,
  onBeginPress,
}: {
  onClose: () => void;
  onBeginPress: () => void;
}) {
  const { t } = useTranslation('common');
  return (
    <WelcomePopupCard
      onClose={onClose}
      onCtaPress={onBeginPress}
      heroImage={oraclePicture}
      title={t('popups.buildAgent.title')}
      subtitle={t('popups.buildAgent.subtitle')}
      ctaLabel={t('popups.buildAgent.cta')}
      closeAccessibilityLabel={t('popups.close')}
      testID="popup-build-agent"
    />
  );
}
