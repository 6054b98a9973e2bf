import { ApplicationRef } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { TestBed } from '@angular/core/testing';
import { type Navigation, Router } from '@angular/router';
import { EMPTY, NEVER, type Observable, of, Subject, throwError } from 'rxjs';
import { ZnErrorsService } from '../../core/feedback/zn-errors.service';
import { provideTestGateway } from '../../testing/gateway';
import { SearchedList } from './searched-list';

describe('SearchedList', () => {
  const rows = Array.from({ length: 41 }, (_, index) => ({ id: index + 1, name: `Person ${index + 1}` }));
  let stored: typeof rows;
  let list: SearchedList<(typeof rows)[number]>;
  const send = vi.fn<(ids: readonly number[]) => Observable<unknown>>();

  const open = async () => {
    const read = () => of(stored);
    list = TestBed.runInInjectionContext(
      () => new SearchedList({ source: rxResource({ stream: read }), read, nameOf: ({ name }) => name }),
    );
    await TestBed.inject(ApplicationRef).whenStable();
  };

  beforeEach(async () => {
    TestBed.configureTestingModule({ providers: [provideTestGateway()] });
    stored = rows;
    send.mockReset().mockReturnValue(of(true));
    await open();
  });

  const decide = (...ids: number[]) => list.decide(ids, { send, doneKey: 'approvalDone' });

  it('leafs through what the search finds, and never stays behind its last page', () => {
    list.chosenPage.set(2);
    expect(list.page()).toEqual([rows[40]]);
    decide(41);
    expect([list.pageIndex(), list.page()[0]]).toEqual([1, rows[20]]);

    list.text.set('PERSON 3');
    expect([list.pageIndex(), list.found().length]).toEqual([0, 11]);
  });

  it('hides rows while they are dealt with, and forgets them afterwards', () => {
    const answer = new Subject();
    send.mockReturnValue(answer);
    [1, 2, 3].forEach((index) => list.selection.toggle(rows[index]!));
    decide(2, 3);
    expect([list.selection.ids(), list.found().length]).toEqual([[4], 39]);
    answer.next(true);
    answer.complete();
    expect([list.selection.ids(), list.found().length]).toEqual([[4], 39]);
  });

  it.each([
    ['fails', throwError(() => new Error('No answer'))],
    ['ends without an answer', EMPTY],
  ])('shows them again, ticked as they were, when the request %s', (_, request$) => {
    send.mockReturnValue(request$);
    list.selection.toggle(rows[1]!);
    decide(2);
    expect([list.selection.ids(), list.found().length]).toEqual([[2], 41]);
  });

  it('decides only about rows that nobody else has decided about, and names the others', () => {
    const told: string[] = [];
    TestBed.inject(ZnErrorsService)
      .getGenericError()
      .subscribe((text) => told.push(text));
    stored = rows.filter(({ id }) => id !== 2);
    decide(2, 3);
    expect(send).toHaveBeenCalledExactlyOnceWith([3], [rows[2]]);
    stored = stored.filter(({ id }) => id !== 4);
    decide(4);
    expect(send).toHaveBeenCalledOnce();
    expect([told.length, list.found().length]).toEqual([2, 38]);
  });

  it('is as it was on the way back, but for whom a decision is under way', async () => {
    list.text.set('person');
    list.chosenPage.set(1);
    [0, 1, 30].forEach((index) => list.selection.toggle(rows[index]!));
    send.mockReturnValue(NEVER);
    decide(1);
    TestBed.tick();

    const navigation = vi.spyOn(TestBed.inject(Router), 'currentNavigation');
    navigation.mockReturnValue({ trigger: 'popstate' } as Navigation);
    await open();
    expect([list.text(), list.pageIndex(), list.selection.ids()]).toEqual(['person', 1, [2, 31]]);
    navigation.mockReturnValue(null);
    await open();
    expect([list.text(), list.pageIndex(), list.selection.ids()]).toEqual(['', 0, []]);
  });
});
