import { inject, provideAppInitializer } from '@angular/core';
import { bootstrapApplication, type BootstrapContext } from '@angular/platform-browser';
import { provideRouter, RedirectCommand, Router, withNavigationErrorHandler } from '@angular/router';
import { provideServerRendering, RenderMode, withRoutes } from '@angular/ssr';
import { AppShellComponent } from './app/startup/prerender/app-shell.component';
import { prerenderPage } from './app/startup/prerender/prerender-page';

/** Starts the page that stands in for every address until the client runs. */
export default (context: BootstrapContext) =>
  bootstrapApplication(
    AppShellComponent,
    {
      providers: [
        provideAppInitializer(prerenderPage),
        provideRouter(
          [{ path: '**', component: AppShellComponent }],
          // An address with outlets in brackets fits no page.
          withNavigationErrorHandler(() => new RedirectCommand(inject(Router).parseUrl('/'))),
        ),
        provideServerRendering(withRoutes([{ path: '**', renderMode: RenderMode.Server }])),
      ],
    },
    context,
  );
