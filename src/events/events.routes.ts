import type { Routes } from '@angular/router';
import { EventsComponent } from './board/events.component';
import { editedEventResolver, eventCreateGuard, EventEditPermissionGuard } from './form/event-form.guards';

const loadForm = () => import('./form/event-create.component').then((m) => m.EventCreateComponent);

/** The pages learn from their address whether they are those of a group. */
export const eventsRoutes: Routes = [
  { path: '', title: 'events', component: EventsComponent },
  {
    path: 'post',
    title: 'postEvent',
    data: { routeForPermissions: 'createevents' },
    canActivate: [eventCreateGuard],
    loadComponent: loadForm,
  },
  {
    path: ':eventId',
    title: 'events',
    loadComponent: () => import('./page/event-page.component').then((m) => m.EventPageComponent),
  },
  {
    path: ':eventId/edit',
    title: 'editEvent',
    data: { routeForPermissions: 'createevents' },
    canActivate: [EventEditPermissionGuard],
    resolve: { event: editedEventResolver },
    loadComponent: loadForm,
  },
  { path: 'edit/:eventId', redirectTo: ':eventId/edit' },
];

/** In a group its author may change an event without the right to post others. */
export const groupEventsRoutes: Routes = eventsRoutes.map((route) =>
  route.path === ':eventId/edit' ? { ...route, data: undefined } : route,
);
