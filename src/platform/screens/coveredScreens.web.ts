// On a phone a screen keeps its size under another one. The router takes it out of a browser's layout instead: a list
// then measures every row as 0 high, draws all of them, loads page after page and loses its place.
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
