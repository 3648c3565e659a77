/*
 * Chooses the banner above a chat from the agent's availability and status, and wires its buttons
 * to the transfer and wallet pages. `bannerOf` makes the choice; the two private banners only fill
 * a `BannerCard` with colors, copy, art and actions. An agent without trouble gets no banner at
 * all.
 */
import { Image } from 'expo-image';
import { useRouter } from 'expo-router';
import { StyleSheet, Text, View } from 'react-native';
import { SvgXml } from 'react-native-svg';
import lowBattery from '@/assets/images/status/img_low_battery.png';
import type { HomeAgent } from '@/core/records/home';
import { useTranslation } from '@/i18n/i18n';
import { buildAgentWalletPath, buildTokenTransferPath } from '@/navigation/paths';
import { WalletIcon } from '@/ui/icons/line';
import { DEEP_REST_SLEEPER_SVG } from '@/ui/icons/sleeper';
import { fontFamilyForLatin, InkBlack } from '@/ui/tokens';
import { bannerOf, chatUnavailableCopyKey, chatUnavailableSubtitleCopyKey } from './availability';
import { BannerAction, BannerCard } from './BannerCard';

/** Says that an agent rests, is unavailable or runs low, and leads to what helps. */
export function AvailabilityBanner({ agent }: { agent: HomeAgent }) {
  const router = useRouter();
  // `source` tells the transfer page which banner the user came from.
  const transfer = (source: string) => router.navigate(buildTokenTransferPath({ source, agentId: agent.id }));
  const state = agent.availability?.state;

  switch (bannerOf(agent)) {
    case 'deceased':
      // The actions take three things at once: a deep rest, a user who owns the agent, and a
      // wallet status that allows a revival by top-up. An agent that merely refuses messages gets
      // the same card without buttons.
      return (
        <ChatDeceasedBanner
          availabilityState={state}
          canReviveWithTopup={
            state === 'deep_rest' && agent.isOwner && agent.walletStatus?.canReviveWithTopup
          }
          onWakePress={() => transfer('chat_deep_rest')}
          onWalletPress={() => router.navigate(buildAgentWalletPath(agent.id))}
        />
      );
    case 'lowPower':
      return <ChatLowPowerBanner onTopUpPress={() => transfer('chat_low_power')} />;
    default:
      return null;
  }
}

interface ChatDeceasedBannerProps {
  /**
   * When undefined, the copy falls back to the general words for an unavailable agent.
   */
  availabilityState: string | undefined;
  canReviveWithTopup: boolean;
  onWakePress: () => void;
  onWalletPress: () => void;
}

function ChatDeceasedBanner(props: ChatDeceasedBannerProps) {
  const { availabilityState, canReviveWithTopup, onWakePress, onWalletPress } = props;
  const { t } = useTranslation('chat');
  // Built in any case, but handed to the card only when a top-up can revive the agent. The
  // wallet's label isn't drawn, since its icon replaces it, but still names the button.
  const actions = (
    <>
      <BannerAction
        label={t('chat.deceased.walletAction')}
        icon={<WalletIcon size={16} color={InkBlack} />}
        onPress={onWalletPress}
      />
      <BannerAction label={t('chat.deceased.wakeAction')} onPress={onWakePress} />
    </>
  );
  // This banner also covers agents that are unavailable for other reasons; the sleeper and the
  // taller card are for a deep rest alone.
  const isResting = availabilityState === 'deep_rest';
  return (
    <BannerCard
      colors={['#FFFFFF', '#E2E2E2']}
      title={t(chatUnavailableCopyKey(availabilityState))}
      subtitle={t(chatUnavailableSubtitleCopyKey(availabilityState))}
      art={isResting ? <Sleeper /> : null}
      actions={canReviveWithTopup ? actions : null}
      style={isResting && styles.resting}
    />
  );
}

/**
 * The letters shrink from 12 to 8 to 6 while they step right and down towards the sleeper's head.
 * `left` also serves as the React key, so no two places may share one.
 */
const SNORES = [
  { fontSize: 12, left: 0, top: 0 },
  { fontSize: 8, left: 10, top: 10 },
  { fontSize: 6, left: 17, top: 18 },
] as const;

/**
 * The drawing sits in the lower right of a box of 70 by 38, which leaves 25 points at its left and
 * 7 above for the letters. They are placed by fixed offsets, so their size must not follow the
 * system's font scaling.
 */
const Sleeper = () => (
  <View style={styles.sleeper}>
    {SNORES.map((place) => (
      <Text key={place.left} allowFontScaling={false} style={[styles.snore, place]}>
        Z
      </Text>
    ))}
    <SvgXml xml={DEEP_REST_SLEEPER_SVG} width={45} height={31} />
  </View>
);

/**
 * Shown whether or not the user owns the agent, as `bannerOf` doesn't look at ownership.
 */
function ChatLowPowerBanner({ onTopUpPress }: { onTopUpPress: () => void }) {
  const { t } = useTranslation('chat');
  return (
    <BannerCard
      colors={['#FFE7E4', '#F08A80']}
      title={t('chat.lowPower.title')}
      subtitle={t('chat.lowPower.subtitle')}
      subtitleLines={2}
      art={<Image accessibilityLabel="" source={lowBattery} contentFit="contain" style={styles.battery} />}
      actions={<BannerAction label={t('chat.lowPower.topUpAction')} onPress={onTopUpPress} />}
      style={styles.lowPower}
    />
  );
}

/**
 * The battery's negative margin pushes 16 of its 72 points below the card's lower edge, where the
 * card's hidden overflow crops it.
 */
const styles = StyleSheet.create({
  resting: { minHeight: 84 },
  sleeper: {
    width: 70,
    height: 38,
    marginRight: 14,
    marginBottom: 4,
    alignItems: 'flex-end',
    justifyContent: 'flex-end',
  },
  snore: { position: 'absolute', fontFamily: fontFamilyForLatin('700'), color: InkBlack },
  lowPower: { minHeight: 84 },
  battery: { width: 96, height: 72, marginBottom: -16, transform: [{ rotate: '-12.97deg' }] },
});
