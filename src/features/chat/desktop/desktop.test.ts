import { act, renderHook } from '@testing-library/react-native';
import type { AgentDesktopItem } from '@/core/records/home';
import { useAgentDesktopHomeStore } from '@/core/stores/agents/agentDesktopHomeStore';
import { badgeOf } from './desktopItems';
import { formatClockDate, englishOrdinalSuffix } from './pages/clock';
import { composePages, pageGeometry } from './pages/pageRules';
import { useDesktopItemOpener } from './useDesktopItemOpener';
import { agentAliveDays } from './widgets/agentAliveDays';

const mockNavigate = jest.fn();
jest.mock('expo-router', () => ({ useRouter: () => ({ navigate: mockNavigate }) }));

const item = (id: string, more: Partial<AgentDesktopItem> = {}): AgentDesktopItem => ({
  id,
  icon: '🌱',
  label: id,
  deeplink: `/${id}`,
  ...more,
});

test.each<[Partial<AgentDesktopItem>, string | undefined]>([
  [{ badgeType: 'dot', badgeCount: 1 }, 'dot'],
  [{ badgeType: 'dot' }, undefined],
  [{ badgeCount: 5 }, undefined],
  [{ badgeType: 'count', badgeCount: 5, deeplink: '' }, 'count'],
  [{ badgeType: 'count', badgeCount: 5, deeplink: null }, undefined],
])('an item with %j has the badge %p', (more, kind) => {
  expect(badgeOf(item('album', more))?.kind).toBe(kind);
});

test.each([
  [false, 874, 7, [0, 7]],
  [false, 874, 8, [0, 7, 1]],
  [false, 874, 28, [0, 7, 20, 1]],
  [false, 380, 13, [0, 7, 4, 2]],
  [true, 874, 28, [0, 28]],
])('apple: %p, %p high: %p apps fill pages of %j', (isApple, height, count, sizes) => {
  const apps = Array.from({ length: count }, (_, at) => item(String(at)));
  const pages = composePages(isApple, apps, pageGeometry({ width: 402, height }, isApple).appsPerPage);
  expect(pages.map(({ appItems }) => appItems.length)).toEqual(sizes);
  expect(pages.flatMap(({ appItems }) => appItems)).toEqual(apps);
});

test('the clock', () => {
  const morning = new Date(2026, 11, 17, 9, 5);
  expect(formatClockDate('EN', morning)).toBe('Thursday, December 17th');
  expect(formatClockDate('zh', morning)).toBe('12月17日星期四');
  expect([1, 2, 3, 4, 11, 12, 13, 21, 22, 23, 30].map(englishOrdinalSuffix).join(' ')).toBe(
    'st nd rd th th th th st nd rd th',
  );
});

test.each([
  ['2026-03-08T13:00:00Z', 1],
  ['2026-03-08T12:00:00Z', 2],
  ['2026-04-01T00:00:00Z', 1],
  ['long ago', 1],
])('an agent of %s has lived %p days', (createdAt, days) => {
  expect(agentAliveDays(createdAt, Date.UTC(2026, 2, 10, 12))).toBe(days);
});

test.each([
  ['album', [['/album']]],
  ['locked', []],
  ['docked', []],
])(
  'a link to the item %s opens %j once the desktop is known, however often that changes',
  async (linkedItemId, opened) => {
    mockNavigate.mockClear();
    useAgentDesktopHomeStore.getState().reset();
    const showToast = jest.fn();
    await renderHook(() => useDesktopItemOpener({ agentId: '1', linkedItemId, showToast }));
    for (const badgeCount of [1, 2]) {
      const items = {
        recentItems: [item('album')],
        appItems: [item('locked', { deeplink: null })],
        dockItems: [item('docked')],
      };
      const desktopHome = { agentId: '1', badgeCount, widgetItems: [], ...items };
      await act(async () => useAgentDesktopHomeStore.getState().remember({ agentId: '1', desktopHome }));
    }
    expect(mockNavigate.mock.calls).toEqual(opened);
    expect(showToast).not.toHaveBeenCalled();
  },
);
