/*
 * Feeds orErrorPage with failures and an empty answer, and reads the address of the redirect that
 * comes out.
 */
import { TestBed } from '@angular/core/testing';
import { type RedirectCommand, Router } from '@angular/router';
import { firstValueFrom, of, throwError } from 'rxjs';
import { orErrorPage } from './or-error-page';

it.each([
  ['what the back end does not know', throwError(() => ({ httpStatusCode: 404 })), '/errors/404'],
  ['what it cannot tell', throwError(() => ({ httpStatusCode: 500 })), '/errors/500'],
  ['what never came', throwError(() => ({})), '/errors/500'],
  ['an empty answer', of(null), '/errors/500'],
])('%s has an error page', async (_, answer$, url) => {
  // Failures arrive as ordinary values, so nothing is thrown here; only the status 404 gets its
  // own page.
  const result = await firstValueFrom(TestBed.runInInjectionContext(() => orErrorPage(answer$)));
  expect(TestBed.inject(Router).serializeUrl((result as unknown as RedirectCommand).redirectTo)).toBe(url);
});
