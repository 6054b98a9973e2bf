import type { Routes } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { provideState } from '@ngrx/store';
import { NewsCreateComponent } from '../../../news/news-create.component';
import { newsFeature } from '../../../news/news-widget-state';
import { NewsWidgetEffects } from '../../../news/news-widget.effects';
import { GroupAdminWidgetsComponent } from './group-admin-widgets.component';

export const groupAdminWidgetsRoutes: Routes = [
  {
    path: '',
    providers: [provideState(newsFeature), provideEffects(NewsWidgetEffects)],
    children: [
      { path: '', component: GroupAdminWidgetsComponent },
      { path: 'add', title: 'createNewWidget', component: NewsCreateComponent },
      { path: 'edit/:widgetId', title: 'customWidgets', component: NewsCreateComponent },
    ],
  },
];
