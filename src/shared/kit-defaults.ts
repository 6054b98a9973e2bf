import { makeEnvironmentProviders, type EnvironmentProviders } from '@angular/core';
import { MAT_ICON_DEFAULT_OPTIONS } from '@angular/material/icon';

/** How the controls behave wherever a screen says nothing else. For the whole application. */
export function provideKitDefaults(): EnvironmentProviders {
  return makeEnvironmentProviders([
    { provide: MAT_ICON_DEFAULT_OPTIONS, useValue: { fontSet: 'material-icons-outlined' } },
  ]);
}
