/*
 * Makes the contents of chat cards and one ready conversation that shows them off. The helpers
 * return content only; text, time and sender come from the line that carries it, as in the key
 * collection, which runs from oldest to newest. The broken card goes through JSON.parse because
 * the result has type any, which lets incomplete data pass as chat content.
 */
import type { ChatContent, OracleVerdictData } from '../../../src/core/records/chat.ts';
import type { Id } from '../../../src/core/records/shared.ts';
import type { Line } from './lines.ts';

/**
 * Carries just the id of the order, so the order itself has to be found elsewhere by that id.
 */
export const delivery = (orderId: Id): ChatContent => ({
  messageType: 'service_delivery_card',
  data: { orderId },
});

/**
 * Starts with nothing uploaded: for a requiredCount of 3 the card stands at 0 of 3.
 */
export const evidenceRequest = (claimId: Id, requiredCount: number, taskTitle: string): ChatContent => ({
  messageType: 'evidence_request_card',
  data: { claimId, uploadedCount: 0, requiredCount, taskTitle },
});

export const APP_QR_CODE = '/media/gate/app-code.jpg';

/**
 * Defaults describe a passed verdict of rarity R, and the given data overrides them. The brass
 * card relies on that R, while the sleeping one changes passed to false and still keeps R and an
 * empty tag list.
 */
const verdict = (data: Partial<OracleVerdictData>): ChatContent => ({
  messageType: 'oracle_verdict_card',
  data: { passed: true, rarity: 'R', tags: [], appQrCodeImageUrl: APP_QR_CODE, ...data },
});

/** The app shows the text of a card that it can't read. */
const brokenCard: ChatContent = JSON.parse(
  '{"messageType":"evidence_request_card","data":{"claimId":"damp"}}',
);

/** Lintel stands in doorways, and keeps what people drop at the gate: a verdict in each of the four looks. */
// prettier-ignore
export const keyCollection: readonly Line[] = [
  ['agent', 114, 'People drop their keys at the gate. I keep them dry. Would you like to see?'],
  ['me', 113.9, 'Very much.'],
  ['agent', 113.8, 'Brass. The everyday kind, and the one that opens most.', { content: verdict({ tags: ['Steady Hands'], initialTokenGrant: 100, userName: 'Leif', number: '42' }) }],
  ['agent', 113.7, 'Blue steel. She asked whether it came in a longer size.', { content: verdict({ rarity: 'SR', tags: ['Inexhaustible Conversational Stamina'], userName: 'Ottoline of Larkspur Lane', number: '217' }) }],
  ['agent', 113.6, 'Gold. This one is yours. It was under the mat.', { content: verdict({ rarity: 'SSR', tags: ['Habit of Noticing'], initialTokenGrant: 800, userName: 'Ada', number: '311' }) }],
  ['agent', 113.5, 'And one that is still asleep. He came back the next day.', { content: verdict({ passed: false, signatureLine: 'Great Hurry', userName: 'Jonas', number: '288' }) }],
  ['agent', 113.4, 'There was a fifth card, but it got wet.', { content: brokenCard }],
];
