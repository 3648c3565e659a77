/*
 * Draws the pictures attached to an appeal, followed by a tile that adds another. The row holds no
 * state: a press goes to the form, whose flags decide whether the tile is there, can be pressed or
 * shows a spinner.
 */
import { Image } from 'expo-image';
import { ActivityIndicator, Pressable, StyleSheet, Text, View } from 'react-native';
import { useTranslation } from '@/i18n/i18n';
import { PlusIcon } from '@/ui/icons/line';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Colors, inkBlackAlpha, quietInk, Radius } from '@/ui/tokens';
import { look } from '../task/look';
import type { AppealForm } from './useAppealForm';

/**
 * The key is the uploaded object's, while the picture is drawn from its preview address. Positions
 * start at 0 and the spoken labels at 1, so that a screen reader can tell the pictures apart.
 * `isBusy` blocks the tile and `uploading` brings the spinner, so the tile can be disabled and
 * still show its plus.
 */
export function AppealEvidenceRow({ form }: { form: AppealForm }) {
  const { t } = useTranslation('bounty');
  const text = useTextStyles();
  const label = t('orders.appeal.evidence');
  return (
    <View style={look.wrap}>
      {form.evidence.map(({ objectKey, previewUri }, position) => (
        <Image
          key={objectKey}
          accessible
          accessibilityLabel={`${label} ${position + 1}`}
          source={previewUri}
          contentFit="cover"
          style={[styles.tile, styles.picture]}
        />
      ))}
      {form.hasRoomForEvidence ? (
        <Pressable
          role="button"
          aria-label={label}
          aria-busy={form.uploading}
          aria-disabled={form.isBusy}
          disabled={form.isBusy}
          onPress={() => void form.addEvidence()}
          style={({ pressed }) => [styles.tile, styles.add, pressed && look.pressed]}
        >
          {form.uploading ? (
            <ActivityIndicator size="small" color={Colors.brand} />
          ) : (
            <>
              <PlusIcon size={20} color={quietInk} />
              <Text numberOfLines={1} style={text.captionQuiet}>
                {label}
              </Text>
            </>
          )}
        </Pressable>
      ) : null}
    </View>
  );
}

/**
 * Pictures and the add tile share `tile`, so the row keeps an even grid of 72 by 72.
 */
const styles = StyleSheet.create({
  tile: { width: 72, height: 72, borderRadius: Radius.image },
  picture: { backgroundColor: Colors.borderLight },
  add: {
    alignItems: 'center',
    justifyContent: 'center',
    gap: 2,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: inkBlackAlpha(0.3),
  },
});
