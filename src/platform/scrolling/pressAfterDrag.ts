/** To be called when a drag ends, so that the button on which it began isn't pressed. Phones see to that themselves. */
export function cancelPressAfterDrag(): void {}
