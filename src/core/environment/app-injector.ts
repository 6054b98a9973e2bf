import type { Injector } from '@angular/core';

/** The application's injector, for plain classes that Angular does not create. */
export class AppInjector {
  static injector: Injector;
}
