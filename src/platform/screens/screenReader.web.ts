/** What phones call a selected button is a pressed one here. */
export const selectedState = (isSelected: boolean | undefined) => ({ 'aria-pressed': isSelected });

export const IMAGE_BUTTON_ROLE = 'button';
