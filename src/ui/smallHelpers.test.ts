/*
 * Checks small helpers for badges, forms, sharing, blur fills and design tokens in one table. The
 * test body only compares two finished values, as the helpers have already run by then.
 */
import { formatUnreadCount } from './badges/UnreadBadge';
import { keyboardOffset } from './forms/useKeyboardAvoidance';
import { buildShareMessage } from './share';
import { fallbackFill } from './surfaces/compatBlur';
import { createTextStyle, getFontFamily, inkBlackAlpha } from './tokens';

// A row holds a name, the actual value and the expected one. The calls run while the table is
// built, so a helper that throws stops the whole table instead of failing one row. The first row
// expects 800 - 480 = 320, not the keyboard's own height of 300.
test.each([
  ['keyboard with its upper edge', keyboardOffset({ height: 300, screenY: 480 }, 800), 320],
  ['keyboard without it', keyboardOffset({ height: 300, screenY: NaN }, 800), 300],
  ['no keyboard', keyboardOffset(null, 800), 0],
  ['message before title', buildShareMessage({ url: ' u ', message: ' m ', title: 't' }), 'm\nu'],
  ['title for a blank message', buildShareMessage({ url: 'u', message: ' ', title: 't' }), 't\nu'],
  ['link alone', buildShareMessage({ url: 'u' }), 'u'],
  ['99 unread', formatUnreadCount(99), '99'],
  ['100 unread', formatUnreadCount(100), '99+'],
  ['none unread', formatUnreadCount(0), null],
  ['ink beyond its range', inkBlackAlpha(1.7), 'rgba(63, 63, 63, 1)'],
  ['Chinese by its first letters', getFontFamily('ZH_tw'), 'NotoSansSC'],
  ['Japanese caption', createTextStyle('Caption', 'ja').fontFamily, 'NotoSansJP_400Regular'],
  ['material tint', fallbackFill('systemChromeMaterialDark'), 'rgba(16, 16, 18, 0.42)'],
  ['plain material tint', fallbackFill('systemMaterialLight'), 'rgba(250, 250, 250, 0.82)'],
  ['unknown tint', fallbackFill('sepia'), 'rgba(240, 240, 240, 0.72)'],
])('%s', (_, actual, expected) => {
  expect(actual).toEqual(expected);
});
