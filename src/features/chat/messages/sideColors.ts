import { Colors, InkBlack, inkBlackAlpha, quietInk } from '@/ui/tokens';

/** What stands in the dark bubble of the user and in the light one of the agent. */
export const SIDE_COLORS = {
  user: {
    text: Colors.chatTextOnDark,
    quiet: 'rgba(255, 255, 255, 0.7)',
    line: 'rgba(255, 255, 255, 0.25)',
    tile: 'rgba(255, 255, 255, 0.12)',
  },
  agent: { text: InkBlack, quiet: quietInk, line: inkBlackAlpha(0.15), tile: Colors.brandLight },
} as const;

/** The outline that the agent's bubbles and cards share. */
export const AGENT_FRAME = {
  borderRadius: 18,
  borderTopLeftRadius: 0,
  borderWidth: 1,
  borderColor: Colors.borderLight,
  backgroundColor: Colors.chatBubbleAgent,
} as const;
