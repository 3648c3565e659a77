/*
 * Picks a line icon for an artifact's kind, with one size and colour shared by all of them.
 */
import {
  AudioWorkIcon,
  ImageWorkIcon,
  InteractiveWorkIcon,
  TextWorkIcon,
  VideoWorkIcon,
} from '@/ui/icons/line';
import { inkBlackAlpha } from '@/ui/tokens';

const LOOK = { size: 20, color: inkBlackAlpha(0.5) };

export function ArtifactKindIcon({ kind }: { kind: string }) {
  switch (kind) {
    case 'video':
      return <VideoWorkIcon {...LOOK} />;
    case 'audio':
      return <AudioWorkIcon {...LOOK} />;
    case 'interactive':
      return <InteractiveWorkIcon {...LOOK} />;
    case 'image':
      return <ImageWorkIcon {...LOOK} />;
    // Also the case for text itself: any string not listed above ends here, so something is drawn
    // for every kind.
    default:
      return <TextWorkIcon {...LOOK} />;
  }
}
