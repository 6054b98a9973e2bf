/** Marks pictures that do not load, for which the styles keep a quiet place. */
export function markBrokenPictures(document: Document): void {
  const mark = ({ target, type }: Event): void => {
    if (target instanceof HTMLImageElement) {
      target.classList.toggle('broken', type === 'error');
    }
  };
  // These events do not bubble.
  document.addEventListener('error', mark, true);
  document.addEventListener('load', mark, true);
}
