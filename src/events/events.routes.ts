import type { Routes } from '@angular/router';
import { EventsComponent } from './board/events.component';

/** For the portal and below the address of a group, which the pages learn from their address. */
export const eventsRoutes: Routes = [
  { path: '', title: 'events', component: EventsComponent },
  {
    path: ':eventId',
    title: 'events',
    loadComponent: () => import('./page/event-page.component').then((m) => m.EventPageComponent),
  },
];
