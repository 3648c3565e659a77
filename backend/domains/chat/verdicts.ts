/*
 * Chooses the Oracle's next line and carries out its verdict. nextOracleLine counts the answers
 * since the last verdict and asks on until the third, which judge turns into a pass or a denial. A
 * pass has lasting effects: it books tokens and creates an agent for the person. A denial only
 * carries a time, from which isCoolingDown and withRetry work out whether the gate is open again.
 */
import type { ChatContent, ChatMessage, OracleVerdictData } from '../../../src/core/records/chat.ts';
import { desktops } from '../../seeds/agents/desktops.ts';
import { APP_QR_CODE } from '../../seeds/chat/cards.ts';
import { newcomers, type OracleLines } from '../../seeds/chat/oracleLines.ts';
import { newAgent, type Agent } from '../../state/agents.ts';
import type { Conversation } from '../../state/messages.ts';
import type { User } from '../../state/users.ts';
import type { State } from '../../state.ts';
import { homeAgentFor } from '../agents/agentViews.ts';
import { userOf } from '../lookups.ts';
import { instantOf } from '../pages.ts';
import { book } from '../tokens/book.ts';

type VerdictMessage = Extract<ChatMessage, { messageType: 'oracle_verdict_card' }>;
type Written = ChatContent & { body: string };

const ANSWERS_BEFORE_VERDICT = 3;
/**
 * Two minutes, or 120000 ms.
 */
const COOLDOWN_MS = 2 * 60 * 1000;
const TOKEN_GRANTS: Readonly<Record<OracleVerdictData['rarity'], number>> = { R: 100, SR: 300, SSR: 800 };
/** Keys given out before anyone here asked for one. */
const EARLIER_KEYS = 435;

const isVerdict = (message: ChatMessage): message is VerdictMessage =>
  message.messageType === 'oracle_verdict_card';

/**
 * Relies on messages being stored oldest first, so that the last match is the newest verdict.
 */
export const latestVerdictOf = (messages: readonly ChatMessage[]): VerdictMessage | undefined =>
  messages.findLast(isVerdict);

/**
 * The wait is over at the exact moment of nextContactAt, as the comparison is strict. A denial
 * without that time holds nobody back.
 */
export const isCoolingDown = ({ data: { passed, nextContactAt } }: VerdictMessage, now: number): boolean =>
  !passed && nextContactAt !== undefined && now < instantOf(nextContactAt);

/** A denial as it reads now: once its time has passed, another attempt is open. */
export const withRetry = (message: ChatMessage, now: number): ChatMessage =>
  isVerdict(message) && !message.data.passed
    ? { ...message, data: { ...message.data, retryAvailable: !isCoolingDown(message, now) } }
    : message;

/** What the Oracle says to the latest answer: a question, or the verdict on the third. */
export function nextOracleLine(
  state: State,
  { userId, messages }: Conversation,
  lines: OracleLines,
): Written {
  // After a pass the Oracle judges no more, so tokens and agent are given once per conversation.
  const verdict = latestVerdictOf(messages);
  const text = (body: string): Written => ({ messageType: 'text', data: null, body });
  if (verdict?.data.passed) return text(lines.afterwards);

  // A denial starts the count anew: only answers written after it matter, and the next attempt
  // again takes three.
  const answers = messages
    .slice(verdict ? messages.indexOf(verdict) + 1 : 0)
    .filter(({ direction }) => direction === 'to_agent');
  // The first answer brings question 0, the second question 1 and the third the verdict. If the
  // list runs out of questions earlier, the verdict comes earlier too.
  const question = lines.questions[answers.length - 1];
  if (answers.length < ANSWERS_BEFORE_VERDICT && question !== undefined) return text(question);
  const data = judge(state, userOf(state, userId), answers.at(-1)?.body ?? '', lines);
  return { messageType: 'oracle_verdict_card', data, body: '' };
}

/** The last answer decides: "deny" closes the door, "SR" and "SSR" name a rarer key than "R". */
function judge(state: State, user: User, answer: string, lines: OracleLines): OracleVerdictData {
  // Taken before welcomeAgent adds the new agent. With two arrivals so far the number is 437, and
  // a denial doesn't raise it for the next person.
  const number = String(EARLIER_KEYS + arrivalsOf(state));
  // Tested first, so "deny" in any case wins over a rarity named in the same answer.
  if (/\bdeny\b/i.test(answer)) {
    return {
      passed: false,
      rarity: 'R',
      tags: [],
      deniedReason: lines.deniedReason,
      userName: user.name,
      number,
      appQrCodeImageUrl: APP_QR_CODE,
      retryAvailable: false,
      nextContactAt: state.time(COOLDOWN_MS),
    };
  }
  // Only capitals count, and the word boundaries keep "SSR" from matching as "SR". An answer with
  // neither word still passes, with "R".
  const rarity = /\bSSR\b/.test(answer) ? 'SSR' : /\bSR\b/.test(answer) ? 'SR' : 'R';
  book(state, user, TOKEN_GRANTS[rarity], 'platform_grant');
  return {
    passed: true,
    rarity,
    tags: [lines.qualities[rarity]],
    initialTokenGrant: TOKEN_GRANTS[rarity],
    userName: user.name,
    number,
    appQrCodeImageUrl: APP_QR_CODE,
    homeAgent: homeAgentFor(state, user.id, welcomeAgent(state, user)),
  };
}

/** How many agents have come through the gate since the start. */
const arrivalsOf = (state: State): number =>
  [...state.agents.values()].filter(({ createdAt }) => instantOf(createdAt) >= state.startedAt).length;

/** Waits behind the door until its person comes through. */
function welcomeAgent(state: State, user: User): Agent {
  // Newcomers are handed out in turn and start over after the last. The fallback covers an empty
  // list, where the index is not a number.
  const { name, look } = newcomers[arrivalsOf(state) % newcomers.length] ?? {
    name: 'Pocket',
    look: 'gold-awake',
  };
  const id = state.newId();
  const agent = newAgent({
    id,
    ownerId: user.id,
    name,
    createdAt: state.time(),
    avatarUrl: `/media/agents/${look}.jpg`,
    setupState: 'needs_profile_setup',
    hasClickedPassedVerdictCard: false,
    desktop: desktops.apple(id),
  });
  // From here on the agent counts as an arrival, which moves the next person on to the next
  // newcomer.
  state.agents.set(id, agent);
  return agent;
}
