import type { NearWindowDirective } from './near-window.directive';
import type { RowView } from './row-view';

/** In milliseconds, for what comes on demand once a page is drawn. */
const TIME_TO_DRAW = 500;

/** Where somebody is in a list: at the first row that the window shows, so many pixels below its edge. */
export interface ReadingPlace {
  row: RowView;
  top: number;
}

export function placeIn(rows: readonly NearWindowDirective[]): ReadingPlace | undefined {
  for (const { element, view } of rows) {
    const { top, bottom } = element.getBoundingClientRect();
    if (bottom > 0) {
      return { row: view(), top };
    }
  }
  return undefined;
}

/** Scrolls there, and stays there while the rows above take on their height. */
export function goTo({ row, top }: ReadingPlace, rows: readonly NearWindowDirective[], list: Element): void {
  const element = rows.find(({ view }) => view() === row)?.element;
  if (element) {
    const scroll = () => scrollBy({ top: element.getBoundingClientRect().top - top, behavior: 'instant' });
    scroll();
    const observer = new ResizeObserver(scroll);
    observer.observe(list);
    setTimeout(() => observer.disconnect(), TIME_TO_DRAW);
  }
}
