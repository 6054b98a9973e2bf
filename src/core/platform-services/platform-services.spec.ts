/*
 * Checks four small services for behaviour that depends on time or on earlier calls: a throttled
 * count, a CRM lookup that is remembered, the focus kept by a dialog, and cookies. The first two
 * watch the requests sent to the test gateway, the others look at the document itself.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { firstValueFrom } from 'rxjs';
import { answer, provideTestGateway } from '../../testing/gateway';
import { CookieHelper } from './cookie-helper';
import { WelcomeService } from './welcome.service';
import { ZnCrmService } from './zn-crm.service';
import { ZnHeaderService } from './zn-header.service';

describe('platform services', () => {
  beforeEach(() => TestBed.configureTestingModule({ providers: [provideTestGateway(), provideRouter([])] }));

  it('asks for the count of notifications at a steady pace, however many events come', () => {
    // The fake clock comes before the service is created, so timers that it starts run on that
    // clock.
    vi.useFakeTimers();
    const header = TestBed.inject(ZnHeaderService);
    const http = TestBed.inject(HttpTestingController);
    const asked: number[] = [];
    // One call a second for twelve seconds, then eight quiet seconds that would reveal any
    // requests still trailing behind.
    for (let second = 0; second < 20; second++) {
      if (second < 12) {
        header.getPlatformNotificationsCount();
      }
      vi.advanceTimersByTime(1000);
      // `match` also removes what it finds from the open requests, so each request is counted
      // once, under the second in which it went out.
      asked.push(...http.match(() => true).map(() => second + 1));
    }
    // Twelve calls lead to four requests. The last one follows the final call, so the latest event
    // isn't lost, and then the service falls silent.
    expect(asked).toEqual([1, 5, 10, 13]);
    vi.useRealTimers();
  });

  it('asks for the CRM once, and again after an answer without one', async () => {
    const crm = TestBed.inject(ZnCrmService);
    const none = firstValueFrom(crm.getTypeCrm());
    answer('/Crm/type');
    await expect(none).rejects.toThrow();

    // Two callers ask before the answer is there, and one answer serves both.
    const both = Promise.all([firstValueFrom(crm.getTypeCrm()), firstValueFrom(crm.getTypeCrm())]);
    answer('/Crm/type', { crmType: 4, executionType: 2 });
    expect(await both).toHaveLength(2);
    expect(crm.crmTitle()).toBe('renxtIntegration');
    // No answer is supplied for this call, so it can only resolve from the remembered value.
    expect(await firstValueFrom(crm.getTypeCrm())).toEqual({ crmType: 4, executionType: 2 });
  });

  it('gives the focus back to whatever opened the get-started dialog first', () => {
    document.body.innerHTML = '<button id="a"></button><button id="b"></button>';
    const [first, second] = document.querySelectorAll('button');
    const welcome = TestBed.inject(WelcomeService);
    welcome.setShowGetStarted(first);
    // A second opener while the dialog is showing must not replace the first.
    welcome.setShowGetStarted(second);
    expect(welcome.showGetStarted()).toBe(true);
    // Called without an element, it closes the dialog.
    welcome.setShowGetStarted();
    expect(document.activeElement).toBe(first);
    document.body.innerHTML = '';
  });

  it('reads and deletes a cookie', () => {
    const cookies = TestBed.inject(CookieHelper);
    // The value holds an equals sign and an escape, to show that it is cut at the first `=` only
    // and isn't decoded.
    document.cookie = 'session=a=b%20c';
    document.cookie = 'other=1';
    expect(cookies.getCookieValueOrEmpty('session')).toBe('a=b%20c');
    cookies.deleteCookie('session');
    expect(cookies.getCookieValueOrEmpty('session')).toBe('');
    expect(cookies.getCookieValueOrEmpty('other')).toBe('1');
  });
});
