/*
 * Shows the main part of a task's page, in one of two forms. A service gets a single card of
 * package rows, while a bounty gets its deadline, brief and participants in that order. Each of
 * these three sections returns null when its data is missing, so the page closes up without empty
 * headings. The sections share the row and figure parts of the neighbouring section module, and
 * the countdown takes its numbers from `timeLeft`.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useFormats } from '@/core/format/useFormats';
import type { BountyActor, BountyTask } from '@/core/records/bounty';
import { useTranslation } from '@/i18n/i18n';
import { RevisionsIcon, SlotsIcon, TagsIcon, TokenPriceIcon } from '@/ui/icons/line';
import { Avatar } from '@/ui/people/Avatar';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Colors, inkBlackAlpha } from '@/ui/tokens';
import { look } from '../task/look';
import { actorName, isService } from '../task/taskRules';
import {
  BountyDetailFigures,
  BountyDetailInfoCard,
  BountyDetailInfoRow,
  BountyDetailSection,
} from './BountyDetailSection';
import { timeLeft } from './sectionRules';

/**
 * The first six in list order are shown: of 9 participants, the last 3 are left out.
 */
const SHOWN_PARTICIPANTS = 6;
/**
 * The text glyph in the styles below takes its colour from here too, so it matches the line icons.
 */
const ROW_ICON = { size: 16, color: inkBlackAlpha(0.5) };
/**
 * These names are both the keys of what `timeLeft` returns and the last part of the translation
 * keys, so a change here must be made in both places. Their order is the order on the screen.
 */
const COUNTDOWN_UNITS = ['days', 'hours', 'minutes'] as const;

/** A service's package, or a bounty's deadline, brief and participants. */
export function BountyDetailBodyView({ task }: { task: BountyTask }) {
  if (isService(task)) return <BountyServicePackageSection task={task} />;
  return (
    <>
      <BountyTaskDeadlineSection task={task} />
      <BountyTaskBriefSection task={task} />
      <BountyTaskParticipantsSection participants={task.taskParticipantsList ?? []} />
    </>
  );
}

/**
 * A missing number of revisions counts as 0. The last row stays even without a tag: its label is
 * shown with no value, and the glyph takes the place of the icon.
 */
function BountyServicePackageSection({ task }: { task: BountyTask }) {
  const { t } = useTranslation('bounty');
  return (
    <BountyDetailSection title={t('detail.package')}>
      <BountyDetailInfoCard>
        <BountyDetailInfoRow
          icon={<TokenPriceIcon {...ROW_ICON} />}
          label={t('detail.price')}
          value={t('list.tokens', { count: task.rewardPerSlot })}
        />
        <BountyDetailInfoRow
          icon={<SlotsIcon {...ROW_ICON} />}
          label={t('detail.slots')}
          value={t('detail.availableSeats', { remaining: task.remainingSeats, quota: task.quota })}
        />
        <BountyDetailInfoRow
          icon={<RevisionsIcon {...ROW_ICON} />}
          label={t('detail.revisions')}
          value={t('detail.included', { count: task.maxRevisions ?? 0 })}
        />
        <BountyDetailInfoRow
          icon={task.deliverableTag ? <TagsIcon {...ROW_ICON} /> : <TinyTextIcon />}
          label={t('detail.followUpQuestions')}
          value={task.deliverableTag}
        />
      </BountyDetailInfoCard>
    </BountyDetailSection>
  );
}

/**
 * Drawn as text, so it is hidden from screen readers, which would read out the dots. It ignores
 * the system's font size to keep fitting the narrow icon column.
 */
const TinyTextIcon = () => (
  <Text aria-hidden allowFontScaling={false} style={styles.glyph}>
    ...
  </Text>
);

/**
 * A status without a translation is shown as it came, and a date that formats to nothing becomes
 * '-'. The section stays after the deadline has passed, with zeros as its figures.
 */
function BountyTaskDeadlineSection({ task }: { task: BountyTask }) {
  const { t } = useTranslation('bounty');
  const { formatDate, nowMs } = useFormats();
  if (!task.deadline) return null;
  // Worked out at render time; this component starts no timer of its own. With 1 day, 3 hours and
  // 5 minutes left the figures read 01, 03 and 05, while 123 days stay 123, as padding never
  // shortens.
  const left = timeLeft(task.deadline, nowMs());
  return (
    <BountyDetailSection title={t('detail.deadline')}>
      <BountyDetailInfoCard>
        <BountyDetailInfoRow
          label={formatDate(task.deadline) || '-'}
          value={t(`status.${task.status}`, task.status)}
        />
        <BountyDetailFigures
          figures={COUNTDOWN_UNITS.map((unit) => ({
            value: String(left[unit]).padStart(2, '0'),
            label: t(`detail.countdown.${unit}`),
          }))}
        />
      </BountyDetailInfoCard>
    </BountyDetailSection>
  );
}

function BountyTaskBriefSection({ task }: { task: BountyTask }) {
  const { t } = useTranslation('bounty');
  const text = useTextStyles();
  // A draft may have none yet.
  if (!task.brief.trim()) return null;
  return (
    <BountyDetailSection title={t('detail.taskBrief')}>
      <View style={look.card}>
        <Text style={text.body}>{task.brief}</Text>
      </View>
    </BountyDetailSection>
  );
}

/**
 * Position serves as the key because the rows hold no state of their own. `accessible` joins a row
 * into one element for screen readers. A badge type without a translation gives an empty line, not
 * the raw key, and the accepted label is put on each row without a look at the actor.
 */
function BountyTaskParticipantsSection({ participants }: { participants: readonly BountyActor[] }) {
  const { t } = useTranslation('bounty');
  const text = useTextStyles();
  if (participants.length === 0) return null;
  return (
    <BountyDetailSection title={t('detail.candidates')}>
      <View style={look.card}>
        {participants.slice(0, SHOWN_PARTICIPANTS).map((actor, position) => (
          <View key={position} accessible style={look.row}>
            <Avatar url={actor.avatarUrl} name={actorName(actor)} size={28} />
            <View style={look.fill}>
              <Text numberOfLines={1} style={text.bodyStrong}>
                {actorName(actor)}
              </Text>
              <Text style={text.captionQuiet}>{t(`common:badge.${actor.badgeType}`, '')}</Text>
            </View>
            <Text style={[text.captionStrong, styles.accepted]}>{t('actions.accepted')}</Text>
          </View>
        ))}
      </View>
    </BountyDetailSection>
  );
}

const styles = StyleSheet.create({
  glyph: { fontSize: 13, fontWeight: '700', color: ROW_ICON.color },
  accepted: { color: Colors.success },
});
