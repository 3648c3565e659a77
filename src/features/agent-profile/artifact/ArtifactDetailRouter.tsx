/*
 * Shows an artifact's page as a scrolling column and picks its content by the artifact's type. The
 * outer component owns scrolling and spacing, the inner one only the choice, so each type's view
 * brings just its blocks.
 */
import { ScrollView, StyleSheet, Text } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { Artifact } from '@/core/records/agents';
import { useTranslation } from '@/i18n/i18n';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { pageHorizontalPadding, Spacing } from '@/ui/tokens';
import {
  CharacterDetail,
  MusicDetail,
  ScriptDetail,
  SegmentDetail,
  StoryboardDetail,
  VisualDetail,
} from './typeViews';

/**
 * Added to the safe area's bottom inset: with an inset of 34 the last block ends 74 above the
 * screen's edge.
 */
const SPACE_BELOW_BLOCKS = 40;

interface ArtifactDetailRouterProps {
  artifact: Artifact;
  /**
   * Handed on to the type's view for its links; the music view takes none.
   */
  from?: string;
}

export function ArtifactDetailRouter(props: ArtifactDetailRouterProps) {
  const { bottom } = useSafeAreaInsets();
  return (
    <ScrollView
      testID="artifact-page"
      contentContainerStyle={[styles.blocks, { paddingBottom: bottom + SPACE_BELOW_BLOCKS }]}
    >
      <TypeView {...props} />
    </ScrollView>
  );
}

/**
 * Each case narrows the artifact to the shape its view expects, so the switch has to stay on the
 * type itself.
 */
function TypeView({ artifact, from }: ArtifactDetailRouterProps) {
  const { t } = useTranslation('artifact');
  const text = useTextStyles();
  switch (artifact.type) {
    case 'character':
      return <CharacterDetail artifact={artifact} from={from} />;
    case 'segment':
      return <SegmentDetail artifact={artifact} from={from} />;
    case 'visual':
      return <VisualDetail artifact={artifact} from={from} />;
    case 'storyboard':
      return <StoryboardDetail artifact={artifact} from={from} />;
    case 'script':
      return <ScriptDetail artifact={artifact} from={from} />;
    case 'music':
      return <MusicDetail artifact={artifact} />;
    // A type without a view of its own gets a short text instead of an empty page.
    default:
      return <Text style={text.bodyQuiet}>{t('states.unsupported')}</Text>;
  }
}

const styles = StyleSheet.create({
  blocks: {
    gap: Spacing.lg,
    paddingTop: Spacing.md,
    paddingHorizontal: pageHorizontalPadding,
  },
});
