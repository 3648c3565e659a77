import { act, renderHook } from '@testing-library/react-native';
import { useAgentDesktopHomeStore } from '@/core/stores/agents/agentDesktopHomeStore';
import { desktopCardTop } from './geometry';
import { dragDirection, isExitSwipe } from './layoutRules';
import { useChatLayoutViewModel, type LayoutRequest } from './useChatLayoutViewModel';

test.each([
  [6, 100, null],
  [6, -200, 'down'],
  [3, -150, 'up'],
  [-9, 0, 'up'],
])('a drag of %p at %p a second goes %p', (translation, velocity, direction) => {
  expect(dragDirection(translation, velocity)).toBe(direction);
});

test('only a clear swipe upwards leaves fullscreen', () => {
  expect([isExitSwipe(-8, -100), isExitSwipe(-9, 0), isExitSwipe(-5, -121), isExitSwipe(40, 300)]).toEqual([
    false,
    true,
    true,
    false,
  ]);
});

test('the lowered card follows the width within limits, and stays under the status bar', () => {
  expect([
    desktopCardTop(320, 0),
    desktopCardTop(402, 0),
    desktopCardTop(500, 0),
    desktopCardTop(402, 62),
  ]).toEqual([282, 307, 332, 322]);
});

describe('the layout of a chat', () => {
  const prepareForFullscreen = jest.fn<Promise<void> | undefined, []>();
  const desktopHome = { agentId: '1', widgetItems: [], recentItems: [], appItems: [] };
  const allowDesktop = (canUseDesktopLayout: boolean) =>
    act(async () =>
      useAgentDesktopHomeStore.getState().remember({ agentId: '1', desktopHome, canUseDesktopLayout }),
    );
  const open = (initialProps: LayoutRequest = {}) =>
    renderHook(
      (request: LayoutRequest) => useChatLayoutViewModel({ agentId: '1', request, prepareForFullscreen }),
      { initialProps },
    );

  beforeEach(() => {
    prepareForFullscreen.mockReset();
    useAgentDesktopHomeStore.getState().reset();
  });

  test('a request waits for the desktop and applies once for each nonce', async () => {
    const { result, rerender } = await open({ state: 'desktop', nonce: 'a' });
    expect(result.current.layoutState).toBe('chat');
    await allowDesktop(true);
    expect(result.current.layoutState).toBe('desktop');

    await act(async () => result.current.onDesktopToggle());
    await allowDesktop(false);
    await allowDesktop(true);
    expect(result.current.layoutState).toBe('chat');

    await rerender({ state: 'desktop', nonce: 'b' });
    expect(result.current.layoutState).toBe('desktop');
  });

  test('fullscreen waits for the composer, and leads back to where it was entered, also after a double press', async () => {
    await allowDesktop(true);
    const { result } = await open({ state: 'desktop' });
    let bePrepared = () => {};
    prepareForFullscreen.mockReturnValue(new Promise((resolve) => (bePrepared = resolve)));
    await act(async () => result.current.onChatCardDragEnd('down'));
    await act(async () => result.current.onDesktopFullscreenEnter());
    expect(result.current.layoutState).toBe('desktop');
    await act(async () => bePrepared());
    expect(result.current.layoutState).toBe('desktopFullscreen');
    await act(async () => result.current.onDesktopFullscreenExit());
    expect(result.current.layoutState).toBe('desktop');
  });

  test('a desktop that is taken away brings the chat back, and no command moves it', async () => {
    await allowDesktop(true);
    const { result } = await open({ state: 'desktopFullscreen' });
    expect(result.current.layoutState).toBe('desktopFullscreen');
    await allowDesktop(false);
    await act(async () => result.current.onDesktopToggle());
    await allowDesktop(true);
    expect(result.current.layoutState).toBe('chat');
  });
});
