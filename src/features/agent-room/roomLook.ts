import type { ViewStyle } from 'react-native';
import { Colors, inkBlackAlpha } from '@/ui/tokens';

export const RoomColors = {
  pageBackground: Colors.background,
  pillTint: 'rgba(252, 249, 244, 0.4)',
  divider: 'rgba(134, 113, 48, 0.1)',
  textPrimary: Colors.text,
  textSecondary: inkBlackAlpha(0.8),
  textMuted: inkBlackAlpha(0.6),
  textCaption: inkBlackAlpha(0.4),
  iconMuted: inkBlackAlpha(0.4),
} as const;

/** The faces in which logs, letters and receipts are typed. */
export const Mono = {
  light: 'RobotoMono_300Light',
  regular: 'RobotoMono_400Regular',
  italic: 'RobotoMono_400Regular_Italic',
  medium: 'RobotoMono_500Medium',
  bold: 'RobotoMono_700Bold',
} as const;

/** The two cards of the room: the header and the one around the logs. */
export const glassCard: ViewStyle = {
  marginHorizontal: 10,
  borderRadius: 32,
  borderWidth: 1,
  borderColor: '#FFFFFF',
  backgroundColor: 'rgba(255, 255, 255, 0.4)',
  overflow: 'hidden',
};

/** The white cards in the list of logs. */
export const SHEET = { backgroundColor: '#FFFFFF', radius: 24, padding: 8, gap: 12 } as const;
