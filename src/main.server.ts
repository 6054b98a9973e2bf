import { provideAppInitializer } from '@angular/core';
import { bootstrapApplication, type BootstrapContext } from '@angular/platform-browser';
import { provideRouter } from '@angular/router';
import { provideServerRendering, RenderMode, withRoutes } from '@angular/ssr';
import { prerenderPage } from './app/startup/prerender/prerender-page';
import { PrerenderedPageComponent } from './app/startup/prerender/prerendered-page.component';

/** Starts the page that stands in for every address until the client runs. */
export default (context: BootstrapContext) =>
  bootstrapApplication(
    PrerenderedPageComponent,
    {
      providers: [
        provideAppInitializer(prerenderPage),
        provideRouter([{ path: '**', component: PrerenderedPageComponent }]),
        provideServerRendering(withRoutes([{ path: '**', renderMode: RenderMode.Server }])),
      ],
    },
    context,
  );
