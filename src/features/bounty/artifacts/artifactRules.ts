import { capitalize } from '@/core/format/text';
import { formatDuration } from '@/core/format/time';
import type { DeliveryArtifact } from '@/core/records/bounty';

/** "Video · 1:01" */
export function describeArtifact({
  kind,
  durationSeconds,
}: Pick<DeliveryArtifact, 'kind' | 'durationSeconds'>): string {
  if (durationSeconds == null) return capitalize(kind);
  const duration = formatDuration(Math.floor(durationSeconds), { compactUnderMinute: true }) ?? '0s';
  return `${capitalize(kind)} · ${duration}`;
}

/** A string literal that can't end the script element it stands in: it holds no "<". */
const scriptLiteral = (text: string) => JSON.stringify(text).replaceAll('<', '\\u003c');

/** The page that plays a delivered film or sound with the browser's own controls. */
export function buildPlayerPage({ kind, url, title }: DeliveryArtifact): string {
  const element = kind === 'video' ? 'video' : 'audio';
  return `<!doctype html>
<html>
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1, viewport-fit=cover">
<style>
html, body { height: 100%; margin: 0; background: #111; color: #f5f5f5; color-scheme: dark; font: 14px system-ui, sans-serif; }
body { box-sizing: border-box; display: flex; flex-direction: column; justify-content: center; gap: 10px; padding: 14px; }
#title { flex: none; overflow: hidden; opacity: 0.8; text-overflow: ellipsis; white-space: nowrap; }
#media { width: 100%; background: #000; }
video { flex: 1; min-height: 0; border-radius: 8px; object-fit: contain; }
audio { border-radius: 27px; }
</style>
</head>
<body>
<div id="title"></div>
<${element} id="media" controls playsinline preload="metadata"></${element}>
<script>
document.getElementById('title').textContent = ${scriptLiteral(title ?? kind)};
document.getElementById('media').src = ${scriptLiteral(url)};
</script>
</body>
</html>`;
}

/** The picture that stands for an item. Only an image's own address is one. */
export const pictureOf = ({ kind, url, thumbnailUrl }: DeliveryArtifact): string | null =>
  thumbnailUrl || (kind === 'image' && url) || null;
