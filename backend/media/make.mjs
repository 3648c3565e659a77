// Makes the pictures, films and sounds of the seeded world from the drawings beside this file; both are committed.
// Run: node backend/media/make.mjs [pattern of the names to make]
import { Resvg } from '@resvg/resvg-js';
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { chmodSync, mkdirSync, rmSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';
import { fileURLToPath } from 'node:url';
import appCode from './drawings/appCode.mjs';
import desktop from './drawings/desktop.mjs';
import films from './drawings/films.mjs';
import market from './drawings/market.mjs';
import portraits from './drawings/portraits.mjs';
import press from './drawings/press.mjs';
import scenes from './drawings/scenes.mjs';
import store from './drawings/store.mjs';
import { pcm, SAMPLE_RATE, tune } from './sound.mjs';

const FRAMES_PER_SECOND = 15;
/**
 * Matches anywhere in a name, without the folder media/ before it: 'card' makes the gift cards and
 * the postcards too.
 */
const wanted = new RegExp(process.argv[2] ?? '');
/**
 * Finds the program beside the package.json of its package. That package is for Linux on x64, so
 * elsewhere the script stops here unless it is installed all the same.
 */
const encoder = fileURLToPath(
  new URL('ffmpeg', import.meta.resolve('@ffmpeg-installer/linux-x64/package.json')),
);
// The package arrives without the right to run when its install script was not allowed.
chmodSync(encoder, 0o755);

/**
 * Also creates the folder, so a path can be written to as soon as it is returned.
 */
const fileOf = (path) => {
  const file = fileURLToPath(new URL(`public/${path}`, import.meta.url));
  mkdirSync(dirname(file), { recursive: true });
  return file;
};
/**
 * Only the width is given; the height follows from the picture's proportions. System fonts stay
 * out, so the result doesn't depend on those of the machine.
 */
const draw = (svg, width) =>
  new Resvg(svg, { fitTo: { mode: 'width', value: width }, font: { loadSystemFonts: false } }).render();

/** Runs the encoder on what `feed` writes. */
async function encode(parameters, feed) {
  const run = spawn(encoder, ['-loglevel', 'error', '-y', ...parameters], {
    stdio: ['pipe', 'inherit', 'inherit'],
  });
  // Listens before anything is written. If the encoder ended early and nobody listened yet, the
  // wait below would never finish.
  const ended = once(run, 'close');
  // Waits whenever the pipe is full. As films feed a generator, the next frame is drawn only then,
  // and raw frames don't pile up in memory.
  for (const chunk of feed) if (!run.stdin.write(chunk)) await once(run.stdin, 'drain');
  run.stdin.end();
  const [code] = await ended;
  if (code !== 0) throw new Error(`The encoder ended with ${code}.`);
}

/**
 * On equal names the later table wins. The press pictures stay apart because they go to
 * provider-media.
 */
const pictures = { ...portraits, ...desktop, ...scenes, ...market, ...store, ...appCode };
for (const [name, { svg, width, transparent }] of Object.entries(pictures)) {
  if (!wanted.test(name)) continue;
  const png = draw(svg, width).asPng();
  // JPEG has no transparency, so these pictures remain PNG and skip the encoder.
  if (transparent) writeFileSync(fileOf(`media/${name}.png`), png);
  else await encode(['-f', 'png_pipe', '-i', '-', '-q:v', '3', fileOf(`media/${name}.jpg`)], [png]);
}
for (const [name, { svg, width }] of Object.entries(press)) {
  if (wanted.test(name))
    await encode(
      ['-f', 'png_pipe', '-i', '-', '-q:v', '3', fileOf(`provider-media/image/${name}.jpg`)],
      [draw(svg, width).asPng()],
    );
}

/**
 * Describes the headerless samples that pcm writes. It ends with -i, so the input has to follow
 * directly.
 */
const raw = ['-f', 's16le', '-ar', String(SAMPLE_RATE), '-ac', '1', '-i'];
const sounds = {
  'sounds/lullaby': { seconds: 14 },
  'sounds/kitchen-radio': { seconds: 9, beat: 0.21, tide: 0 },
};
for (const [name, what] of Object.entries(sounds)) {
  if (wanted.test(name))
    await encode([...raw, '-', '-b:a', '96k', fileOf(`media/${name}.mp3`)], [pcm(tune(what))]);
}

for (const [name, { width, height, seconds, frame }] of Object.entries(films)) {
  if (!wanted.test(name)) continue;
  // The encoder reads the sound from a file, since its input carries the pictures.
  const sound = fileOf(`media/${name}.wav`);
  await encode([...raw, '-', sound], [pcm(tune({ seconds }))]);
  // Four seconds make 60 frames, and frame gets i / 59, so that it sees both 0 and 1. The pixels
  // carry no size, so each drawing must come out at exactly width by height.
  const count = seconds * FRAMES_PER_SECOND;
  const frames = function* () {
    for (let i = 0; i < count; i++) yield draw(frame(i / (count - 1)), width).pixels;
  };
  await encode(
    [
      '-f',
      'rawvideo',
      '-pix_fmt',
      'rgba',
      '-s',
      `${width}x${height}`,
      '-r',
      String(FRAMES_PER_SECOND),
      '-i',
      '-',
    ]
      .concat(['-i', sound])
      // What every phone and browser plays.
      .concat(['-c:v', 'libx264', '-pix_fmt', 'yuv420p', '-preset', 'veryslow', '-crf', '27', '-g', '60'])
      .concat(['-c:a', 'aac', '-b:a', '64k', '-shortest', '-movflags', '+faststart'])
      .concat(fileOf(`media/${name}.mp4`)),
    frames(),
  );
  // The sound is now inside the film. If the encoder fails, the error leaves the loop before this
  // line and the file remains.
  rmSync(sound);
}
