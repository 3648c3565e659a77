/*
 * Builds small HTML pages straight from the backend's state. The owns method decides which paths
 * come here, and answer relies on that: whatever is not a legal or invite page it treats as a
 * share link. Each page goes through one template, which escapes the title but takes its content
 * as finished HTML, so the functions that build content escape what they put in.
 */
import type { Id, Url } from '../../src/core/records/shared.ts';
import { isVisibleTo } from '../domains/lookups.ts';
import type { Exchange, Part, Reply } from '../http/exchange.ts';
import type { Refusal } from '../refusals.ts';
import type { State } from '../state.ts';
import { PRIVACY_POLICY, TERMS_OF_USE, type LegalText } from './legalTexts.ts';

const APP_SCHEME = 'kestova://';
/** What share links point at: the same paths are routes of the app. */
const SHARED_THING = /^(content|agent)\/([^/]+)$/;
/**
 * Only letters and digits, 4 to 20 of them: 'AB12' counts as a code, 'AB1' and 'AB-12' do not.
 */
const INVITE_CODE = /^[A-Za-z0-9]{4,20}$/;

/** The public web site: legal pages, the invite page, and what a share link shows without the app. */
export class Website implements Part {
  readonly #state: State;
  /** The web app is served here, too, and shows shared things itself. */
  readonly #hasWebApp: boolean;

  constructor(state: State, hasWebApp: boolean) {
    this.#state = state;
    this.#hasWebApp = hasWebApp;
  }

  owns(path: string): boolean {
    const isOwn = path === 'en/terms-of-use' || path === 'en/privacy-policy' || path === 'invite';
    // With the web app present, share links are left unclaimed here, so that the app's own routes
    // can show them.
    return isOwn || (!this.#hasWebApp && SHARED_THING.test(path));
  }

  answer({ path, query }: Exchange): Reply {
    if (path === 'en/terms-of-use') return legalPage(TERMS_OF_USE);
    if (path === 'en/privacy-policy') return legalPage(PRIVACY_POLICY);
    if (path === 'invite') return invitePage(query.get('code') ?? '');
    return this.#sharedThing(path);
  }

  refuse({ status, message = 'This page is not available.', headers }: Refusal): Reply {
    // The status after the spread replaces the template's 200, and headers of the refusal win over
    // the HTML ones.
    return { ...page('Kestova', `<p>${escape(message)}</p>`), status, headers: { ...HTML, ...headers } };
  }

  #sharedThing(path: string): Reply {
    // For 'agent/x1' the kind is 'agent' and the id 'x1'; the id ends at the path's end, as the
    // pattern allows no further slash.
    const [, kind, id = ''] = SHARED_THING.exec(path) ?? [];
    const preview = kind === 'agent' ? agentPreview(this.#state, id) : contentPreview(this.#state, id);
    if (!preview) return this.refuse({ status: 404 });
    const { title, text, pictureUrl } = preview;
    const picture = pictureUrl ? `<img src="${escape(pictureUrl)}" alt="">` : '';
    return page(title, `${picture}<p>${escape(text ?? '')}</p>${appLink(path)}`);
  }
}

interface Preview {
  title: string;
  text: string | null;
  pictureUrl: Url | null;
}

function agentPreview(state: State, id: Id): Preview | undefined {
  const agent = state.agents.get(id);
  return agent && { title: agent.name, text: agent.bio, pictureUrl: agent.avatarUrl };
}

function contentPreview(state: State, id: Id): Preview | undefined {
  const content = state.contents.get(id);
  // The viewer is null because this page knows no account. Hidden and missing posts both give
  // undefined, and so the same 404, which does not reveal that a hidden post exists.
  if (!content || !isVisibleTo(null, content)) return undefined;
  const { title, text, media } = content;
  return {
    title: title ?? 'A post on Kestova',
    text,
    pictureUrl: media.thumbnailUrl ?? media.images?.[0] ?? null,
  };
}

const HTML = { 'Content-Type': 'text/html; charset=utf-8' };

/**
 * Replaces in a single pass, so the ampersand of a new entity is not escaped again: '<' becomes
 * '&#60;'. Quotes are included because the results also stand inside attributes.
 */
const escape = (text: string) => text.replace(/[&<>"']/g, (character) => `&#${character.charCodeAt(0)};`);
const appLink = (target: string) =>
  `<p><a class="button" href="${APP_SCHEME}${escape(target)}">Open in Kestova</a></p>`;

function legalPage({ title, sections }: LegalText): Reply {
  const text = sections.map(
    ([heading, paragraph]) => `<h2>${escape(heading)}</h2><p>${escape(paragraph)}</p>`,
  );
  return page(title, text.join('\n'));
}

function invitePage(code: string): Reply {
  // A code that fits the pattern needs no escaping in the HTML and no encoding in the link. With
  // any other, the page still appears, but names no code and links to plain activation.
  const isCode = INVITE_CODE.test(code);
  const shown = isCode ? `<p>Your invite code is <strong>${code}</strong>.</p>` : '';
  const target = isCode ? `activation?inviteCode=${code}` : 'activation';
  return page(
    'You are invited to Kestova',
    `${shown}<p>Open it on your phone to wake your agent.</p>${appLink(target)}`,
  );
}

/**
 * Content is inserted as it stands, so callers must escape it; titles are passed raw, since
 * escaping them twice would show the entities.
 */
const page = (title: string, content: string): Reply => ({
  status: 200,
  headers: HTML,
  body: `<!doctype html>
<html lang="en">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${escape(title)}</title>
<style>
body { max-width: 40rem; margin: 0 auto; padding: 2rem 1.25rem; font: 1rem/1.6 system-ui, sans-serif; color: #1f1b16; background: #fafafa }
img { max-width: 100%; border-radius: 1rem }
h1 { font-size: 1.6rem } h2 { margin-top: 2rem; font-size: 1.1rem }
.button { display: inline-block; padding: .6rem 1.4rem; border-radius: 2rem; color: #fff; background: #1f1b16; text-decoration: none }
</style>
</head>
<body>
<h1>${escape(title)}</h1>
${content}
</body>
</html>
`,
});
