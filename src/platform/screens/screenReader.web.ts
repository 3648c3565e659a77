/** ARIA has no `aria-selected` for buttons. */
export const selectedState = (isSelected: boolean | undefined) => ({ 'aria-pressed': isSelected });

/**
 * ARIA has no `imagebutton` role.
 */
export const IMAGE_BUTTON_ROLE = 'button';

/**
 * Browsers don't tell a page whether a screen reader is on.
 */
export const useScreenReader = (): boolean => false;

export const leadCursorTo = (): void => undefined;

export const announce = (): void => undefined;

export const pressedWithoutTouch = () => ({});
