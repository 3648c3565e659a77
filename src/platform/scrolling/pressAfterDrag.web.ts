/** Releasing the mouse also fires a click where it was pressed, in the same turn of the event loop. */
export function cancelPressAfterDrag(): void {
  const swallow = (event: Event) => {
    event.stopPropagation();
    // Keeps a link from opening.
    event.preventDefault();
  };
  window.addEventListener('click', swallow, { capture: true, once: true });
  setTimeout(() => window.removeEventListener('click', swallow, { capture: true }));
}
