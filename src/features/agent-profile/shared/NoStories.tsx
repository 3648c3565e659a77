/*
 * Draws a grey picture above a short line of text, centred across but without a height of its own,
 * so the place that shows it settles where it stands from top to bottom.
 */
import { StyleSheet, Text, View } from 'react-native';
import emptyPicture from '@/assets/images/empty-states/img_empty_state.png';
import { useTranslation } from '@/i18n/i18n';
import { GrayscaleImage } from '@/ui/surfaces/GrayscaleImage';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Spacing } from '@/ui/tokens';

/** Shown in place of an empty grid. */
export function NoStories() {
  const { t } = useTranslation('common');
  const text = useTextStyles();
  return (
    <View style={styles.block}>
      <GrayscaleImage source={emptyPicture} width={160} height={160} fit="contain" />
      <Text style={text.bodyQuiet}>{t('states.noContent')}</Text>
    </View>
  );
}

const styles = StyleSheet.create({ block: { alignItems: 'center', gap: Spacing.md } });
