/** A mouse that lets go also clicks whatever it went down on, within the same turn of the event loop. */
export function cancelPressAfterDrag(): void {
  const swallow = (event: Event) => {
    event.stopPropagation();
    // Of a link.
    event.preventDefault();
  };
  window.addEventListener('click', swallow, { capture: true, once: true });
  setTimeout(() => window.removeEventListener('click', swallow, { capture: true }));
}
