import { Pressable, StyleSheet, Text } from 'react-native';
import { useTranslation } from '@/i18n/i18n';
import { BottomSheet } from '@/ui/sheets/BottomSheet';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Colors } from '@/ui/tokens';

interface PictureActionSheetProps {
  visible: boolean;
  isBusy: boolean;
  onSave: () => void;
  onShare: () => void;
  onClose: () => void;
}

export function PictureActionSheet({ visible, isBusy, onSave, onShare, onClose }: PictureActionSheetProps) {
  const { t } = useTranslation('common');
  const text = useTextStyles();
  const items = [
    { label: t('actions.saveToAlbum'), onPress: onSave, isAction: true },
    { label: t('buttons.share'), onPress: onShare, isAction: true },
    { label: t('buttons.cancel'), onPress: onClose, isAction: false },
  ];
  return (
    <BottomSheet
      visible={visible}
      label={t('accessibility.menu')}
      handle="decoration"
      onClose={onClose}
      style={styles.sheet}
    >
      {items.map(({ label, onPress, isAction }) => (
        <Pressable
          key={label}
          role="button"
          disabled={isBusy}
          onPress={onPress}
          style={({ pressed }) => [
            styles.item,
            isAction && styles.action,
            (pressed || (isAction && isBusy)) && styles.dimmed,
          ]}
        >
          <Text style={[isAction ? text.body : text.bodyQuiet, styles.label]}>{label}</Text>
        </Pressable>
      ))}
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  sheet: { paddingTop: 0 },
  item: { minHeight: 54, alignItems: 'center', justifyContent: 'center' },
  action: { borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: Colors.divider },
  dimmed: { opacity: 0.45 },
  label: { fontSize: 16, lineHeight: 22 },
});
