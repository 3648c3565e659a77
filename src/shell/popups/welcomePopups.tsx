/*
 * Builds three popups from one `Greeting`, which looks up the texts by `name` and hands the rest
 * to `WelcomePopupCard`. In two of them the main button does the same as closing;
 * `BuildAgentPopup` takes a separate handler for it. The test IDs set here are prefixes from which
 * the card and its frame name their parts.
 */
import innerWorldPicture from '@/assets/images/popups/popup_inner_world_hero.png';
import oraclePicture from '@/assets/images/popups/popup_oracle_hero.png';
import welcomeHomePicture from '@/assets/images/popups/popup_welcome_home_hero.png';
import { useTranslation } from '@/i18n/i18n';
import { WelcomePopupCard } from './WelcomePopupCard';

interface GreetingProps {
  /** The popup's key in the translations. */
  name: 'welcomeHome' | 'innerWorld' | 'buildAgent';
  heroImage: number;
  onClose: () => void;
  onCtaPress: () => void;
  testID: string;
}

/**
 * `name` is taken out first, so that only props of the card are spread onto it. For `innerWorld`
 * the title's key is `popups.innerWorld.title`.
 */
function Greeting({ name, ...card }: GreetingProps) {
  const { t } = useTranslation('common');
  return (
    <WelcomePopupCard
      {...card}
      title={t(`popups.${name}.title`)}
      subtitle={t(`popups.${name}.subtitle`)}
      ctaLabel={t(`popups.${name}.cta`)}
      closeAccessibilityLabel={t('popups.close')}
    />
  );
}

export const WelcomeHomePopup = ({ onClose }: { onClose: () => void }) => (
  <Greeting
    name="welcomeHome"
    heroImage={welcomeHomePicture}
    onClose={onClose}
    onCtaPress={onClose}
    testID="popup-welcome-home"
  />
);

export const InnerWorldPopup = ({ onClose }: { onClose: () => void }) => (
  <Greeting
    name="innerWorld"
    heroImage={innerWorldPicture}
    onClose={onClose}
    onCtaPress={onClose}
    testID="popup-inner-world"
  />
);

export const BuildAgentPopup = (props: { onClose: () => void; onBeginPress: () => void }) => (
  <Greeting
    name="buildAgent"
    heroImage={oraclePicture}
    onClose={props.onClose}
    onCtaPress={props.onBeginPress}
    testID="popup-build-agent"
  />
);
