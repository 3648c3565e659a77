/** Call this when a drag ends, so that the button on which it began isn't pressed. Not needed on phones. */
export function cancelPressAfterDrag(): void {}
