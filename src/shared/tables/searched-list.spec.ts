import { ApplicationRef } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { TestBed } from '@angular/core/testing';
import { EMPTY, of, Subject, throwError } from 'rxjs';
import { SearchedList } from './searched-list';

describe('SearchedList', () => {
  const rows = Array.from({ length: 41 }, (_, index) => ({ id: index + 1, name: `Person ${index + 1}` }));
  let list: SearchedList<(typeof rows)[number]>;

  beforeEach(async () => {
    const source = TestBed.runInInjectionContext(() => rxResource({ stream: () => of(rows) }));
    list = new SearchedList({ source, nameOf: ({ name }) => name });
    await TestBed.inject(ApplicationRef).whenStable();
  });

  it('leafs through what the search finds, and never stays behind its last page', () => {
    list.pageIndex.set(2);
    expect(list.page()).toEqual([rows[40]]);
    list.takeAway([41], of(true));
    expect([list.pageIndex(), list.page()[0]]).toEqual([1, rows[20]]);

    list.text.set('PERSON 3');
    expect([list.pageIndex(), list.found().length]).toEqual([0, 11]);
  });

  it('hides rows while they are dealt with, and forgets them afterwards', () => {
    const answer = new Subject();
    [1, 2, 3].forEach((index) => list.selection.toggle(rows[index]!));
    list.takeAway([2, 3], answer);
    expect([list.selection.ids(), list.found().length]).toEqual([[4], 39]);
    answer.next(true);
    answer.complete();
    expect([list.selection.ids(), list.found().length]).toEqual([[4], 39]);
  });

  it.each([
    ['fails', throwError(() => new Error('No answer'))],
    ['ends without an answer', EMPTY],
  ])('shows them again, ticked as they were, when the request %s', (_, request$) => {
    list.selection.toggle(rows[1]!);
    list.takeAway([2], request$);
    expect([list.selection.ids(), list.found().length]).toEqual([[2], 41]);
  });
});
