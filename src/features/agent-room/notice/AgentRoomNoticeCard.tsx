/*
 * Draws a letter-like card for a room whose agent has gone to rest. The rest time steers it:
 * without one nothing is drawn, and with one it dates the imprint and, set against the activation
 * time, yields the day number. The agent's id picks the quoted line, and its name signs the letter
 * when there is one. The card keeps no state of its own, so it follows the room record it is
 * given.
 */
import { Image } from 'expo-image';
import { StyleSheet, Text, View } from 'react-native';
import doorPicture from '@/assets/images/room/img_notice_door.png';
import { capitalizeWords } from '@/core/format/text';
import { useFormats } from '@/core/format/useFormats';
import type { AgentRoomInfo } from '@/core/records/rooms';
import { useTranslation } from '@/i18n/i18n';
import { NoticeCornerFold, NoticeFlowerOrnament } from '@/ui/icons/roomOrnaments';
import { Mono, SHEET } from '../roomLook';
import { dayNumberOf, lineForAgent, restTimeOf } from './noticeRules';

const Flower = () => <NoticeFlowerOrnament width={16} height={14} color="#929292" />;
const Hairline = () => <View style={styles.hairline} />;

/** The letter that an agent leaves when it goes to rest. */
export function AgentRoomNoticeCard({ room }: { room: AgentRoomInfo }) {
  const { t } = useTranslation('agent');
  const { formatLongDate } = useFormats();
  const restTime = restTimeOf(room);
  // An empty rest time counts as none, since restTimeOf falls through with `||` from dormantAt to
  // terminatedAt and then to null. The hooks stand above this return because React needs the same
  // hooks in the same order on each render.
  if (!restTime) return null;

  // Rest 30 hours after activation gives floor(1.25) + 1 = day 2, and rest after 5 hours gives day
  // 1. The result is null when either time can't be read or the rest comes before the activation.
  const dayNumber = dayNumberOf(restTime, room.activatedAt);
  // A name made of spaces trims to an empty string, which is falsy, so the signature is left out
  // just as it is for a missing name.
  const name = room.agent.name?.trim();
  // An unknown day number leaves an empty third entry instead of a shorter list. The row spreads
  // its entries with space-between, so with only two of them the date would move to the right
  // edge. The fixed order also makes the index a stable key.
  const imprint = [
    'Kestova',
    formatLongDate(restTime).toUpperCase(),
    dayNumber === null ? '' : t('room.notice.dayLabel', { count: dayNumber }),
  ];

  return (
    <View style={styles.card}>
      <View style={styles.sheet}>
        <View style={styles.header}>
          <View style={styles.titleRow}>
            <Flower />
            <Text role="heading" allowFontScaling={false} style={styles.title}>
              {t('room.notice.title')}
            </Text>
            <Flower />
          </View>
          <View style={styles.rules}>
            <Hairline />
            <View style={styles.imprint}>
              {imprint.map((words, place) => (
                <Text key={place} allowFontScaling={false} style={styles.imprintText}>
                  {words}
                </Text>
              ))}
            </View>
            <Hairline />
          </View>
          <Hairline />
        </View>
        <View style={styles.body}>
          <View style={styles.plaque}>
            <Image source={doorPicture} accessibilityLabel="" contentFit="cover" style={styles.door} />
          </View>
          <View style={styles.letter}>
            <Text allowFontScaling={false} style={styles.salutation}>
              {t('room.notice.salutation')}
            </Text>
            <Text style={styles.line}>{`"${t(`room.notice.lines.${lineForAgent(room.agent.id)}`)}"`}</Text>
            <Hairline />
            {name ? (
              <Text numberOfLines={1} allowFontScaling={false} style={styles.signature}>
                {`—— ${capitalizeWords(name)}`}
              </Text>
            ) : null}
          </View>
        </View>
        <View style={styles.fold}>
          <NoticeCornerFold width={42} height={47} />
        </View>
      </View>
    </View>
  );
}

const BLACK = '#000000';
const HALF_BLACK = 'rgba(0, 0, 0, 0.5)';

/**
 * The door is centred in its plaque: 139 less two borders and 125 leaves 6 on each side, and 154
 * less two borders and 136 leaves 8 above and below. The fold hangs over the sheet's corner by
 * negative offsets, so the sheet must not clip its content.
 */
const styles = StyleSheet.create({
  card: { padding: SHEET.padding, borderRadius: SHEET.radius, backgroundColor: SHEET.backgroundColor },
  sheet: { gap: 16, padding: 12, borderRadius: 8, backgroundColor: '#F6F6F6' },
  header: { gap: 12 },
  titleRow: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 4 },
  title: { fontFamily: 'OleoScript_400Regular', fontSize: 20, lineHeight: 26, color: BLACK },
  rules: { gap: 2 },
  hairline: { height: StyleSheet.hairlineWidth, backgroundColor: 'rgba(0, 0, 0, 0.4)' },
  imprint: { flexDirection: 'row', justifyContent: 'space-between' },
  imprintText: { fontFamily: Mono.light, fontSize: 8, lineHeight: 11, color: BLACK },
  body: { flexDirection: 'row', gap: 13 },
  plaque: {
    width: 139,
    height: 154,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    borderRadius: 12,
    borderWidth: 1,
    borderColor: HALF_BLACK,
    backgroundColor: '#6E6E6E',
  },
  door: { width: 125, height: 136 },
  letter: { flex: 1, gap: 8 },
  salutation: { fontFamily: 'Yellowtail_400Regular', fontSize: 20, lineHeight: 28, color: HALF_BLACK },
  line: { fontFamily: Mono.italic, fontSize: 12, lineHeight: 20, color: BLACK },
  signature: {
    textAlign: 'right',
    fontFamily: Mono.medium,
    fontSize: 12,
    lineHeight: 20,
    color: HALF_BLACK,
  },
  fold: { position: 'absolute', top: -6, right: -4, pointerEvents: 'none' },
});
