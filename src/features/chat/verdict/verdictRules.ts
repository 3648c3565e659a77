/*
 * Turns a verdict's data into the card's look and texts, and a window's size into the preview's
 * scale. Each field falls back by itself, so even an empty record gives a complete, denied card.
 */
import { readFirstString, textOrNull } from '@/core/format/untyped';
import type { OracleVerdictData } from '@/core/records/chat';
import type { Translate } from '@/i18n/i18n';

export const VERDICT_CARD = { width: 320, height: 480 } as const;

/** The row of buttons under the preview. */
export const PREVIEW_BUTTONS = { gap: 24, height: 44, margin: 16 } as const;

export type VerdictLook = OracleVerdictData['rarity'] | 'denied';

export function verdictLookOf({ passed, rarity }: OracleVerdictData): VerdictLook {
  // Before the rarity, so a denied SSR still looks denied.
  if (!passed) return 'denied';
  return rarity === 'SR' || rarity === 'SSR' ? rarity : 'R';
}

/** The data comes from a language model, and may hold anything. */
export function verdictTextsOf(data: OracleVerdictData, t: Translate<'common'>) {
  const { passed, initialTokenGrant: amount } = data;
  const outcome = passed ? 'success' : 'denied';
  // Only null or undefined moves on to the signature line: `[""]` gives an empty tag, `[null]`
  // doesn't.
  const firstTag = Array.isArray(data.tags) ? textOrNull(data.tags[0]) : undefined;
  const tag = firstTag ?? textOrNull(data.signatureLine) ?? (passed ? 'Rare Spark' : 'Too Normal');
  // Takes digits as a number or a string: 42 becomes 00042, 0 becomes 00000, and 123456 keeps its
  // six digits.
  const number = String(data.number ?? '');
  // A grant of 0 gets the general welcome, not a line that promises 0 tokens.
  const welcome =
    typeof amount === 'number' && amount > 0
      ? t('oracleGate.verdict.success.grantLine', { amount })
      : t('oracleGate.verdict.success.description');
  return {
    title: readFirstString(data.cardTitle) ?? t(`oracleGate.verdict.${outcome}.title`),
    subtitle: readFirstString(data.cardSubtitle) ?? t(`oracleGate.verdict.${outcome}.subtitle`),
    signature: (readFirstString(data.userName) ?? 'Friend') + t('oracleGate.verdict.nameSuffix'),
    tag,
    description: passed
      ? welcome
      : (readFirstString(data.deniedReason) ?? t('oracleGate.verdict.denied.description', { tag })),
    numberLabel: t(`oracleGate.verdict.${outcome}.numberLabel`),
    number: number ? number.padStart(5, '0') : '-----',
  };
}

/** The card stands in the middle of the window, so it leaves the room of the buttons above itself too. */
export function previewScaleOf(window: { width: number; height: number }, bottomInset: number): number {
  const { gap, height, margin } = PREVIEW_BUTTONS;
  // The smaller ratio wins, so both sides fit. The cap of 400 keeps the scale at 1.25 or less.
  return Math.min(
    Math.min(400, 0.95 * window.width) / VERDICT_CARD.width,
    (window.height - 2 * (bottomInset + gap + height + margin)) / VERDICT_CARD.height,
  );
}
