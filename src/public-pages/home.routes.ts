import type { Routes } from '@angular/router';
import { HomeComponent } from './home/home.component';
import { LoggedOutHomeGuard } from './home/logged-out-home.guard';
import { WelcomeComponent } from './home/welcome.component';

/** The page that a visitor sees at the root address. */
export const homeRoutes: Routes = [
  {
    path: '',
    title: '',
    component: HomeComponent,
    children: [
      {
        path: '',
        pathMatch: 'full',
        component: WelcomeComponent,
        canActivate: [LoggedOutHomeGuard],
        // Who has just signed in may be sent back here, by an address that leads nowhere.
        runGuardsAndResolvers: 'always',
      },
    ],
  },
];
