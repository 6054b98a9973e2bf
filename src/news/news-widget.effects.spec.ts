import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { type Action, provideState, provideStore, Store } from '@ngrx/store';
import { answer, provideTestGateway } from '../testing/gateway';
import type { NewsWidgetItem } from './news-widget-item';
import { newsFeature } from './news-widget-state';
import { NewsWidgetActions } from './news-widget.actions';
import { NewsWidgetEffects } from './news-widget.effects';

const all = '/news/admin/widgets';
const widget = (id: number, order: number, isShow = true) => ({ id, order, isShow }) as NewsWidgetItem;

const dispatch = (action: Action) => TestBed.inject(Store).dispatch(action);
const shown = () => TestBed.inject(Store).selectSignal(newsFeature.selectWidgets)();

beforeEach(() => {
  TestBed.configureTestingModule({
    providers: [
      provideTestGateway(),
      provideRouter([]),
      provideStore(),
      provideState(newsFeature),
      provideEffects(NewsWidgetEffects),
    ],
  });
  dispatch(NewsWidgetActions.getNewsWidgets({}));
  answer(all, [widget(1, 1), widget(2, 2), widget(3, 3)]);
});

it('changes of a widget only what was changed here, and shows how others have left the list', () => {
  dispatch(NewsWidgetActions.updateOrderNewsWidgets({ widget: widget(1, 2) }));
  dispatch(NewsWidgetActions.updateIsShowNewsWidgets({ widget: widget(3, 3, false) }));
  // Somebody else has hidden the first one.
  answer(all, [widget(1, 1, false), widget(2, 2), widget(3, 3)]);
  expect(answer(`${all}/1`, true).request.body).toEqual(widget(1, 2, false));
  // Then the last one came first.
  answer(all, [widget(3, 1), widget(2, 2), widget(1, 3, false)]);
  expect(answer(`${all}/3`, true).request.body).toEqual(widget(3, 1, false));
  expect(shown()).toEqual([widget(3, 1, false), widget(2, 2), widget(1, 3, false)]);
});

it('hides one while another is being deleted, which stays away', () => {
  dispatch(NewsWidgetActions.deleteNewsWidgets({ ids: [3] }));
  dispatch(NewsWidgetActions.updateIsShowNewsWidgets({ widget: widget(1, 1, false) }));
  answer('/news/admin/widget/delete', true);
  answer(all, [widget(1, 1), widget(2, 2)]);
  answer(`${all}/1`, true);
  expect(shown()).toEqual([widget(1, 1, false), widget(2, 2)]);
});
