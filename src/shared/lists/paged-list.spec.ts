import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Observable, Subject } from 'rxjs';
import { PagedList } from './paged-list';
import type { PageAnswer } from './paging';

const PER_PAGE = 4;

describe('PagedList', () => {
  let stored: number[];
  let tellsTotal: boolean;
  let asked: string[];
  let requests: Subject<PageAnswer<number>>[];
  const query = signal<string | undefined>('all');

  beforeEach(() => {
    stored = Array.from({ length: 10 }, (_, index) => index + 1);
    tellsTotal = false;
    asked = [];
    requests = [];
    query.set('all');
  });

  const create = () => {
    const list = TestBed.runInInjectionContext(
      () =>
        new PagedList<number, string>({
          query,
          perPage: PER_PAGE,
          idOf: (id) => id,
          getPage: (page, text) => {
            asked.push(`${text} ${page}`);
            // The back end cuts the page when it is asked.
            const items = stored.slice(PER_PAGE * (page - 1), PER_PAGE * page);
            const answer = tellsTotal ? { items, totalCount: stored.length } : items;
            const request = new Subject<PageAnswer<number>>();
            requests.push(request);
            return new Observable((subscriber) => {
              const subscription = request.subscribe(subscriber);
              answers.set(request, answer);
              return subscription;
            });
          },
        }),
    );
    TestBed.tick();
    return list;
  };
  const answers = new Map<Subject<PageAnswer<number>>, PageAnswer<number>>();
  const answer = (request = requests.at(-1)!) => request.next(answers.get(request)!);
  const readOn = (list: PagedList<number, string>) => {
    for (let turn = 0; turn < 10 && !list.pages().hasEnded; turn++) {
      list.getMore();
      answer();
    }
    return list.items();
  };
  const remove = (list: PagedList<number, string>, id: number) => {
    stored = stored.filter((other) => other !== id);
    list.remove(id);
  };

  it.each([
    [false, ['all 1', 'all 2', 'all 3', 'all 4']],
    [true, ['all 1', 'all 2', 'all 3']],
  ])('asks for one page at a time until the end; with a total count: %s', (isTold, expected) => {
    tellsTotal = isTold;
    const list = create();
    list.getMore();
    expect(asked).toEqual(['all 1']);
    expect(readOn(list)).toEqual(stored);
    expect(asked).toEqual(expected);
  });

  it('asks again for a page that failed, or ended without an answer', () => {
    const list = create();
    answer();
    list.getMore();
    requests.at(-1)!.error(new Error());
    expect(list.pages()).toMatchObject({ hasFailed: true, isLoading: false, items: [1, 2, 3, 4] });
    list.getMore();
    requests.at(-1)!.complete();
    expect(list.pages()).toMatchObject({ hasFailed: true, isLoading: false });
    expect(readOn(list)).toEqual(stored);
    expect(asked.slice(0, 4)).toEqual(['all 1', 'all 2', 'all 2', 'all 2']);
  });

  it('starts anew with the query, and drops what the older one is answered', () => {
    const list = create();
    answer();
    list.getMore();
    const older = requests.at(-1)!;
    query.set('rowing');
    expect(list.items()).toEqual([]);
    TestBed.tick();
    stored = [];
    answer(older);
    expect(list.items()).toEqual([]);
    answer();
    expect(list.items()).toEqual([1, 2, 3, 4]);

    query.set(undefined);
    TestBed.tick();
    list.getMore();
    expect(asked).toEqual(['all 1', 'all 2', 'rowing 1']);
  });

  it.each<[string, (list: PagedList<number, string>) => void]>([
    ['a deletion', (list) => remove(list, 2)],
    ['several deletions', (list) => [1, 2, 3, 4].forEach((id) => remove(list, id))],
    [
      'a deletion while a page is on its way',
      (list) => {
        list.getMore();
        remove(list, 2);
        answer();
      },
    ],
    [
      'a deletion that the next page already shows',
      (list) => {
        stored = stored.filter((id) => id !== 2);
        list.getMore();
        list.remove(2);
        answer();
      },
    ],
    ['a record of somebody else', () => stored.unshift(11)],
    ['a page full of them', () => stored.unshift(11, 12, 13, 14)],
  ])('neither loses nor doubles records after %s', (_, change) => {
    const list = create();
    answer();
    change(list);
    const items = readOn(list);
    expect(new Set(items).size).toBe(items.length);
    expect([...items].sort((a, b) => a - b)).toEqual(stored.filter((id) => id <= 10).sort((a, b) => a - b));
  });

  it('comes to an end where the back end answers the same page for ever', () => {
    const list = create();
    const page = [1, 2, 3, 4];
    answer();
    list.getMore();
    requests.at(-1)!.next(page);
    requests.at(-1)!.next(page);
    expect(list.pages()).toMatchObject({ hasEnded: true, items: page });
  });
});
