/*
 * Chooses a moment's layout and works out its like state before and after a tap, without any state
 * of its own.
 */
import type { HeartbeatLog } from '@/core/records/rooms';
import type { HeartbeatLogLikeState } from '../logs/dayPages';
import { indexForId, meaningful } from '../roomRules';

/**
 * The id picks a position in this list, so reordering or adding skins changes the look of existing
 * moments.
 */
const SKINS = ['classic', 'kraft', 'gingham'] as const;
type MomentSkin = (typeof SKINS)[number];

const momentSkinForLog = (logId: string): MomentSkin => SKINS[indexForId(logId, SKINS.length)] ?? 'classic';

/** A moment with a picture shows it; one with words alone has the skin of its id. */
export function momentLayoutOf(
  { id, data }: HeartbeatLog,
  hasPictureFailed = false,
): MomentSkin | 'picture' | 'bare' {
  if (meaningful(data?.imageUrl) && !hasPictureFailed) return 'picture';
  return meaningful(data?.title) || meaningful(data?.description) ? momentSkinForLog(id) : 'bare';
}

export const likeStateOf = ({ likeCount, likedByMe }: HeartbeatLog): HeartbeatLogLikeState => ({
  likeCount: likeCount ?? 0,
  likedByMe: likedByMe === true,
});

/**
 * 3 liked becomes 2 not liked; 0 liked stays at 0 instead of falling to -1.
 */
export const toggledLike = ({ likeCount, likedByMe }: HeartbeatLogLikeState): HeartbeatLogLikeState => ({
  likeCount: Math.max(0, likeCount + (likedByMe ? -1 : 1)),
  likedByMe: !likedByMe,
});
