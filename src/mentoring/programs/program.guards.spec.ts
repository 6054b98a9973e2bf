/*
 * Sends the guard a table of visits and checks which of them it lets through. Settings, rights and
 * error messages are stubs, so a row alone decides the outcome. The guard answers either at once
 * or through an observable, and the test brings both to one value before it compares.
 */
import { TestBed } from '@angular/core/testing';
import { type ActivatedRouteSnapshot, convertToParamMap, type RouterStateSnapshot, UrlTree } from '@angular/router';
import { firstValueFrom, isObservable, of } from 'rxjs';
import { ZnErrorsService } from '../../core/feedback/zn-errors.service';
import { RightsService } from '../../core/permissions/rights.service';
import { SubscriptionService } from '../../core/settings/subscription.service';
import { LanguageService } from '../../core/translations/language.service';
import { MentoringProgramGuard } from './program.guards';

/**
 * Well formed, so that the rows with it get past the check of the id. The last row has '123' to
 * fail there.
 */
const id = '3F1C9A52-7D4E-4B1A-9C60-5D2E8F7A1B01';

interface Visit {
  /**
   * Put into `paramMap` apart from the address, because the guard reads the id from there and does
   * not parse the URL.
   */
  id?: string;
  hasPrograms?: boolean;
  runsOne?: boolean;
}

// The third row is refused although the right is there: in the administration just the settings
// count. In the fifth, `/admin` stands in the query and does not make the address an
// administrative one.
it.each<[url: string, visit: Visit, isOpen: boolean]>([
  ['/admin/mentoring/programs', { hasPrograms: true }, true],
  [`/admin/mentoring/programs/${id}`, { id, hasPrograms: true }, true],
  ['/admin/mentoring/programs', { hasPrograms: false, runsOne: true }, false],
  ['/mentoring/programs/create', { runsOne: true }, true],
  ['/mentoring/programs?from=/admin', { hasPrograms: true, runsOne: false }, false],
  ['/admin/mentoring/programs/123', { id: '123', hasPrograms: true }, false],
])('%s with %o opens: %s', async (url, { id, hasPrograms, runsOne }, isOpen) => {
  TestBed.configureTestingModule({
    providers: [
      {
        provide: SubscriptionService,
        useValue: { getFeatureSettings: () => of({ isMentoringProgramsEnabled: hasPrograms }) },
      },
      { provide: RightsService, useValue: { may: () => runsOne } },
      { provide: ZnErrorsService, useValue: { notifyGenericError: () => undefined } },
      { provide: LanguageService, useValue: { translate: () => '' } },
    ],
  });
  const answer = TestBed.inject(MentoringProgramGuard).canActivate(
    { paramMap: convertToParamMap(id ? { id } : {}) } as ActivatedRouteSnapshot,
    { url } as RouterStateSnapshot,
  );
  const result = isObservable(answer) ? await firstValueFrom(answer) : answer;
  expect(result === true).toBe(isOpen);
  // A refusal has to lead somewhere: a bare `false` would pass the line above but fail here.
  expect(result instanceof UrlTree).toBe(!isOpen);
});
