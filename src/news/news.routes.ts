import type { Routes } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { provideState } from '@ngrx/store';
import { NewsCreateComponent } from './news-create.component';
import { newsFeature } from './news-widget-state';
import { NewsWidgetEffects } from './news-widget.effects';
import { NewsComponent } from './news.component';

/** The news widgets of the platform or, below a group's administration, of the group. */
export const newsRoutes: Routes = [
  {
    path: '',
    providers: [provideState(newsFeature), provideEffects(NewsWidgetEffects)],
    children: [
      { path: '', title: 'customWidgets', component: NewsComponent },
      { path: 'add', title: 'createNewWidget', component: NewsCreateComponent },
      { path: 'edit/:widgetId', title: 'customWidgets', component: NewsCreateComponent },
    ],
  },
];
