import type { NewsWidgetItem } from './news-widget-item';

/** The widgets between the two places move up or down by one. */
export function moveWidget(widgets: readonly NewsWidgetItem[], { id, order }: NewsWidgetItem): NewsWidgetItem[] {
  const moved = widgets.filter((widget) => widget.id === id);
  return widgets
    .filter((widget) => !moved.includes(widget))
    .toSpliced(order - 1, 0, ...moved)
    .map((widget, index) => ({ ...widget, order: index + 1 }));
}
