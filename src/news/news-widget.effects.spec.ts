import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { provideState, provideStore, Store } from '@ngrx/store';
import { answer, provideTestGateway } from '../testing/gateway';
import type { NewsWidgetItem } from './news-widget-item';
import { newsFeature } from './news-widget-state';
import { NewsWidgetActions } from './news-widget.actions';
import { NewsWidgetEffects } from './news-widget.effects';

const all = '/news/admin/widgets';
const widget = (id: number, order: number, isShow = true) => ({ id, order, isShow }) as NewsWidgetItem;

it('changes of a widget only what was changed here, and shows how others have left the list', () => {
  TestBed.configureTestingModule({
    providers: [
      provideTestGateway(),
      provideRouter([]),
      provideStore(),
      provideState(newsFeature),
      provideEffects(NewsWidgetEffects),
    ],
  });
  const store = TestBed.inject(Store);
  const shown = store.selectSignal(newsFeature.selectWidgets);
  store.dispatch(NewsWidgetActions.getNewsWidgets({}));
  answer(all, [widget(1, 1), widget(2, 2), widget(3, 3)]);

  store.dispatch(NewsWidgetActions.updateOrderNewsWidgets({ widget: widget(1, 2) }));
  store.dispatch(NewsWidgetActions.updateIsShowNewsWidgets({ widget: widget(3, 3, false) }));
  // Somebody else has hidden the first one.
  answer(all, [widget(1, 1, false), widget(2, 2), widget(3, 3)]);
  expect(answer(`${all}/1`, true).request.body).toEqual(widget(1, 2, false));
  // Then the last one came first.
  answer(all, [widget(3, 1), widget(2, 2), widget(1, 3, false)]);
  expect(answer(`${all}/3`, true).request.body).toEqual(widget(3, 1, false));
  expect(shown()).toEqual([widget(3, 1, false), widget(2, 2), widget(1, 3, false)]);
});
