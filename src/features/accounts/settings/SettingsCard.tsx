import { View } from 'react-native';
import { SettingsItemView, type SettingsItemViewProps } from './SettingsItemView';

const RADIUS = 8;

export type SettingsRow = Omit<SettingsItemViewProps, 'radius' | 'hasDivider'>;

/** Rows that belong together: one card, rounded at its ends, with lines between them. */
export function SettingsCard({ rows }: { rows: readonly SettingsRow[] }) {
  return (
    <View>
      {rows.map((row, index) => {
        const top = index === 0 ? RADIUS : 0;
        const isLast = index === rows.length - 1;
        const bottom = isLast ? RADIUS : 0;
        return (
          <SettingsItemView
            key={row.title}
            {...row}
            hasDivider={!isLast}
            radius={{ topLeft: top, topRight: top, bottomLeft: bottom, bottomRight: bottom }}
          />
        );
      })}
    </View>
  );
}
