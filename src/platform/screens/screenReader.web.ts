/** ARIA has no `aria-selected` for buttons. */
export const selectedState = (isSelected: boolean | undefined) => ({ 'aria-pressed': isSelected });

export const IMAGE_BUTTON_ROLE = 'button';

export const announce = (): void => undefined;
