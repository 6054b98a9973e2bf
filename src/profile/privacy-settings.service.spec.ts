import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { ZnErrorsService } from '../core/feedback/zn-errors.service';
import { answer, provideTestGateway, requestTo } from '../testing/gateway';
import { PrivacySettingAnswerType as Answer } from './model/privacy-setting-answer-type';
import { RequestStatus } from './model/request-status';
import { type ConnectionAvailability, PrivacySettingsService } from './privacy-settings.service';

describe('what the privacy settings of others allow', () => {
  let allowed: ConnectionAvailability[] | undefined;

  beforeEach(() => {
    allowed = undefined;
    TestBed.configureTestingModule({ providers: [provideTestGateway()] });
    TestBed.inject(PrivacySettingsService)
      .loadConnectionTypesAvailability(5)
      .subscribe((list) => (allowed = list));
  });

  it.each([
    ['strangers', null, [true, false, false, false]],
    ['people who have asked for mentoring', RequestStatus.Pending, [true, false, false, false]],
    ['partners in mentoring', RequestStatus.Current, [true, true, false, false]],
  ])('to %s', (_, relationship, expected) => {
    const answers = [Answer.All, Answer.MentoringRelationships, Answer.Hide];
    const settings = answers.map((privacySettingAnswerType) => ({ privacySettingAnswerType }));
    answer('/user-settings/5/privacy', [...settings, null]);
    answer('/mentoring-relations/active/5', relationship);
    expect(allowed?.map(({ isAllowed }) => isAllowed)).toEqual(expected);
  });

  it('is nothing where they cannot be read, and nobody hears of it', () => {
    const reports: unknown[] = [];
    vi.spyOn(TestBed.inject(ZnErrorsService), 'notifyZnApiResponseWrapperError').mockImplementation((report) =>
      reports.push(report),
    );
    requestTo('/user-settings/5/privacy').flush({}, new HttpErrorResponse({ status: 403, statusText: 'Forbidden' }));
    answer('/mentoring-relations/active/5', RequestStatus.Current);
    expect([allowed, reports]).toEqual([[], []]);
  });
});
