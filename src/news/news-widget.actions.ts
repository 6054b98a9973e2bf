import { createActionGroup, props } from '@ngrx/store';
import type { NewsWidgetItem } from './news-widget-item';

/** Whose widgets: without an id the platform's. */
interface Scope {
  groupId?: number;
}

export const NewsWidgetActions = createActionGroup({
  source: 'NewsWidget',
  events: {
    'Get NewsWidgets': props<Scope>(),
    'Get NewsWidgets Success': props<Scope & { widgets: NewsWidgetItem[] | null }>(),
    /** Carries the widget as it should be. */
    'Update isShow NewsWidgets': props<Scope & { widget: NewsWidgetItem }>(),
    'Toggle Widget Button': props<{ groupId: number; widget: NewsWidgetItem }>(),
    'Update NewsWidgets Success': props<{ widget: NewsWidgetItem }>(),
    /** The widget takes the place that its `order` names. */
    'Update order NewsWidgets': props<Scope & { widget: NewsWidgetItem }>(),
    'Delete NewsWidgets': props<Scope & { ids: readonly number[] }>(),
    'Delete NewsWidgets Success': props<{ ids: readonly number[] }>(),
    'NewsWidgets Error': props<{ error: unknown }>(),
  },
});
