/*
 * Checks, with a router and a stand for HTTP answers, that the choice of participants follows the
 * search. Every search runs the same round: type, answer the request, let the page settle, read
 * the names of the rows still marked. The steps build on one another, because the selection that
 * one search leaves is what the next begins with.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { provideStore } from '@ngrx/store';
import { eventually } from '../../../testing/eventually';
import { provideTestGateway } from '../../../testing/gateway';
import { MentoringProgramUsersComponent } from './mentoring-program-users.component';

/**
 * The index serves as id, so Anna has 0 and the test also covers an id that is falsy.
 */
const people = ['Anna', 'Ben', 'Bella'].map((firstName, id) => ({
  id,
  firstName,
  lastName: 'Keeper',
  mentoringMemberType: 0,
}));

/** Answers the search for a text with everybody whose name begins with it, or with the first of them. */
function answerSearch(text: string, count = people.length): void {
  // `count` shortens the page but not `totalCount`: '' with 2 answers with Anna and Ben out of 3,
  // which leaves Bella further down.
  const found = people.filter(({ firstName }) => firstName.startsWith(text));
  TestBed.inject(HttpTestingController)
    .expectOne(({ urlWithParams }) => {
      const { pathname, searchParams } = new URL(urlWithParams);
      // A request without `searchText` counts as a search for the empty text.
      return pathname === '/mentoring-programs/p1/participants' && (searchParams.get('searchText') ?? '') === text;
    })
    .flush({
      content: { isSuccess: true, data: { data: found.slice(0, count), totalCount: found.length }, errors: [] },
    });
}

it('keeps those chosen whom a new search still finds', async () => {
  TestBed.configureTestingModule({
    providers: [
      provideTestGateway(),
      provideStore(),
      provideRouter([{ path: ':id', component: MentoringProgramUsersComponent }]),
    ],
  });
  const harness = await RouterTestingHarness.create('/p1');
  const page = harness.routeNativeElement!;
  answerSearch('');
  await harness.fixture.whenStable();
  page.querySelectorAll<HTMLInputElement>('tbody input').forEach((box) => box.click());
  await harness.fixture.whenStable();
  expect(page.querySelectorAll('tr.on')).toHaveLength(3);

  const box = page.querySelector<HTMLInputElement>('zn-search input')!;
  const search = async (text: string, count?: number) => {
    box.value = text;
    box.dispatchEvent(new Event('input'));
    // `expectOne` throws while no such request is open, so answering is tried again until the
    // typed text has led to one.
    await eventually(() => answerSearch(text, count));
    await harness.fixture.whenStable();
    return [...page.querySelectorAll('tr.on .name')].map(({ textContent }) => textContent);
  };
  await search('B');
  // Anna was dropped by the search for 'B' and does not come back with the wider list.
  expect(await search('')).toEqual(['Ben Keeper', 'Bella Keeper']);
  await search('B');
  // Who is further down the list stays chosen.
  expect(await search('', 2)).toEqual(['Ben Keeper']);
  // Bella was not among the two rows loaded before, yet she was still chosen, and this search
  // lists her again.
  expect(await search('B')).toEqual(['Ben Keeper', 'Bella Keeper']);
});
