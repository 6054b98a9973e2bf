/*
 * Follows the report through its requests: one applied by hand before the affiliations are known,
 * one that their arrival sets off, and one that fails. Each request has to be awaited and answered
 * before the next step.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { eventually } from '../../testing/eventually';
import { answer, provideTestGateway, requestTo } from '../../testing/gateway';
import { CaseMetricsComponent } from './case-metrics.component';

it('asks once the affiliations are there, and again with each "Apply"', async () => {
  TestBed.configureTestingModule({ providers: [provideTestGateway(), provideRouter([])] });
  const page = TestBed.createComponent(CaseMetricsComponent).nativeElement as HTMLElement;
  const askedFor = () => eventually(() => requestTo('/analytics/case-metrics/overview'));
  const apply = () =>
    [...page.querySelectorAll('button')].find((button) => button.textContent.includes('Apply'))!.click();
  // Clicks as soon as the button is there. No affiliations are known yet, so this request must not
  // keep the later one from being sent.
  await eventually(apply);
  (await askedFor()).flush({ communications: 0, volunteer: 0, experiential: 0 });
  await eventually(() =>
    answer('/UserTypes', [
      { id: 3, eTranslationId: 52 },
      { id: 7, eTranslationId: 53 },
    ]),
  );
  const first = await askedFor();
  expect(first.request.body).toMatchObject({ affiliations: [3, 7] });
  first.flush({ communications: 12_345, volunteer: 0, experiential: 4 });
  await eventually(() =>
    expect([...page.querySelectorAll('.stat')].map((figure) => figure.textContent.trim())).toEqual([
      '12,345',
      '0',
      '4',
    ]),
  );

  // Nothing in the fields has changed since the last request, yet a new one is expected. Its
  // failure shows one alert for each of the three categories.
  apply();
  (await askedFor()).flush(null, { status: 500, statusText: 'Out of order' });
  await eventually(() => expect(page.querySelectorAll('[role=alert]')).toHaveLength(3));
});
