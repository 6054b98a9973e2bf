/*
 * Runs the form for the mentee limit against a test gateway and checks what its button sends and
 * when it counts as changed. The open function creates the component, answers its first request
 * and returns helpers for finding elements and typing. The tests act on the rendered page, so the
 * template, the form and the saving are covered together.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { NoticesService } from '../../core/feedback/notices.service';
import { answer, provideTestGateway } from '../../testing/gateway';
import { MenteeLimitComponent } from './mentee-limit.component';

const address = '/user-settings/mentee-limit';

/** The page with the platform's maximum and the member's own limit. */
async function open(maximumAllowedMentee: number | null, userSelectionLimit: number | null) {
  const providers = [provideRouter([]), { provide: NoticesService, useValue: { tell: vi.fn() } }];
  TestBed.configureTestingModule({ providers: [provideTestGateway(), providers] });
  const fixture = TestBed.createComponent(MenteeLimitComponent);
  fixture.detectChanges();
  // The component asks during the change detection above, so there is no request to answer before
  // it.
  answer(address, { maximumAllowedMentee, userSelectionLimit });
  await fixture.whenStable();
  const element = (id: string) =>
    (fixture.nativeElement as HTMLElement).querySelector<HTMLInputElement>(`#mentoringSettings${id}`)!;
  const type = async (text: string) => {
    // Setting the value alone tells the form nothing. The input event makes the control read it.
    element('AmountInput').value = text;
    element('AmountInput').dispatchEvent(new Event('input'));
    await fixture.whenStable();
  };
  return { fixture, element, type, page: fixture.componentInstance };
}

describe('MenteeLimitComponent', () => {
  // Each row holds a description, the platform's maximum, the member's own limit, the typed text
  // and the number sent. Undefined means that the button must be disabled, whereas null is sent
  // and stands for no limit. An empty text leaves the field as it was loaded, while a single blank
  // is truthy and does get typed.
  it.each([
    ['as many as the platform allows, for whoever has no limit', 5, null, '', 5],
    ['a number below the maximum', 5, 5, '2', 2],
    ['none at all', 5, 5, '0', 0],
    ['more than the maximum', 5, 5, '6', undefined],
    ['an empty field', null, 3, ' ', undefined],
    ['half a mentee', null, 3, '1.5', undefined],
    ['any number where there is no maximum', null, null, '1000', 1000],
    ['no limit', null, null, '', null],
  ])('saves what it shows: %s', async (_, maximum, own, typed, sent) => {
    const { element, type } = await open(maximum, own);
    if (typed) {
      await type(typed);
    }
    const button = element('UserLimitUpdateLimitButton');
    expect(button.disabled).toBe(sent === undefined);
    if (sent !== undefined) {
      button.click();
      expect(answer(address, true).request.body).toEqual({ userSelectionLimit: sent });
    }
  });

  it('has changes until they are saved', async () => {
    const { element, page, fixture } = await open(5, 4);
    element('UserLimitPlusButton').click();
    await fixture.whenStable();
    // One step up from 4 reaches the maximum of 5, so the plus button is disabled as well.
    expect([page.hasChanges(), element('UserLimitPlusButton').disabled]).toEqual([true, true]);
    element('UserLimitUpdateLimitButton').click();
    answer(address, true);
    expect(page.hasChanges()).toBe(false);
  });
});
