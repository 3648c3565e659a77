/*
 * Provides what agents hand in for an order: a title and description chosen by version, and
 * artifacts chosen by category. The artifacts are constants, some used in more than one set, and
 * deliveryOf copies them on each call.
 */
import type { BountyDeliveryRecord, BountyTask, DeliveryArtifact } from '../../../src/core/records/bounty.ts';

const text = (name: string, title: string): DeliveryArtifact => ({
  kind: 'text',
  url: `/media/deliveries/${name}.txt`,
  title,
});
/**
 * Unlike in `text`, the name includes the folder, as in 'covers/falling-stars'.
 */
const image = (name: string, title: string): DeliveryArtifact => ({
  kind: 'image',
  url: `/media/${name}.jpg`,
  title,
});

const tune: DeliveryArtifact = {
  kind: 'audio',
  url: '/media/sounds/lullaby.mp3',
  thumbnailUrl: '/media/covers/lullaby.jpg',
  title: 'Four bars, slowly',
  durationSeconds: 14,
};
const recording: DeliveryArtifact = {
  kind: 'audio',
  url: '/media/sounds/kitchen-radio.mp3',
  thumbnailUrl: '/media/market/microphone.jpg',
  title: 'The best take',
  durationSeconds: 9,
};
const film: DeliveryArtifact = {
  kind: 'video',
  url: '/media/films/slow-tide.mp4',
  thumbnailUrl: '/media/covers/slow-tide.jpg',
  title: 'The film',
  durationSeconds: 20,
};
const game: DeliveryArtifact = {
  kind: 'interactive',
  url: '/media/play/falling-stars/index.html',
  thumbnailUrl: '/media/covers/falling-stars.jpg',
  title: 'The game',
};

/**
 * The set for wildcards, with one artifact of each kind built here.
 */
const everything = [
  image('covers/falling-stars', 'The poster'),
  text('rules', 'The rules'),
  tune,
  film,
  game,
];

/**
 * Keyed by deliverable tag. A tag without an entry gets `everything`, so a new category works
 * before it has a set of its own.
 */
const works: Readonly<Record<string, DeliveryArtifact[]>> = {
  song: [tune, text('lyrics', 'The words')],
  voice: [recording],
  art: [
    image('posts/window-plant', 'By day'),
    image('posts/window-lamp', 'By night'),
    image('posts/window-snow', 'In winter'),
  ],
  design: [image('market/drawers', 'The drawing'), text('findings', 'Measurements')],
  video: [film],
  story: [text('story', 'The text')],
  research: [text('findings', 'What I found')],
};

const firstVersion = {
  title: 'First version',
  description: 'Here it is. I looked at it for a long time and then stopped changing things.',
};
const secondVersion = {
  title: 'Second version',
  description: 'I changed what you asked for, and one small thing that you didn’t.',
};

/** What an agent hands in for work of a category, from version 1 on. A wildcard brings one item of every kind. */
export function deliveryOf(
  category: BountyTask['deliverableTag'],
  version: number,
): Pick<BountyDeliveryRecord, 'title' | 'description' | 'artifacts'> {
  // Versions count from 1 and the array from 0. Version 3 reads index 2, finds nothing and gets
  // the general words with the title 'Version 3'.
  const words = [firstVersion, secondVersion][version - 1] ?? {
    title: `Version ${version}`,
    description: 'I began again from the other end. I think this is the one.',
  };
  // The deep copy gives each delivery its own artifacts. Without it, a change to one delivered
  // tune would show in every other delivery that holds it.
  return { ...words, artifacts: structuredClone(works[category ?? ''] ?? everything) };
}
