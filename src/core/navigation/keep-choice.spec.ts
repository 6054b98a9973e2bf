/*
 * Walks through two groups and the feed, then back, to see each group's search return. It covers
 * both ways of restoring: a page created anew, and one that stays while its address changes.
 */
import { Location } from '@angular/common';
import { Component, inject, linkedSignal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, provideRouter, Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { eventually } from '../../testing/eventually';
import { provideTestGateway } from '../../testing/gateway';
import { keepChoice } from './keep-choice';

@Component({ template: '' })
class MembersComponent {
  /**
   * Another group gives a new value here, which resets the search to empty although the component
   * stays.
   */
  private readonly group = toSignal(inject(ActivatedRoute).paramMap);
  readonly search = keepChoice('search', linkedSignal({ source: this.group, computation: () => '' }));
}

it('finds on the way back what was chosen, also where the page has stayed for another group', async () => {
  TestBed.configureTestingModule({
    providers: [
      provideTestGateway(),
      provideRouter([
        { path: 'groups/:id', component: MembersComponent },
        { path: 'feed', children: [] },
      ]),
    ],
  });
  const harness = await RouterTestingHarness.create();
  const router = TestBed.inject(Router);
  const goBack = async (address: string) => {
    TestBed.inject(Location).back();
    await eventually(() => expect(router.url).toBe(address));
    await harness.fixture.whenStable();
    return (harness.routeDebugElement?.componentInstance as MembersComponent).search();
  };
  // Without this listener the router would not follow the steps back.
  router.setUpLocationChangeListener();

  const page = await harness.navigateByUrl('/groups/5', MembersComponent);
  page.search.set('Ann');
  // The effect in keepChoice has to run before the address changes, or 'Ann' would not be stored
  // for group 5.
  await harness.fixture.whenStable();
  await harness.navigateByUrl('/groups/6');
  expect(page.search()).toBe('');
  page.search.set('Bo');
  await harness.fixture.whenStable();
  await harness.navigateByUrl('/feed');

  // The feed has destroyed the page, so a new one takes up 'Bo' as it is created; for group 5 that
  // same page stays and its effect restores 'Ann'.
  expect(await goBack('/groups/6')).toBe('Bo');
  expect(await goBack('/groups/5')).toBe('Ann');
});
