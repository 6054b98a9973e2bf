/*
 * Runs a real router over the registration route, guard and resolver included, and checks where an
 * address with a provider's answer leads. Each case puts the address into the browser's history
 * before the first navigation, so the router takes it for the page just opened. A visit begun
 * beforehand lets the answer through to the registration; without one, the router ends at the home
 * page and the welcome service shows its start.
 */
import {
  APP_BASE_HREF,
  BrowserPlatformLocation,
  Location,
  LocationStrategy,
  PathLocationStrategy,
  PlatformLocation,
} from '@angular/common';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { WelcomeService } from '../../core/registration/welcome.service';
import { ProviderVisitService } from '../../core/sign-in/provider-visit.service';
import { eventually } from '../../testing/eventually';
import { provideTestGateway } from '../../testing/gateway';
import { providerAnswer } from '../provider-answer';
import { readRegistrationEntry } from './basic-profile/read-registration-entry';
import { beginsHere } from './begins-here.guard';

describe('the registration, when a provider sends somebody to it', () => {
  // Encoded so that a wrong decoding shows: `%2B` must come back as a plus, `%26` as an ampersand
  // within the value, and a bare `+` as a space.
  const answer = '#&provider=Google&provider_key=a%2Bb%26c&firstName=Ana+%26+Co&email=ana%2Balumni%40post.example';

  beforeEach(() => {
    localStorage.clear();
    sessionStorage.clear();
    TestBed.configureTestingModule({
      providers: [
        provideTestGateway(),
        // The browser's own address, not that of the tests.
        Location,
        { provide: LocationStrategy, useClass: PathLocationStrategy },
        { provide: PlatformLocation, useClass: BrowserPlatformLocation },
        { provide: APP_BASE_HREF, useValue: '/' },
        provideRouter([
          { path: 'registration', canActivate: [beginsHere], resolve: { providerAnswer }, children: [] },
          { path: '', children: [] },
        ]),
      ],
    });
  });
  afterEach(() => history.replaceState(null, '', '/'));

  async function arrive(address: string) {
    // Has to come before `initialNavigation`, which takes its target from the current address.
    history.replaceState(null, '', address);
    const router = TestBed.inject(Router);
    router.initialNavigation();
    await eventually(() => expect(router.navigated).toBe(true));
    return router.routerState.snapshot.root.firstChild!;
  }

  it('reads what was sent, sign by sign, of somebody who left from here', async () => {
    TestBed.inject(ProviderVisitService).begin();
    const { data, paramMap } = await arrive(`/registration${answer}`);
    expect(readRegistrationEntry(paramMap, data['providerAnswer'] as string)).toMatchObject({
      providerKey: 'a+b&c',
      firstName: 'Ana & Co',
      email: 'ana+alumni@post.example',
    });
  });

  // The second case splits the answer between a matrix parameter and the fragment; the third
  // brings an access token in place of a key.
  it.each([
    ['', answer],
    [';provider=Google', '#&provider_key=a'],
    ['', '#&provider=LinkedIn&access_token=a'],
  ])('begins anew by somebody else’s link (%s%s)', async (parameters, fragment) => {
    const { url } = await arrive(`/registration${parameters}${fragment}`);
    // No segments means that the route with the empty path was matched, not `registration`.
    expect(url).toEqual([]);
    expect(TestBed.inject(WelcomeService).showGetStarted()).toBe(true);
  });
});
