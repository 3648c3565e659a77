/*
 * Shows one actor of a task as a titled card with avatar, name, badge, a meta line and the bio, or
 * nothing when there is no actor. One flag, worked out from the press handler and the actor's id,
 * picks both the wrapper of the card's top and the button around the name, so the two agree. The
 * meta line fetches its own texts through hooks and leaves itself out when it has nothing to say.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { ageInDays } from '@/core/format/time';
import { useFormats } from '@/core/format/useFormats';
import type { BountyActor } from '@/core/records/bounty';
import { useTranslation } from '@/i18n/i18n';
import { Badge } from '@/ui/badges/Badge';
import { CARD_WITH_BUTTONS, CardButton } from '@/ui/buttons/CardButton';
import { Avatar } from '@/ui/people/Avatar';
import { useLivesWithSentence } from '@/ui/people/livesWith';
import { ProfileLinkText } from '@/ui/people/ProfileLinkText';
import { DividedPair } from '@/ui/text/DividedPair';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Radius, Spacing } from '@/ui/tokens';
import { look } from '../task/look';
import { actorName } from '../task/taskRules';
import { BountyDetailSection } from './BountyDetailSection';

interface BountyDetailActorCardProps {
  title: string;
  actor: BountyActor | null;
  onActorPress?: (actor: BountyActor) => void;
}

export function BountyDetailActorCard({ title, actor, onActorPress }: BountyDetailActorCardProps) {
  const text = useTextStyles();
  if (!actor) return null;
  const name = actorName(actor);
  // A bio of spaces becomes '' here and is then left out like a missing one, so it adds no blank
  // line to the card.
  const bio = actor.bio?.trim();
  // An actor with an empty id stays plain text even if a handler was passed, as there is no id to
  // open.
  const isPressable = onActorPress !== undefined && actor.id !== '';
  const open = () => onActorPress?.(actor);
  const nameLine = (
    <View style={look.row}>
      <Text numberOfLines={1} style={[text.title, look.shrink]}>
        {name}
      </Text>
      <Badge badge={actor.badgeType} style={styles.badge} />
    </View>
  );
  // Built once for both wrappers below. The button covers just the name and the badge, so the
  // profile link in the meta line stays outside it.
  const top = (
    <>
      <Avatar url={actor.avatarUrl} name={name} size={64} radius={Radius.card} />
      <View style={styles.words}>
        {isPressable ? (
          <CardButton aria-label={name} onActivate={open}>
            {nameLine}
          </CardButton>
        ) : (
          nameLine
        )}
        <MetaLine actor={actor} />
      </View>
    </>
  );

  return (
    <BountyDetailSection title={title}>
      <View style={look.card}>
        {/* Not a disabled button: that would switch off the link inside it too. */}
        {isPressable ? (
          <Pressable
            {...CARD_WITH_BUTTONS}
            onPress={open}
            style={({ pressed }) => [styles.top, pressed && look.pressed]}
          >
            {top}
          </Pressable>
        ) : (
          <View style={styles.top}>{top}</View>
        )}
        {bio ? <Text style={text.bodyQuiet}>{bio}</Text> : null}
      </View>
    </BountyDetailSection>
  );
}

/**
 * A missing parent is passed on as empty strings instead of skipping the hook, because hooks must
 * run in the same order on each render. That is also why the early return comes after them.
 */
function MetaLine({ actor: { parentInfo, createdAt } }: { actor: BountyActor }) {
  const { t } = useTranslation('bounty');
  const text = useTextStyles();
  const { nowMs } = useFormats();
  const parentId = parentInfo?.id ?? '';
  const sentence = useLivesWithSentence(parentId, parentInfo?.name ?? '');
  const days = ageInDays(createdAt, nowMs());
  // The age is compared with null and not tested for truth, so an actor who is 0 days old still
  // gets the line.
  if (!sentence && days === null) return null;
  return (
    <DividedPair
      first={
        sentence ? (
          <Text numberOfLines={2} style={[text.captionQuiet, look.shrink]}>
            {`🏝️ ${sentence.before}`}
            <ProfileLinkText kind="user" profileId={parentId} prefix="@" label={sentence.name} />
            {sentence.after}
          </Text>
        ) : null
      }
      second={
        days === null ? null : (
          <Text style={text.captionQuiet}>{`🍰 ${t('detail.cakeDayShort', { count: days })}`}</Text>
        )
      }
    />
  );
}

const styles = StyleSheet.create({
  top: { flexDirection: 'row', alignItems: 'center', gap: Spacing.md },
  words: { flex: 1, gap: Spacing.xs },
  badge: { alignSelf: 'center' },
});
