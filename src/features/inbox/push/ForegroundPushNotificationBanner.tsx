import { Image } from 'expo-image';
import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Animated from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import appMark from '@/assets/images/brand/mark.png';
import { useTranslation } from '@/i18n/i18n';
import { spokenValue } from '@/ui/text/spokenValue';
import { useTextFace } from '@/ui/text/useTextFace';
import { Colors, inkBlackAlpha, PaleGold, Spacing } from '@/ui/tokens';
import type { BannerContent } from './pushData';
import { useBannerMotion } from './useBannerMotion';

interface BannerProps {
  banner: BannerContent;
  onPress: () => void;
  /** It has slid away. */
  onHide: () => void;
}

export function ForegroundPushNotificationBanner({ banner, onPress, onHide }: BannerProps) {
  const { t } = useTranslation('common');
  const face = useTextFace();
  const { top } = useSafeAreaInsets();
  const { look, drag, wasDragged } = useBannerMotion(onHide);
  const [isPictureBroken, setPictureBroken] = useState(false);
  return (
    <View style={[styles.host, { paddingTop: top + Spacing.sm }]}>
      <GestureDetector gesture={drag}>
        <Animated.View style={look}>
          <Pressable
            accessibilityRole="button"
            accessibilityLabel={banner.title}
            accessibilityValue={spokenValue(banner.body)}
            accessibilityHint={t('notifications.dismissHint')}
            onPress={() => wasDragged || onPress()}
            style={styles.row}
            testID="push-banner"
          >
            <Image
              source={(!isPictureBroken && banner.avatarUrl) || appMark}
              contentFit="cover"
              onError={() => setPictureBroken(true)}
              style={styles.picture}
              aria-hidden
            />
            <View style={styles.texts}>
              <Text numberOfLines={1} style={[styles.title, face('500')]}>
                {banner.title}
              </Text>
              <Text numberOfLines={2} style={[styles.body, face('400')]}>
                {banner.body}
              </Text>
            </View>
          </Pressable>
        </Animated.View>
      </GestureDetector>
    </View>
  );
}

const styles = StyleSheet.create({
  host: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    zIndex: 9999,
    paddingHorizontal: Spacing.lg,
    pointerEvents: 'box-none',
  },
  row: {
    minHeight: 76,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.md,
    paddingHorizontal: Spacing.md,
    paddingVertical: Spacing.sm,
    borderRadius: 22,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: inkBlackAlpha(0.08),
    backgroundColor: 'rgba(255, 255, 255, 0.96)',
    boxShadow: '0 8px 24px rgba(134, 113, 48, 0.18)',
  },
  picture: { width: 52, height: 52, borderRadius: 26, backgroundColor: PaleGold },
  texts: { flex: 1, gap: 2 },
  title: { fontSize: 16, lineHeight: 22, color: Colors.text },
  body: { fontSize: 13, lineHeight: 18, color: inkBlackAlpha(0.6) },
});
