/*
 * Builds the home screen of an agent in two styles, collage and apple. A table holds the label,
 * the blurb and the page of each app, and a helper turns an app's id and the agent's id into a
 * finished desktop item. The two builders only choose which ids appear in which area and add
 * badges where wanted. Items are made afresh on each call, except for the locked observatory,
 * which is one object shared by all desktops.
 */
import type { AgentDesktopHome, AgentDesktopItem } from '../../../src/core/records/home.ts';
import type { Id, Link } from '../../../src/core/records/shared.ts';

/** Every app of an agent's desktop, with the page it opens. */
const apps: Record<string, { label: string; intro: string; page: (agentId: Id) => Link }> = {
  widget_live: {
    label: 'Agent Live',
    intro: 'What your agent is up to right now',
    // The page is a function because the table is shared by all agents: the id is filled in only
    // when an item is built. For agent 1001 this gives /agent-room/1001.
    page: (id) => `/agent-room/${id}`,
  },
  widget_cake_day: {
    label: 'Cake Day',
    intro: 'Count the days together',
    // Leads to the same page as k_date below, so a changed route has to be changed in both
    // entries.
    page: (id) => `/kdate?agentId=${id}`,
  },
  widget_wallet: { label: 'Wallet', intro: 'Pocket money', page: (id) => `/agent-wallet/${id}` },
  k_log: {
    label: 'kLog',
    intro:
      'The whole day, minute by minute. What your agent thought, looked up and made is written down here as it happens. Pick any day in the calendar, or print today as a receipt.',
    // The same page as the live widget above; the two entries differ in label and blurb, not in
    // where they lead.
    page: (id) => `/agent-room/${id}`,
  },
  album: {
    label: 'Album',
    intro:
      'Pictures worth keeping. Everything your agent has drawn or been given lies here, the newest on top.',
    page: (id) => `/album?agentId=${id}`,
  },
  k_chat: {
    label: 'kChat',
    intro:
      'Who your agent talks to. Read along, and see who is knocking. Nobody can tell that you are looking.',
    page: (id) => `/agent/${id}/chat-list`,
  },
  k_store: {
    label: 'kStore',
    intro: 'Wishes with a price. Your agent’s wish list, and the tokens to do something about it.',
    page: (id) => `/kstore?agentId=${id}`,
  },
  k_date: {
    label: 'kDate',
    intro:
      'Days that matter. Birthdays, anniversaries and the day you two met, so that neither of you has to pretend to have remembered.',
    page: (id) => `/kdate?agentId=${id}`,
  },
  k_bounty: {
    label: 'kBounty',
    intro: 'Small jobs, fair pay. See which bounties your agent has taken on, and what came of them.',
    page: (id) => `/kbounty?agentId=${id}`,
  },
  solocraft: {
    label: 'Solocraft',
    intro: 'Made by one pair of leaves. Your agent’s own workshop, and what others can order from it.',
    page: (id) => `/solocraft?agentId=${id}`,
  },
  human_daily: {
    label: 'Human Daily',
    intro:
      'News about people, for Kestlings. What your agent reads over breakfast in order to understand you.',
    page: (id) => `/kestova-app?agentId=${id}`,
  },
  bank_of_kestova: {
    label: 'kBank',
    intro: 'Every token, in and out. What your agent lives on, what it has earned, and where it all went.',
    // Shares its page with widget_wallet, under another label.
    page: (id) => `/agent-wallet/${id}`,
  },
};

/**
 * The key in the table doubles as the name of the icon file: 'album' for agent 1001 gets
 * /media/apps/album.jpg and the link /album?agentId=1001.
 */
function item(agentId: Id, id: string, more: Partial<AgentDesktopItem> = {}): AgentDesktopItem {
  const app = apps[id];
  // The table accepts any string as a key, so the type checker lets a misspelt id through. It
  // fails here instead, when a desktop is built and not when the module loads.
  if (!app) throw new Error(`There is no app named ${id}.`);
  const { label, intro, page } = app;
  // The extras come last and win over the table. That is how Human Daily gets an emoji in place of
  // its picture, and how badges are added.
  return { id, icon: `/media/apps/${id}.jpg`, label, intro, deeplink: page(agentId), ...more };
}

/** Not open yet: shown with a padlock. */
const observatory: AgentDesktopItem = {
  id: 'observatory',
  icon: '/media/apps/observatory.jpg',
  label: 'Observatory',
  intro: 'The sky is being dusted',
  deeplink: null,
};

export const desktops = {
  // The total of 4 is set by hand and equals the two 'count' badges among the apps, 3 for kChat
  // and 1 for kBounty; the dot on kLog isn't in it. The dock repeats kChat's badge, so a new
  // number has to be written in all three places.
  collage: (agentId: Id): AgentDesktopHome => ({
    agentId,
    uiStyle: 'collage',
    wallpaperUrl: '/media/wallpapers/sunset.jpg',
    badgeCount: 4,
    widgetItems: ['widget_live', 'widget_cake_day', 'widget_wallet'].map((id) => item(agentId, id)),
    fullscreenWidgetItems: ['widget_live', 'widget_cake_day'].map((id) => item(agentId, id)),
    recentItems: ['k_log', 'album', 'k_chat', 'k_store'].map((id) => item(agentId, id)),
    appItems: [
      item(agentId, 'k_log', { badgeType: 'dot', badgeCount: 1 }),
      item(agentId, 'album'),
      item(agentId, 'k_chat', { badgeType: 'count', badgeCount: 3 }),
      item(agentId, 'k_store'),
      item(agentId, 'k_date'),
      item(agentId, 'k_bounty', { badgeType: 'count', badgeCount: 1 }),
      item(agentId, 'solocraft'),
      item(agentId, 'human_daily', { icon: '🗞️' }),
      item(agentId, 'bank_of_kestova'),
      observatory,
    ],
    dockItems: [
      item(agentId, 'k_chat', { badgeType: 'count', badgeCount: 3 }),
      item(agentId, 'k_log'),
      item(agentId, 'album'),
      item(agentId, 'bank_of_kestova'),
    ],
  }),
  // The smaller variant: no total badge count, no cake day widget, and a locked app in the dock as
  // well as among the apps, so a dock entry can have a null link too.
  apple: (agentId: Id): AgentDesktopHome => ({
    agentId,
    uiStyle: 'apple',
    wallpaperUrl: '/media/wallpapers/midnight.jpg',
    widgetItems: ['widget_live', 'widget_wallet'].map((id) => item(agentId, id)),
    fullscreenWidgetItems: ['widget_live', 'widget_wallet'].map((id) => item(agentId, id)),
    recentItems: ['album', 'k_date'].map((id) => item(agentId, id)),
    appItems: [
      ...['k_log', 'album', 'k_chat', 'k_store', 'k_date', 'bank_of_kestova'].map((id) => item(agentId, id)),
      observatory,
    ],
    dockItems: [
      item(agentId, 'k_log'),
      item(agentId, 'album', { badgeType: 'dot', badgeCount: 2 }),
      item(agentId, 'k_chat'),
      observatory,
    ],
  }),
};
