import { createFeature, createReducer, createSelector, on } from '@ngrx/store';
import { moveWidget } from './move-widget';
import type { NewsWidgetItem } from './news-widget-item';
import { NewsWidgetActions } from './news-widget.actions';

export interface NewsWidgetListState {
  /** Nothing until they have arrived. */
  widgets: readonly NewsWidgetItem[] | null;
  hasFailed: boolean;
}

const initialState: NewsWidgetListState = { widgets: null, hasFailed: false };

const change = (
  { widgets, ...state }: NewsWidgetListState,
  update: (widgets: readonly NewsWidgetItem[]) => readonly NewsWidgetItem[],
): NewsWidgetListState => ({ ...state, widgets: widgets && update(widgets) });

/** The widgets of the platform or of one group: whichever were asked for last. */
export const newsFeature = createFeature({
  name: 'news',
  reducer: createReducer(
    initialState,
    on(NewsWidgetActions.getNewsWidgets, () => initialState),
    on(NewsWidgetActions.getNewsWidgetsSuccess, (_, { widgets }) => ({ widgets: widgets ?? [], hasFailed: false })),
    on(NewsWidgetActions.updateNewsWidgetsSuccess, (state, { widget }) =>
      change(state, (widgets) => widgets.map((other) => (other.id === widget.id ? widget : other))),
    ),
    // At once: a card that jumps back until the server has answered would confuse.
    on(NewsWidgetActions.updateOrderNewsWidgets, (state, { widget }) =>
      change(state, (widgets) => moveWidget(widgets, widget)),
    ),
    on(NewsWidgetActions.deleteNewsWidgetsSuccess, (state, { ids }) =>
      change(state, (widgets) => widgets.filter(({ id }) => !ids.includes(id))),
    ),
    on(NewsWidgetActions.newsWidgetsError, (state) => ({ ...state, hasFailed: state.widgets === null })),
  ),
  extraSelectors: ({ selectWidgets }) => ({
    selectVideoChatWidgetId: createSelector(
      selectWidgets,
      (widgets) => widgets?.find(({ isVideoChat }) => isVideoChat)?.id ?? 0,
    ),
  }),
});
