/**
 * A tapped short link is reported twice: by the system at once, and by the attribution service, usually later and
 * sometimes repeatedly. The first report opens its target, and both ask here whether they are the first.
 */
let lastTarget: string | undefined;
/** When the service was the first to report it. */
let aheadSince = -Infinity;

/** After this time a report of the system is another tap. */
const HEAD_START_MS = 5000;

/** For the system, which reports every tap once. Of some links only the service knows the target. */
export function isNewTap(target: string | undefined): boolean {
  const isKnown = Date.now() - aheadSince < HEAD_START_MS && (target ?? lastTarget) === lastTarget;
  aheadSince = -Infinity;
  if (!isKnown) lastTarget = target;
  return !isKnown;
}

/** For the attribution service, which also reports the link that led to the install. */
export function isNewTarget(target: string): boolean {
  if (target === lastTarget) return false;
  lastTarget = target;
  aheadSince = Date.now();
  return true;
}
