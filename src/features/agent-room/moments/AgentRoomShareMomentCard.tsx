/*
 * Draws a shared moment in the layout that `momentLayoutOf` picks from its picture, its words and
 * its id. The two paper skins place the time and the pills themselves, while the other layouts
 * share the caption above and the pills below that are drawn here. A picture that fails to load is
 * reported through `onError`, which makes the card choose again as if it had none.
 */
import { Image } from 'expo-image';
import { StyleSheet, View } from 'react-native';
import { useFormats } from '@/core/format/useFormats';
import { useBrokenPicture } from '@/core/media/brokenPicture';
import type { HeartbeatLog } from '@/core/records/rooms';
import { useTextFace } from '@/ui/text/useTextFace';
import { inkBlackAlpha } from '@/ui/tokens';
import { RoomColors } from '../roomLook';
import { meaningful } from '../roomRules';
import { MomentBody, MomentWords, TimeCaption } from './momentParts';
import { hasPills, MomentPills } from './MomentPills';
import { momentLayoutOf } from './momentRules';
import { GinghamMoment, KraftMoment } from './paperSkins';

export function AgentRoomShareMomentCard({ log }: { log: HeartbeatLog }) {
  const time = useFormats().formatContextualTime(log.createdAt);
  const picture = meaningful(log.data?.imageUrl);
  const { isBroken, onError } = useBrokenPicture(picture);
  // Once the picture is broken, a moment with a title or description falls back to the skin of its
  // id, and one without either becomes "bare": just the time and any pills.
  const layout = momentLayoutOf(log, isBroken);

  return (
    <View testID={`moment-${log.id}`}>
      {layout === 'kraft' ? (
        <KraftMoment log={log} time={time} />
      ) : layout === 'gingham' ? (
        <GinghamMoment log={log} time={time} />
      ) : (
        <>
          <TimeCaption time={time} />
          {layout === 'picture' ? <PictureRow log={log} picture={picture} onError={onError} /> : null}
          {layout === 'classic' ? <TiltedNote log={log} /> : null}
          {hasPills(log) ? (
            <View style={styles.pills}>
              <MomentPills log={log} />
            </View>
          ) : null}
        </>
      )}
    </View>
  );
}

/**
 * The picture beside the words. `recyclingKey` follows the picture, so a view reused for another
 * moment doesn't show the last image while the new one loads.
 */
function PictureRow({
  log,
  picture,
  onError,
}: {
  log: HeartbeatLog;
  picture: string | null;
  onError: () => void;
}) {
  const face = useTextFace();
  return (
    <MomentBody log={log} style={styles.row}>
      <Image
        source={picture}
        recyclingKey={picture}
        accessibilityLabel=""
        contentFit="cover"
        cachePolicy="disk"
        onError={onError}
        style={styles.picture}
      />
      <View style={styles.beside}>
        <MomentWords
          log={log}
          titleStyle={[styles.rowTitle, face('700')]}
          descriptionStyle={[styles.rowDescription, face('400')]}
        />
      </View>
    </MomentBody>
  );
}

/**
 * Words alone on a slightly turned note. The pills are drawn outside it by the card and so stay
 * level.
 */
function TiltedNote({ log }: { log: HeartbeatLog }) {
  const face = useTextFace();
  return (
    <MomentBody log={log} style={styles.note}>
      <MomentWords
        log={log}
        titleStyle={[styles.noteTitle, face('700')]}
        descriptionStyle={[styles.noteDescription, face('400')]}
      />
    </MomentBody>
  );
}

const TINT = inkBlackAlpha(0.05);

/**
 * At its full width of 320 the row leaves 172 for the words: 320 less 24 of padding, 112 of
 * picture and 12 of gap. `beside` needs its `flex: 1` to wrap long words within that space.
 */
const styles = StyleSheet.create({
  pills: { marginTop: 12 },
  row: {
    width: '100%',
    maxWidth: 320,
    alignSelf: 'center',
    flexDirection: 'row',
    alignItems: 'flex-start',
    gap: 12,
    padding: 12,
    borderRadius: 12,
    backgroundColor: TINT,
  },
  picture: { width: 112, height: 133, borderRadius: 12, backgroundColor: RoomColors.pillTint },
  beside: { flex: 1, gap: 8 },
  rowTitle: { fontSize: 14, lineHeight: 18, color: RoomColors.textPrimary },
  rowDescription: { fontSize: 12.8, lineHeight: 18.3, color: RoomColors.textMuted },
  note: {
    gap: 8,
    marginVertical: 4,
    paddingHorizontal: 14,
    paddingVertical: 16,
    borderRadius: 11,
    backgroundColor: TINT,
    transform: [{ rotate: '-2deg' }],
  },
  noteTitle: { textAlign: 'center', fontSize: 18, lineHeight: 24, color: RoomColors.textPrimary },
  noteDescription: { fontSize: 13, lineHeight: 18, color: RoomColors.textMuted },
});
