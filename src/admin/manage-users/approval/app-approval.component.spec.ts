/*
 * Runs the approval page in a real router to check that the selector follows the list that is open
 * and not merely the last choice. A guard first refuses to leave the list and then lets go.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { eventually } from '../../../testing/eventually';
import { provideTestGateway } from '../../../testing/gateway';
import { AppApprovalComponent } from './app-approval.component';
import { EntitySelectorComponent } from './entity-selector.component';

@Component({ imports: [EntitySelectorComponent], template: '<entity-selector entity="pending-companies" />' })
class CompaniesComponent {}

it('tells in its selector which list is on show, also when somebody stays there after all', async () => {
  // The guard reads this at each navigation, so changing it later opens the way without another
  // setup.
  let mayLeave = false;
  const approval = '/admin/manage-users/approval';
  // Paths of routes have no leading slash, hence the `slice`.
  TestBed.configureTestingModule({
    providers: [
      provideTestGateway(),
      provideRouter([
        {
          path: approval.slice(1),
          component: AppApprovalComponent,
          children: [
            { path: 'pending-users', children: [] },
            { path: 'pending-companies', component: CompaniesComponent, canDeactivate: [() => mayLeave] },
            { path: 'settings', children: [] },
          ],
        },
      ]),
    ],
  });
  const harness = await RouterTestingHarness.create(`${approval}/pending-companies`);
  const page = harness.fixture.nativeElement as HTMLElement;
  await harness.fixture.whenStable();
  const selector = page.querySelector('select')!;
  // Setting the value by code fires no event, so the change is dispatched by hand.
  const choose = (list: string) => {
    selector.value = list;
    selector.dispatchEvent(new Event('change'));
  };
  // The element itself already shows the refused choice, so the selector has to set it back once
  // the navigation has failed.
  choose('pending-users');
  await eventually(() => expect(selector.value).toBe('pending-companies'));

  mayLeave = true;
  choose('pending-users');
  await eventually(() => expect(TestBed.inject(Router).url).toBe(`${approval}/pending-users`));
});
