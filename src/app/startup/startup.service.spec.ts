/*
 * Runs the real StartupService against a replaced HttpBackend and checks which root page it
 * returns, what it requests and what it leaves in localStorage. Each test first prepares the phone
 * and the storage, then calls start with the answers it wants, because the service reads both as
 * soon as it runs. The phone and the list of requests are shared between the tests and set anew
 * for them.
 */
import {
  HttpBackend,
  HttpErrorResponse,
  HttpResponse,
  provideHttpClient,
  type HttpRequest,
} from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { of, throwError } from 'rxjs';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import { installPhoneBridge, type Phone } from '../../testing/phone-bridge';
import { AppComponent } from './app.component';
import { provideEnvironment } from './environment/provide-environment';
import { FirstPageService } from './first-page.service';
import { ContainerSchoolPickerComponent } from './root-pages/container-school-picker.component';
import { MaintenanceComponent } from './root-pages/maintenance.component';
import { StartupService } from './startup.service';

/**
 * The shape in which the answer for HorizontalId is given; the answers for platforms and
 * environments come without it.
 */
const envelope = (data: unknown) => ({ content: { isSuccess: true, data, errors: [] } });
const institution = { app_name: 'Larkmoor', app_id: 'larkmoor.app', env: 'live', region: 'eu', platform_id: 7 };

describe('StartupService', () => {
  let requests: string[];
  let phone: Phone | undefined;

  /** Starts against a back end that gives these answers by the beginning of the address, and fails for all others. */
  const start = (answers: Record<string, unknown>) => {
    requests = [];
    const handle = ({ urlWithParams }: HttpRequest<unknown>) => {
      requests.push(urlWithParams);
      // A key may stand anywhere in the address, and the first one that fits wins, so a short key
      // placed early can hide a longer one after it.
      const [, body] = Object.entries(answers).find(([path]) => urlWithParams.includes(path)) ?? [];
      return body === undefined ? throwError(() => new HttpErrorResponse({})) : of(new HttpResponse({ body }));
    };
    // Only the last step of HttpClient is replaced, so the addresses are recorded as the services
    // made them, parameters included.
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        { provide: HttpBackend, useValue: { handle } },
        provideEnvironment(),
        provideRouter([]),
        { provide: FirstPageService, useValue: { prepare: () => undefined } },
      ],
    });
    return TestBed.inject(StartupService).getComponentToBootstrap();
  };

  beforeEach(() => localStorage.clear());
  afterEach(() => {
    // The phone is installed outside the TestBed, which therefore does not clear it away for the
    // next test.
    phone?.remove();
    phone = undefined;
  });

  it('opens the application in a browser, also without languages', async () => {
    // Only HorizontalId is answered. The requests for the settings fail too, which the service
    // swallows, so the application still opens.
    expect(await start({ HorizontalId: envelope({ id: 7 }) })).toBe(AppComponent);
    expect(requests[0]).toContain(`/Horizontal/HorizontalId?url=${location.host}`);
    expect(localStorage.getItem('production')).toBe('true');
  });

  it('opens the maintenance page when the platform does not answer', async () => {
    // Here HorizontalId fails as well, and after initHttpHeaders the service finds itself in
    // maintenance mode.
    expect(await start({})).toBe(MaintenanceComponent);
  });

  describe('in the phone app of many customers', () => {
    beforeEach(() => (phone = installPhoneBridge({ app: 'com.zenlora.container' })));

    it('asks for the institution first, without a request', async () => {
      expect(await start({})).toBe(ContainerSchoolPickerComponent);
      // With nothing stored there is no institution to check, so the list of platforms is not even
      // asked for.
      expect(requests).toEqual([]);
    });

    it('asks again when the institution is no longer offered', async () => {
      localStorage.setItem('containerCustomer', JSON.stringify(institution));
      // The same institution in region "us" does not count as the stored one in "eu".
      const schools = [{ ...institution, region: 'us' }];
      expect(await start({ '/platforms': { schools } })).toBe(ContainerSchoolPickerComponent);
      // The stored choice is only passed over, not removed.
      expect(localStorage.getItem('containerCustomer')).not.toBeNull();
    });

    it('starts with the institution’s own servers and icon', async () => {
      localStorage.setItem('containerCustomer', JSON.stringify(institution));
      // The new name does not matter for the match. The stored env "live" and region "eu" give the
      // id "live.eu", whose answer names the server that is then asked for HorizontalId with the
      // app_id.
      const page = await start({
        '/platforms?app_id=com.zenlora.container': { schools: [{ ...institution, app_name: 'Renamed' }] },
        '/environments?environment_id=live.eu': { baseUrl: 'https://eu.example', production: false },
        'https://eu.example/Horizontal/HorizontalId?url=larkmoor.app': envelope({ id: 7 }),
      });
      expect(page).toBe(AppComponent);
      expect(TestBed.inject(ZnApiService).hdrHorizontalId).toBe(7);
      expect(phone?.log).toEqual(['icon icon_larkmoor.app']);
      // The icon is remembered once the phone reports success, and "false" for production comes
      // from the answer for the environment.
      expect([localStorage.getItem('iconChanged'), localStorage.getItem('production')]).toEqual(['true', 'false']);
    });
  });
});
