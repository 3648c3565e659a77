import { useRef, useState } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View, type ScrollViewInstance } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import accessPicture from '@/assets/images/oracleGate/intro_access.png';
import gatekeeperPicture from '@/assets/images/oracleGate/intro_gatekeeper.png';
import soulPicture from '@/assets/images/oracleGate/intro_soul.png';
import { useTranslation } from '@/i18n/i18n';
import { useScrollRest } from '@/platform/scrolling/scrollRest';
import { SIDEWAYS } from '@/ui/lists/sideways';
import { Colors, Spacing } from '@/ui/tokens';
import { ProgressDots } from '../../ProgressDots';
import { OracleGateIntroButton } from './OracleGateIntroButton';
import { OracleGateIntroCardView } from './OracleGateIntroCardView';

const PAGES = [
  { name: 'pageOne', image: gatekeeperPicture },
  { name: 'pageTwo', image: soulPicture },
  { name: 'pageThree', image: accessPicture },
] as const;

interface OracleGateIntroViewProps {
  /** The user has come past the first page once. */
  canStart: boolean;
  onCanStartChange: (canStart: boolean) => void;
  onStart: () => void;
}

/** Three pages that explain the gate. */
export function OracleGateIntroView({ canStart, onCanStartChange, onStart }: OracleGateIntroViewProps) {
  const { t } = useTranslation('common');
  const { top } = useSafeAreaInsets();
  const { width } = useWindowDimensions();
  const pager = useRef<ScrollViewInstance>(null);
  const [height, setHeight] = useState(0);
  const [index, setIndex] = useState(0);
  const isLast = index >= PAGES.length - 1;

  const arriveAt = (page: number) => {
    setIndex(page);
    if (page >= 1 && !canStart) onCanStartChange(true);
  };
  const rest = useScrollRest({ axis: 'x', step: width, count: PAGES.length, onRest: arriveAt });

  const turnPage = () => {
    pager.current?.scrollTo({ x: width * (index + 1), animated: true });
    arriveAt(index + 1);
  };

  return (
    <View style={[styles.page, { paddingTop: top + Spacing.lg }]}>
      <ProgressDots count={PAGES.length} index={index} />
      <ScrollView
        ref={pager}
        {...rest}
        // Pages change their width when a phone is unfolded. Until the next frame, Android scrolls among the old ones.
        onContentSizeChange={() =>
          requestAnimationFrame(() => pager.current?.scrollTo({ x: width * index, animated: false }))
        }
        tabIndex={0}
        {...SIDEWAYS}
        pagingEnabled
        onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
        style={styles.pager}
      >
        {PAGES.map(({ name, image }, page) => (
          <View
            key={name}
            aria-hidden={page !== index}
            style={{ width, height, opacity: height > 0 ? 1 : 0 }}
          >
            <OracleGateIntroCardView
              image={image}
              title={t(`oracleGate.intro.${name}Title`)}
              subtitle={t(`oracleGate.intro.${name}Subtitle`)}
            />
          </View>
        ))}
      </ScrollView>
      <OracleGateIntroButton
        testID="oracle-gate-start"
        text={isLast ? t('oracleGate.intro.speakToTamsel') : t('oracleGate.intro.next')}
        onPress={isLast ? onStart : turnPage}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.background },
  pager: { flex: 1, marginTop: 23 },
});
