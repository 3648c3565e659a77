import { SvgXml } from 'react-native-svg';
import type { HomeIcon } from '@/ui/icons/line';
import { getMeIconSvg } from '@/ui/icons/tabIcons';
import { AGENT_APP_TAB_ACTIVE_PILL_BG, type AgentAppTab } from './AgentAppTabBar';

type RenderIcon = AgentAppTab['renderIcon'];

const SIZE = 20;

export const lineTabIcon = (Icon: typeof HomeIcon): RenderIcon =>
  function renderIcon(active, tint) {
    return <Icon size={SIZE} color={tint} strokeWidth={active ? 2.2 : 1.8} />;
  };

export const drawnTabIcon = (markup: (active: boolean, tint: string) => string, size = SIZE): RenderIcon =>
  function renderIcon(active, tint) {
    return <SvgXml xml={markup(active, tint)} width={size} height={size} />;
  };

export const meFace = (active: boolean, tint: string): string =>
  getMeIconSvg(tint, active ? AGENT_APP_TAB_ACTIVE_PILL_BG : '#FFFFFF');
