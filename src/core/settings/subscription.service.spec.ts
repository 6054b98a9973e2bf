/*
 * Runs the settings service against an API whose answers the test holds back in a Subject. Four
 * askers come before, during and after a request, so the counts show who shared a request and who
 * got the stored settings.
 */
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { ZnApiService } from '../gateway/zn-api.service';
import type { FeatureSettings } from './feature-settings';
import { SubscriptionService } from './subscription.service';

describe('SubscriptionService', () => {
  it('asks once for the features, and again only after a failure', () => {
    let answer = new Subject<FeatureSettings>();
    // Reads `answer` at the time of the call, so the Subject assigned after the failure serves the
    // second request.
    const get = vi.fn(() => answer);
    TestBed.configureTestingModule({
      providers: [{ provide: ZnApiService, useValue: { get } }],
    });
    const service = TestBed.inject(SubscriptionService);
    const received: FeatureSettings[] = [];
    const ask = () =>
      service.getFeatureSettings().subscribe({ next: (settings) => received.push(settings), error: () => undefined });

    ask();
    answer.error(new Error());
    answer = new Subject();
    ask();
    ask();
    expect(service.platformLandingPagePath).toBe('/feed');
    answer.next({ isBirthdayAutomaticEmailsEnabled: true, platformLandingPage: 'Mentoring' });
    answer.complete();
    ask();

    expect(get).toHaveBeenCalledTimes(2);
    // The two askers who shared the second request and the one who came after it make three; the
    // very first got only the error.
    expect(received).toHaveLength(3);
    expect(received.at(-1)?.isAutomaticEmailsEnabled).toBe(true);
    expect(service.platformLandingPagePath).toBe('/mentoring');
  });
});
