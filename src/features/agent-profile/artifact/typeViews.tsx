/**
 * One view for each type of artifact. The section titles are the studio's own terms. They are meant to read the same in
 * every language, so they stand here and not in the text tables.
 */
import type { Artifact } from '@/core/records/agents';
import { AudioWaveformPlayer } from '@/features/feed/shared/media/AudioWaveformPlayer';
import { MediaBlock, ReferenceChips, ReferenceImages } from './linkBlocks';
import { Hero, PillRow } from './pieces';
import { CodeBlock, Keywords, Lyrics, Narration, Palette, Paragraph, SpecSection } from './textBlocks';

/**
 * Extract picks the member of the Artifact union with the given type, so each view sees the detail
 * fields of its own type. The constraint on Type rejects a name that no artifact has. The views
 * hand `from` on to the media and reference blocks.
 */
interface ViewProps<Type extends Artifact['type']> {
  artifact: Extract<Artifact, { type: Type }>;
  from?: string;
}

export function CharacterDetail({ artifact, from }: ViewProps<'character'>) {
  // A missing detail becomes an empty object, so its fields read as undefined. Hero, PillRow,
  // Paragraph, SpecSection and CodeBlock then draw nothing, and the view needs no checks of its
  // own. The other views rely on the same step.
  const detail = artifact.detail ?? {};
  return (
    <>
      <Hero title={detail.title} chips={detail.chips} />
      <Paragraph text={detail.description} />
      <ReferenceImages title="参考图" images={detail.referenceImages} from={from} />
      <SpecSection title="人物档案" rows={detail.profile} />
      <Paragraph title="背景故事" text={detail.backstory} />
      <SpecSection title="声线" rows={detail.voice} />
      <CodeBlock title="Generation prompt" text={detail.prompt} />
      <PillRow chips={detail.tags} />
    </>
  );
}

/**
 * The references are read from the artifact itself and not from its detail, so they are still
 * passed on when the detail is missing.
 */
export function SegmentDetail({ artifact, from }: ViewProps<'segment'>) {
  const detail = artifact.detail ?? {};
  return (
    <>
      <Hero title={detail.title} chips={detail.chips} />
      <MediaBlock media={detail.media} title={detail.title} from={from} />
      <PillRow chips={detail.tags} />
      <Paragraph text={detail.description} />
      <Narration text={detail.narration} />
      <SpecSection title="信息" rows={detail.info} />
      <ReferenceChips title="引用" references={artifact.references} from={from} />
    </>
  );
}

/**
 * Follows the order of SegmentDetail down to the narration, then splits the facts into camera and
 * environment and adds the palette and the prompt. The description has a heading here, which makes
 * Paragraph wrap it in a Section.
 */
export function StoryboardDetail({ artifact, from }: ViewProps<'storyboard'>) {
  const detail = artifact.detail ?? {};
  return (
    <>
      <Hero title={detail.title} chips={detail.chips} />
      <MediaBlock media={detail.media} title={detail.title} from={from} />
      <PillRow chips={detail.tags} />
      <Paragraph title="描述" text={detail.description} />
      <Narration text={detail.narration} />
      <SpecSection title="相机" rows={detail.camera} />
      <SpecSection title="环境" rows={detail.environment} />
      <Palette title="配色" colors={detail.palette} />
      <ReferenceChips title="引用" references={artifact.references} from={from} />
      <CodeBlock title="Prompt" text={detail.prompt} />
    </>
  );
}

/**
 * Tags and keywords are separate fields: tags become coloured pills under the media, keywords
 * outlined capsules in a section of their own. The 'muted' variant sets the negative prompt apart
 * from the prompt above it, as both use the same kind of box.
 */
export function VisualDetail({ artifact, from }: ViewProps<'visual'>) {
  const detail = artifact.detail ?? {};
  return (
    <>
      <Hero title={detail.title} chips={detail.chips} />
      <MediaBlock media={detail.media} title={detail.title} warmGlow from={from} />
      <PillRow chips={detail.tags} />
      <CodeBlock title="Prompt" text={detail.prompt} />
      <CodeBlock title="Negative prompt" text={detail.negativePrompt} variant="muted" />
      <Keywords title="Tags" keywords={detail.keywords} />
      <SpecSection title="生成参数" rows={detail.generationParams} />
    </>
  );
}

/**
 * The characters come from the detail, unlike the references of a segment or a storyboard, which
 * hang on the artifact.
 */
export function ScriptDetail({ artifact, from }: ViewProps<'script'>) {
  const detail = artifact.detail ?? {};
  return (
    <>
      <Hero title={detail.title} chips={detail.chips} />
      <SpecSection title="场景" rows={detail.scene} />
      <CodeBlock title="剧本" text={detail.body} variant="script" />
      <ReferenceChips title="出场角色" references={detail.characters} from={from} />
    </>
  );
}

/**
 * Takes no `from`, because none of its blocks needs a way back.
 */
export function MusicDetail({ artifact }: ViewProps<'music'>) {
  const detail = artifact.detail ?? {};
  const { media } = detail;
  // The player needs both an audio kind and a URL. Media of another kind, or audio without a URL,
  // leaves the player out while the rest of the page still shows.
  return (
    <>
      <Hero title={detail.title} chips={detail.chips} />
      {media?.kind === 'audio' && media.url ? <AudioWaveformPlayer mediaUrl={media.url} /> : null}
      <Lyrics title="歌词" lyrics={detail.lyrics} />
      <SpecSection title="音频参数" rows={detail.audioInfo} />
      <Keywords title="标签" keywords={detail.keywords} />
      <Keywords title="分轨" keywords={detail.stems} />
    </>
  );
}
