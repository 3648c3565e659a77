import { useEffect } from 'react';
import { create } from 'zustand';
import { useAuthIdentity } from '@/core/session/identity';
import { useRequireLogin } from '@/navigation/signIn/gates';
import { DEFAULT_WORLD_SEGMENT, isPublicWorldSegment, type WorldSegment } from '../shared/SegmentControl';

interface Segments {
  /** A choice holds for the user who made it. */
  chosen: { segment: WorldSegment; sessionEpoch: number } | null;
  /** Asked for before the login guard let it open. */
  pending: WorldSegment | null;
}

/** Outside the screen, which a sign-in replaces. */
const useSegments = create<Segments>(() => ({ chosen: null, pending: null }));

const open = (segment: WorldSegment, sessionEpoch: number) =>
  useSegments.setState({ chosen: { segment, sessionEpoch }, pending: null });

/** Which feed World shows. A guest who asks for Following gets it after signing in. */
export function useWorldSegment() {
  const { isAuthenticated, sessionEpoch } = useAuthIdentity();
  const { requireLogin } = useRequireLogin();
  const chosen = useSegments((state) => state.chosen);

  useEffect(() => {
    const { pending } = useSegments.getState();
    if (isAuthenticated && pending) open(pending, sessionEpoch);
  }, [isAuthenticated, sessionEpoch]);

  return {
    active: chosen?.sessionEpoch === sessionEpoch ? chosen.segment : DEFAULT_WORLD_SEGMENT,
    choose(segment: WorldSegment) {
      if (isPublicWorldSegment(segment) || requireLogin()) open(segment, sessionEpoch);
      else useSegments.setState({ pending: segment });
    },
  };
}
