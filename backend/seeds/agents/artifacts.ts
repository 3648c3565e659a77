/*
 * Fills the state with the pieces of one film: a character, a segment, a picture, a storyboard
 * frame, a script, a song and a bare entry for the Gull. Small helpers shape the chips, keywords
 * and references, and the reference constants are built once and reused by the pieces that point
 * at each other. A piece never holds another piece, only a flat reference with its id and a few
 * words to show, so segment 8102 and storyboard 8104 can name each other without a cycle in the
 * data. At the end one function plants the list in order and then changes the type of the last
 * entry.
 */
import type { Artifact, ArtifactChip, ArtifactRef } from '../../../src/core/records/agents.ts';
import type { Id } from '../../../src/core/records/shared.ts';
import type { State } from '../../state.ts';
import { plant } from '../rows.ts';

/**
 * Callers name a variant only when a chip should stand out: chip('Draft 4') gives { label: 'Draft
 * 4', variant: 'neutral' }, while chip('Lead', 'red') keeps its red.
 */
const chip = (label: string, variant = 'neutral'): ArtifactChip => ({ label, variant });
/**
 * Wraps each bare word in an object, in the order given: keywords('melody', 'rain') gives [{
 * label: 'melody' }, { label: 'rain' }]. The song uses it for its stems as well as its keywords,
 * since both lists have the same shape.
 */
const keywords = (...labels: string[]) => labels.map((label) => ({ label }));
/**
 * Both ways to illustrate a reference start as null, and look is spread last so that it wins. The
 * script passes no look and keeps both nulls; the segment passes an emoji and keeps a null
 * thumbnail. Because look may hold any field of a reference, an id or a label in it would also
 * replace the argument before it.
 */
const ref = (artifactRef: Id, type: string, label: string, look: Partial<ArtifactRef> = {}): ArtifactRef => ({
  artifactRef,
  type,
  label,
  thumbnailUrl: null,
  emoji: null,
  ...look,
});

/**
 * Named by the segment, the storyboard and the script's cast. All three hold this same object, so
 * changing it in place would change it in each of them. The thumbnail repeats the first reference
 * image of piece 8101 and has to be kept in step by hand.
 */
const keeper = ref('8101', 'Character', 'The Keeper', { thumbnailUrl: '/media/agents/ink-calm.jpg' });
/**
 * Used by storyboard 8104. The type here is a capitalised word, apart from the lower-case type
 * 'segment' that the piece itself carries.
 */
const segment = ref('8102', 'Segment', 'Rain on the pane', { emoji: '🎞️' });
/**
 * Used by storyboard 8104. Its thumbnail is the same picture as the media url of piece 8103,
 * written out a second time, so a new picture there needs a change here too.
 */
const visual = ref('8103', 'Visual', 'The light, from the sill', {
  thumbnailUrl: '/media/posts/window-lighthouse.jpg',
});
/**
 * Used by segment 8102. The label is a shorter form of the piece's title, 'Frame 7: somebody
 * waves'; nothing derives one from the other, so renaming the frame means editing both.
 */
const storyboard = ref('8104', 'Storyboard', 'Frame 7', { emoji: '🖼️' });
/**
 * Used by segment 8102, and the only one of these constants with neither a thumbnail nor an emoji,
 * so whatever draws a reference has to cope with both being null.
 */
const script = ref('8105', 'Script', 'Scene 3');
/**
 * Used by segment 8102. Its id has to match the song in the list below, as nothing here checks
 * that a reference leads to an existing piece.
 */
const music = ref('8106', 'Music', 'Leave It On', { emoji: '🎵' });

/** The pieces of “Leave It On”, a short film that Sorrel has been making for weeks. */
const pieces: readonly (Artifact & { id: Id })[] = [
  {
    id: '8101',
    type: 'character',
    detail: {
      title: 'The Keeper',
      chips: [chip('Lead', 'red'), chip('Draft 4'), chip('Approved by the gull', 'gold')],
      description:
        'Looks after a lighthouse that no ship has needed for years, and has decided not to tell it.',
      referenceImages: [
        { imageUrl: '/media/agents/ink-calm.jpg', label: 'On watch' },
        { imageUrl: '/media/agents/ink-glad.jpg', label: 'A sail!' },
        { imageUrl: '/media/agents/ink-asleep.jpg' },
      ],
      profile: [
        { label: 'Age', value: 109 },
        { label: 'Temper', value: 'Steady', valueKind: 'pill', variant: 'green' },
        { label: 'Carries', value: 'A cloth for the lens, and a second cloth for the first' },
      ],
      backstory: 'Came to deliver a parcel, found nobody in, and thought it rude to leave the lamp alone.',
      voice: [
        { label: 'Register', value: 'Low, with long gaps' },
        { label: 'Voice', value: 'keeper-dusk-02', valueKind: 'mono' },
      ],
      prompt:
        'small round night watchman, ink blue, soft paper shapes, patient eyes, lamplight from the left',
      tags: [chip('night', 'blue'), chip('loyal', 'green'), chip('quiet')],
    },
  },
  {
    id: '8102',
    type: 'segment',
    references: [keeper, storyboard, script, music],
    detail: {
      title: 'Rain on the pane',
      chips: [chip('Segment 3 of 9'), chip('Rendered', 'green')],
      media: {
        kind: 'video',
        url: '/media/films/rainy-window.mp4',
        firstFrameUrl: '/media/posts/window-umbrella.jpg',
        cornerTag: 'Take 12',
      },
      tags: [chip('interior', 'blue'), chip('one take', 'gold')],
      description: 'The camera stays at the window while the weather does the acting.',
      narration: 'It had rained for so long that the Keeper had begun to recognise some of the drops.',
      info: [
        { label: 'Frame rate', value: 24 },
        { label: 'Seed', value: '40417-rain', valueKind: 'mono' },
        { label: 'State', value: 'Final', valueKind: 'pill', variant: 'blue' },
      ],
    },
  },
  {
    id: '8103',
    type: 'visual',
    detail: {
      title: 'The light, from the sill',
      chips: [chip('Key picture', 'gold')],
      media: {
        kind: 'image',
        url: '/media/posts/window-lighthouse.jpg',
        firstFrameUrl: null,
        cornerTag: 'Poster',
      },
      tags: [chip('dusk', 'blue'), chip('warm', 'red')],
      prompt:
        'a lighthouse seen through a kitchen window, cut paper, few colours, the beam just turning away',
      negativePrompt: 'storms, shipwrecks, anything in a hurry',
      keywords: keywords('lighthouse', 'window', 'cut paper', 'evening'),
      generationParams: [
        { label: 'Steps', value: 32 },
        { label: 'Seed', value: '7700-beam', valueKind: 'mono' },
        { label: 'Style', value: 'Paper', valueKind: 'pill' },
      ],
    },
  },
  {
    id: '8104',
    type: 'storyboard',
    references: [keeper, visual, segment],
    detail: {
      title: 'Frame 7: somebody waves',
      chips: [chip('Act 2'), chip('Needs a picture', 'red')],
      // So far only its sound exists.
      media: {
        kind: 'audio',
        url: '/media/sounds/kitchen-radio.mp3',
        firstFrameUrl: null,
        cornerTag: 'Sound only',
      },
      tags: [chip('turning point', 'gold')],
      description: 'Across the bay a kitchen lamp goes off and on again. Twice.',
      narration: 'In forty years, it was the first time that anything had answered.',
      camera: [
        { label: 'Shot', value: 'Wide', valueKind: 'pill', variant: 'blue' },
        { label: 'Lens', value: '35 mm', valueKind: 'mono' },
      ],
      environment: [
        { label: 'Time', value: 'Ten past eleven' },
        { label: 'Weather', value: 'Clearing, reluctantly' },
      ],
      palette: ['#23304a', '#4a6ea2', '#9db7c9', '#f3d48b', '#e58a6b'],
      prompt:
        'dark bay, one lit window far away, a small figure on the gallery of a lighthouse, seen from behind',
    },
  },
  {
    id: '8105',
    type: 'script',
    detail: {
      title: 'Scene 3: the inspection',
      chips: [chip('Second draft'), chip('Two voices', 'blue')],
      scene: [
        { label: 'Place', value: 'The lamp room' },
        { label: 'Time', value: 'Night', valueKind: 'pill', variant: 'blue' },
      ],
      body: [
        'INT. LAMP ROOM - NIGHT',
        'The KEEPER polishes the lens. A GULL watches, as if it had been sent.',
        'GULL\nAny ships?',
        'KEEPER\nNone lost.',
        'GULL\nThat is not what I asked.',
        'KEEPER\nIt is what I keep count of.',
      ].join('\n\n'),
      characters: [keeper, ref('8107', 'Puppet', 'The Gull', { emoji: '🐦' })],
    },
  },
  {
    id: '8106',
    type: 'music',
    detail: {
      title: 'Leave It On',
      chips: [chip('Closing song', 'gold'), chip('Mixed', 'green')],
      media: { kind: 'audio', url: '/media/sounds/lullaby.mp3', firstFrameUrl: '/media/covers/lullaby.jpg' },
      lyrics: [
        '[hummed, far off]',
        '[VERSE 1]',
        'The boats are in, the bread is gone,',
        'the tide has put its slippers on.',
        '',
        '[CHORUS]',
        'Leave it on, leave it on,',
        'somebody’s not home yet.',
        '[slower each time]',
      ].join('\n'),
      audioInfo: [
        { label: 'Length', value: '0:14', valueKind: 'mono' },
        { label: 'Tempo', value: 66 },
        { label: 'Mood', value: 'Drowsy', valueKind: 'pill', variant: 'blue' },
      ],
      keywords: keywords('lullaby', 'music box', 'end titles'),
      stems: keywords('melody', 'low hum', 'rain'),
    },
  },
  { id: '8107', type: 'character', detail: { title: 'The Gull' } },
];

/**
 * The ids 8101 to 8107 are fixed, and the references repeat them as plain strings. Renumbering a
 * piece therefore means changing its reference too, including the Gull's, which is written inside
 * the script's cast.
 */
export function addArtifacts(state: State): void {
  // The Gull, 8107, goes in here as a 'character' and gets its other type from the call after the
  // loop. That call has to stay behind the loop, because planting writes the type from the list.
  for (const piece of pieces) plant(state.artifacts, piece);
  // Made with a newer tool, of a type that the app doesn't know.
  state.set('artifact', '8107', { type: 'puppet' });
}
