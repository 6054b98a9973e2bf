import type { NearWindowDirective } from './near-window.directive';
import type { RowView } from './row-view';

/** In milliseconds, until the rows above have come and need no room for their pictures any more. */
const TIME_TO_SETTLE = 4000;

/** Where somebody is in a list: at the first row that the window shows, so many pixels below its edge. */
export interface ReadingPlace {
  row: RowView;
  top: number;
}

/** Scrolls there, and stays there while the rows above take on their height, or until somebody reads on. */
export function goTo({ row, top }: ReadingPlace, rows: readonly NearWindowDirective[], list: Element): void {
  const element = rows.find(({ view }) => view() === row)?.element;
  if (element) {
    const scroll = () => {
      if (element.isConnected) {
        scrollBy({ top: element.getBoundingClientRect().top - top, behavior: 'instant' });
      }
    };
    scroll();
    const observer = new ResizeObserver(scroll);
    observer.observe(list);
    const stop = () => observer.disconnect();
    setTimeout(stop, TIME_TO_SETTLE);
    ['wheel', 'pointerdown', 'keydown'].forEach((move) => addEventListener(move, stop, { once: true, passive: true }));
  }
}
