/*
 * Picks the SVG markup for a tab's icon and draws it at 24 by 24. The active state changes the
 * colour, and for some icons the shape or a second colour too.
 */
import { SvgXml } from 'react-native-svg';
import type { MainNavItem } from '@/navigation/mainNavigation';
import {
  bountyIcon,
  getInboxFilledIconSvg,
  getInboxOutlineIconSvg,
  getMeIconSvg,
  getWorldIconSvg,
  kestfoldIcon,
} from '@/ui/icons/tabIcons';
import { TAB_COLORS } from '@/ui/tabBar';

function markup(name: MainNavItem['icon'], active: boolean): string {
  const color = active ? TAB_COLORS.active : TAB_COLORS.inactive;
  // There is no default case, so under strict null checks a new icon name without a case here
  // fails to compile.
  switch (name) {
    case 'world':
      return getWorldIconSvg(color);
    case 'bounty':
      return bountyIcon(color, active, TAB_COLORS.pill);
    case 'kestfold':
      return kestfoldIcon(color);
    case 'inbox':
      return active ? getInboxFilledIconSvg(color) : getInboxOutlineIconSvg(color);
    case 'me':
      return getMeIconSvg(color, active ? TAB_COLORS.pill : '#FFFFFF');
  }
}

export const TabIcon = ({ name, active }: { name: MainNavItem['icon']; active: boolean }) => (
  <SvgXml xml={markup(name, active)} width={24} height={24} />
);
