/*
 * Runs the reducer by itself, without a store: each test first loads widgets and then applies the
 * action in question to that state.
 */
import type { NewsWidgetItem } from './news-widget-item';
import { newsFeature } from './news-widget-state';
import { NewsWidgetActions } from './news-widget.actions';

const widget = (id: number, order: number) => ({ id, order, title: `${id}` }) as NewsWidgetItem;

it('moves a widget over several places and counts all anew', () => {
  const loaded = newsFeature.reducer(
    undefined,
    NewsWidgetActions.getNewsWidgetsSuccess({ widgets: [1, 2, 3, 4].map((id) => widget(id, id)) }),
  );
  // Without widget 1 the list is 2, 3, 4. Place 3 puts it before 4.
  const moved = newsFeature.reducer(loaded, NewsWidgetActions.updateOrderNewsWidgets({ widget: widget(1, 3) }));
  expect(moved.widgets?.map(({ id, order }) => [id, order])).toEqual([
    [2, 1],
    [3, 2],
    [1, 3],
    [4, 4],
  ]);
});

// Null, not an empty list, is expected here.
it('forgets one group’s widgets when another’s are asked for', () => {
  const loaded = newsFeature.reducer(undefined, NewsWidgetActions.getNewsWidgetsSuccess({ widgets: [widget(1, 1)] }));
  expect(newsFeature.reducer(loaded, NewsWidgetActions.getNewsWidgets({ groupId: 5 })).widgets).toBeNull();
});
