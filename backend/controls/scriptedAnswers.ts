import { setTimeout as wait } from 'node:timers/promises';
import type { Controls, Match, NextAnswer } from '../../src/core/records/controls.ts';
import { readableBody, type Exchange, type Part, type Reply } from '../http/exchange.ts';
import { isRecord } from '../http/json.ts';
import { cursorIn, pageOfLongList, withCursor } from './longLists.ts';

type LoggedRequest = ReturnType<Controls['requests']>[number];

/** A development server runs for days. */
const LOG_LENGTH = 2000;

/** Lets tests decide how the next requests are answered, and remembers all that came. */
export class ScriptedAnswers {
  #rules: { rule: NextAnswer; fits: Fits; left: number }[] = [];
  #log: { request: LoggedRequest; user: string | null }[] = [];

  add(rule: NextAnswer): void {
    const { times = 1 } = rule;
    this.#rules.push({ rule, fits: fitsFor(rule), left: times === 0 ? Infinity : times });
  }

  reset(): void {
    this.#rules = [];
    this.#log = [];
  }

  /** In the order of arrival; one that is not answered yet has the status 0. */
  requests(match?: Match): LoggedRequest[] {
    const fits = match ? fitsFor(match) : () => true;
    return this.#log.filter(({ request, user }) => fits(request, user)).map(({ request }) => request);
  }

  async answer(part: Part, exchange: Exchange): Promise<Reply> {
    const { method, query, headers } = exchange;
    const path = exchange.path.replace(/^api\/v1\//, '');
    const user = part.userOf?.(exchange) ?? null;
    const request: LoggedRequest = {
      method,
      path,
      query: Object.fromEntries(query),
      headers: definedOnly(headers),
      body: readableBody(exchange),
      status: 0,
      at: new Date().toISOString(),
    };
    this.#log.push({ request, user });
    if (this.#log.length > LOG_LENGTH) this.#log.shift();

    const rule = this.#take(request, user);
    const reply = rule ? await answerByRule(rule, part, exchange) : await part.answer(exchange);
    request.status = reply.status;
    return reply;
  }

  /** Rules with a number of uses come first, in the order they were given; then the latest lasting one. */
  #take(request: LoggedRequest, user: string | null): NextAnswer | undefined {
    const fitting = this.#rules.filter(({ fits, left }) => left > 0 && fits(request, user));
    const found = fitting.find(({ left }) => left !== Infinity) ?? fitting.at(-1);
    if (found) found.left -= 1;
    return found?.rule;
  }
}

/** Answers that wait for minutes keep no server alive that was closed meanwhile. */
const delay = ({ delayMs }: NextAnswer) => wait(delayMs, undefined, { ref: false });

async function answerByRule(rule: NextAnswer, part: Part, exchange: Exchange): Promise<Reply> {
  if (rule.drop === 'before') {
    await delay(rule);
    return { status: 0, broken: true };
  }
  const reply = await replyOf(rule, part, exchange);
  // The delay comes after the handling: a late answer tells what held when its request came.
  await delay(rule);
  return rule.drop === 'after' ? { status: 0, broken: true } : reply;
}

async function replyOf(rule: NextAnswer, part: Part, exchange: Exchange): Promise<Reply> {
  const { raw, status, code, message, details, headers } = rule;
  if (raw) {
    const { contentType = 'text/plain; charset=utf-8' } = raw;
    return { status: raw.status, headers: { 'Content-Type': contentType, ...headers }, body: raw.body };
  }
  if (status !== undefined || code !== undefined) {
    return part.refuse({ status: status ?? 400, code, message, details, headers });
  }
  const reply = { ...(await part.answer(rule.rows ? forFirstPage(exchange) : exchange)) };
  reply.headers = { ...reply.headers, ...headers };
  if ('json' in reply) {
    // A copy: what a delayed answer says must not follow later changes.
    reply.json = structuredClone(reply.json);
    if (rule.rows && reply.status === 200) reply.json = pageOfLongList(reply.json, rule.rows, exchange.query);
    if (rule.repeatCursor) reply.json = withCursor(reply.json, cursorIn(exchange.query), true);
    if (rule.patch) reply.json = patched(reply.json, rule.patch);
  }
  return reply;
}

function forFirstPage(exchange: Exchange): Exchange {
  const query = new URLSearchParams(exchange.query);
  query.delete('cursor');
  query.delete('before');
  return { ...exchange, query };
}

type Fits = (request: LoggedRequest, user: string | null) => boolean;

/** `*` stands for one segment, or at the very beginning for any number of them. */
function fitsFor({ path: wanted, method, user: person }: Match): Fits {
  if (typeof wanted !== 'string') throw new Error('Name the path of the requests that are meant.');
  const pattern = wanted
    .replace(/^\/?(api\/v1\/)?/, '')
    .replace(/[.+?^${}()|[\]\\]/g, '\\$&')
    .replace(/^\*/, '.+')
    .replaceAll('*', '[^/]+');
  const path = new RegExp(`^${pattern}$`);
  return (request, user) =>
    path.test(request.path) &&
    (method === undefined || method.toUpperCase() === request.method) &&
    (person === undefined || person === user);
}

/** Lays values over a record, level by level; a list takes a record with positions as keys. */
function patched(value: unknown, patch: unknown): unknown {
  if (!isRecord(patch)) return patch;
  if (Array.isArray(value))
    return value.map((entry, at) => (at in patch ? patched(entry, patch[at]) : entry));
  const changed = Object.entries(patch).map(([name, change]) => [
    name,
    patched(isRecord(value) ? value[name] : undefined, change),
  ]);
  return { ...(isRecord(value) ? value : {}), ...Object.fromEntries(changed) };
}

const definedOnly = (headers: Exchange['headers']): Record<string, string> =>
  Object.fromEntries(
    Object.entries(headers).flatMap(([name, value]) => (value === undefined ? [] : [[name, value]])),
  );
