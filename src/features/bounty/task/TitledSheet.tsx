import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useTranslation } from '@/i18n/i18n';
import { CloseButton } from '@/ui/buttons/CloseButton';
import { BottomSheet } from '@/ui/sheets/BottomSheet';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Colors, inkBlackAlpha, Spacing } from '@/ui/tokens';
import { look } from './look';

interface TitledSheetProps {
  title: string;
  subtitle?: string;
  visible: boolean;
  /** How dark the screen behind it becomes, from 0 to 1. */
  dim?: number;
  onClose: () => void;
  children: ReactNode;
}

/** A tall sheet with a heading and a cross. */
export function TitledSheet({ title, subtitle, children, ...sheet }: TitledSheetProps) {
  const { t } = useTranslation('common');
  const text = useTextStyles();
  return (
    <BottomSheet {...sheet} label={title} handle="dragsHandle" maxHeightShare={0.88} style={styles.sheet}>
      <View style={[look.spread, styles.header]}>
        <View style={look.fill}>
          <Text role="heading" numberOfLines={2} style={text.title}>
            {title}
          </Text>
          {subtitle ? (
            <Text numberOfLines={1} style={text.captionQuiet}>
              {subtitle}
            </Text>
          ) : null}
        </View>
        <CloseButton
          accessibilityLabel={t('buttons.close')}
          size={32}
          color={inkBlackAlpha(0.07)}
          crossColor={Colors.text}
          onPress={sheet.onClose}
        />
      </View>
      {children}
    </BottomSheet>
  );
}

const styles = StyleSheet.create({ sheet: { paddingTop: 0 }, header: { marginBottom: Spacing.md } });
