import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { provideRouter } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { eventually } from '../../testing/eventually';
import { provideTestGateway } from '../../testing/gateway';
import { RangeFieldsComponent } from '../report/range-fields.component';
import { GroupAnalyticsComponent } from './group-analytics.component';

it('asks again for just what a new period or another group changes', async () => {
  TestBed.configureTestingModule({
    providers: [
      provideTestGateway(),
      provideRouter([{ path: 'groups/:id/analytics', component: GroupAnalyticsComponent }]),
    ],
  });
  const asked: string[] = [];
  const newlyAsked = () =>
    eventually(() => {
      const requests = TestBed.inject(HttpTestingController).match(
        ({ urlWithParams }) => urlWithParams.includes('/analytics/') && !asked.includes(urlWithParams),
      );
      expect(requests).not.toHaveLength(0);
      const addresses = requests.map(({ request }) => request.urlWithParams.replace('https://api.test', ''));
      asked.push(...requests.map(({ request }) => request.urlWithParams));
      return addresses;
    });
  const harness = await RouterTestingHarness.create('/groups/5/analytics');
  expect(await newlyAsked()).toHaveLength(13);

  const period = { from: '2024-03-05', to: '2024-04-04' };
  const fields = harness.routeDebugElement!.query(By.directive(RangeFieldsComponent));
  (fields.componentInstance as RangeFieldsComponent).range.set(period);
  const dated = ['new-users', 'jobs-posted', 'engagements', 'page-views', 'top-companies', 'interactions'];
  expect((await newlyAsked()).sort()).toEqual(
    dated.map((name) => `/groups/5/analytics/${name}?from=2024-03-05&to=2024-04-04`).sort(),
  );

  await harness.navigateByUrl('/groups/11/analytics');
  const ofOther = await newlyAsked();
  expect(ofOther.filter((address) => address.startsWith('/groups/11/analytics/'))).toHaveLength(13);
});
