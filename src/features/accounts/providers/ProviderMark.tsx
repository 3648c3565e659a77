import { SvgXml } from 'react-native-svg';
import { appleMark, discordMark, googleMark } from '@/ui/icons/providerIcons';
import type { SocialAuthMethod } from '../attempt/authFlowLock';

const SIZE = 20;

const marks: Readonly<Record<SocialAuthMethod, (colour: string) => string>> = {
  apple: appleMark,
  google: () => googleMark,
  discord: discordMark,
};

/** The provider's sign; a colour given fills those that have none of their own. */
export const ProviderMark = ({ provider, color }: { provider: SocialAuthMethod; color: string }) => (
  <SvgXml xml={marks[provider](color)} width={SIZE} height={SIZE} />
);
