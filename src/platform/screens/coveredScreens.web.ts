// Phones keep the layout of a covered screen. In browsers the router sets `display: none`: a list then
// measures every row as 0 high, renders all of them, loads page after page and loses its scroll position.
if (typeof document !== 'undefined') {
  const sheet = document.createElement('style');
  sheet.textContent = `
    #root [inert][style*='display: none'] {
      display: flex !important;
      visibility: hidden;
    }`;
  document.head.append(sheet);
}

export {};
