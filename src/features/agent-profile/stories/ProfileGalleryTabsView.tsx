/*
 * Draws a pill for each gallery tab, in the order of GALLERY_TABS. It keeps no state: the parent
 * passes the active tab and learns of presses through onChange, also when the active pill is
 * pressed again.
 */
import { StyleSheet, View } from 'react-native';
import { useTranslation } from '@/i18n/i18n';
import { ChoicePill } from '@/ui/buttons/ChoicePill';
import { OpenBookIcon, SparklesIcon } from '@/ui/icons/line';
import { pageHorizontalPadding, Spacing } from '@/ui/tokens';
import { GALLERY_TABS, type GalleryTab } from './storyRules';

/**
 * Each tab needs a key here, even 'all', which has no icon, or ICONS[tab] fails the type check.
 * The icons are functions because the pill supplies the colour.
 */
const ICONS = {
  all: undefined,
  diary: (color: string) => <OpenBookIcon size={14} color={color} />,
  create: (color: string) => <SparklesIcon size={14} color={color} />,
};

interface ProfileGalleryTabsViewProps {
  activeTab: GalleryTab;
  onChange: (tab: GalleryTab) => void;
}

export function ProfileGalleryTabsView({ activeTab, onChange }: ProfileGalleryTabsViewProps) {
  const { t } = useTranslation('agent');
  // The label is looked up by the tab's own name, so a new tab also needs a text under
  // gallery.tabs.
  return (
    <View role="tablist" style={styles.row}>
      {GALLERY_TABS.map((tab) => (
        <ChoicePill
          key={tab}
          isTab
          label={t(`gallery.tabs.${tab}`)}
          icon={ICONS[tab]}
          selected={tab === activeTab}
          onPress={() => onChange(tab)}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    gap: Spacing.sm,
    marginBottom: Spacing.md,
    paddingHorizontal: pageHorizontalPadding,
  },
});
