import { DOCUMENT } from '@angular/common';
import { inject, provideAppInitializer, REQUEST_CONTEXT } from '@angular/core';
import { bootstrapApplication, type BootstrapContext } from '@angular/platform-browser';
import { provideRouter } from '@angular/router';
import { provideServerRendering, RenderMode, withRoutes } from '@angular/ssr';
import { AppComponent } from './app/startup/app.component';
import { SETTINGS_ELEMENT_ID } from './core/environment/deployment-settings';

/** Hands the server's settings to the client, which reads them before anything else. */
function writeSettings(): void {
  const document = inject(DOCUMENT);
  const { settings } = (inject(REQUEST_CONTEXT) as { settings: object } | null) ?? { settings: {} };
  const element = document.createElement('script');
  element.id = SETTINGS_ELEMENT_ID;
  element.type = 'application/json';
  element.textContent = JSON.stringify(settings).replaceAll('<', '\\u003c');
  document.head.appendChild(element);
}

export default (context: BootstrapContext) =>
  bootstrapApplication(
    AppComponent,
    {
      providers: [
        provideAppInitializer(writeSettings),
        provideRouter([{ path: '**', component: AppComponent }]),
        provideServerRendering(withRoutes([{ path: '**', renderMode: RenderMode.Server }])),
      ],
    },
    context,
  );
