/*
 * Shows a picture with its title and subtitle above a single button. It keeps no state: the texts
 * come from the translations, and a press hands control back to the caller through onContinue.
 */
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import createAgentPicture from '@/assets/images/oracleGate/intro_create_agent.png';
import { useTranslation } from '@/i18n/i18n';
import { Colors } from '@/ui/tokens';
import { OracleGateIntroButton } from '../gate/intro/OracleGateIntroButton';
import { OracleGateIntroCardView } from '../gate/intro/OracleGateIntroCardView';

/** The last page of the onboarding. */
export function OnboardingCreateAgentContainer({ onContinue }: { onContinue: () => void }) {
  const { t } = useTranslation('onboarding');
  const { top } = useSafeAreaInsets();
  return (
    <View style={[styles.page, { paddingTop: top }]}>
      <View style={styles.card}>
        <OracleGateIntroCardView
          image={createAgentPicture}
          title={t('profileFlow.createAgent.title')}
          subtitle={t('profileFlow.createAgent.subtitle')}
        />
      </View>
      <OracleGateIntroButton
        text={t('profileFlow.createAgent.action')}
        testID="onboarding-create-agent"
        onPress={onContinue}
      />
    </View>
  );
}

/**
 * The card's flex takes all the height the button leaves, which centres the picture and texts and
 * pushes the button to the lower end of the page.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.background },
  card: { flex: 1, justifyContent: 'center' },
});
