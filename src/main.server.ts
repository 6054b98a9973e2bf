import { provideAppInitializer } from '@angular/core';
import { bootstrapApplication, type BootstrapContext } from '@angular/platform-browser';
import { provideRouter } from '@angular/router';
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
        provideRouter([{ path: '**', component: AppShellComponent }]),
        provideServerRendering(withRoutes([{ path: '**', renderMode: RenderMode.Server }])),
      ],
    },
    context,
  );
