import type { ReactNode } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { selectedState } from '@/platform/screens/screenReader';
import { TAB_COLORS } from '@/ui/tabBar';
import { useTextFace } from '@/ui/text/useTextFace';
import { Colors, Radius, Spacing, Typography } from '@/ui/tokens';

export const AGENT_APP_TAB_ACTIVE_PILL_BG = TAB_COLORS.pill;
export const AGENT_APP_TAB_ACTIVE_TINT = TAB_COLORS.active;
export const AGENT_APP_TAB_INACTIVE_TINT = TAB_COLORS.inactive;

export interface AgentAppTab {
  key: string;
  label: string;
  renderIcon: (active: boolean, tint: string) => ReactNode;
}

interface AgentAppTabBarProps {
  tabs: readonly AgentAppTab[];
  activeKey: string;
  onChange: (key: string) => void;
}

/** Lies over the lower edge of the screen. */
export function AgentAppTabBar({ tabs, activeKey, onChange }: AgentAppTabBarProps) {
  const face = useTextFace();
  const { bottom } = useSafeAreaInsets();
  return (
    <View testID="agent-app-tab-bar" style={[styles.bar, { paddingBottom: Math.max(bottom, Spacing.sm) }]}>
      {tabs.map(({ key, label, renderIcon }) => {
        const isActive = key === activeKey;
        const tint = isActive ? AGENT_APP_TAB_ACTIVE_TINT : AGENT_APP_TAB_INACTIVE_TINT;
        return (
          <Pressable
            key={key}
            role="button"
            aria-label={label}
            {...selectedState(isActive)}
            onPress={() => onChange(key)}
            style={[styles.tab, isActive && styles.active]}
          >
            {renderIcon(isActive, tint)}
            <Text
              numberOfLines={1}
              allowFontScaling={false}
              style={[styles.label, face('500'), { color: tint }]}
            >
              {label}
            </Text>
          </Pressable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    flexDirection: 'row',
    justifyContent: 'space-around',
    paddingTop: Spacing.sm,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: Colors.tabBarBorder,
    backgroundColor: Colors.background,
  },
  tab: {
    flexShrink: 1,
    minWidth: 84,
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 2,
    paddingHorizontal: Spacing.lg,
    borderRadius: Radius.pill,
    // Android forgets the rounding of a background that is added later.
    overflow: 'hidden',
  },
  active: { backgroundColor: AGENT_APP_TAB_ACTIVE_PILL_BG },
  label: { ...Typography.Tag, lineHeight: 14 },
});
