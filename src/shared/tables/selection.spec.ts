import { signal } from '@angular/core';
import { Selection } from './selection';

describe('Selection', () => {
  const page = signal<number[]>([]);
  const text = signal('');
  let selection: Selection<number>;

  beforeEach(() => {
    page.set([1, 2, 3]);
    text.set('');
    selection = new Selection<number>({ rows: page, idOf: (id) => id, totalCount: () => 7, query: text });
  });

  it('is kept across pages and orders until the query changes', () => {
    [3, 1].forEach((id) => selection.toggle(id));
    page.set([4, 5, 1]);
    expect([selection.isPartlyChosen(), selection.isPageChosen()]).toEqual([true, false]);
    selection.togglePage();
    expect([selection.ids(), selection.isPageChosen()]).toEqual([[3, 1, 4, 5], true]);
    selection.togglePage();
    expect(selection.ids()).toEqual([3]);
    text.set('rowing');
    expect(selection.count()).toBe(0);
  });

  it('tells the whole list from the rows on show', () => {
    expect(selection.mayChooseWholeList()).toBe(false);
    selection.togglePage();
    expect([selection.count(), selection.isWholeList(), selection.mayChooseWholeList()]).toEqual([3, false, true]);

    selection.chooseWholeList();
    page.set([4, 5, 6]);
    expect([selection.count(), selection.has(5), selection.mayChooseWholeList()]).toEqual([7, true, false]);
    selection.toggle(5);
    expect([selection.ids(), selection.isWholeList()]).toEqual([[4, 6], false]);

    selection.chooseWholeList();
    selection.togglePage();
    expect([selection.count(), selection.isWholeList()]).toEqual([0, false]);
  });

  it('leaves out what the search of a whole list hides, without forgetting it', () => {
    const found = signal([1, 2, 3, 4, 5]);
    const rows = () => found().slice(0, 3);
    selection = new Selection<number>({ rows, idOf: (id) => id, found });
    [4, 1].forEach((id) => selection.toggle(id));
    expect(selection.ids()).toEqual([1, 4]);

    found.set([3, 4]);
    expect([selection.ids(), selection.count()]).toEqual([[4], 1]);
    selection.togglePage();
    found.set([1, 2, 3, 4, 5]);
    expect(selection.ids()).toEqual([1, 3, 4]);
    selection.togglePage();
    expect(selection.mayChooseWholeList()).toBe(true);
    selection.chooseWholeList();
    expect([selection.ids(), selection.mayChooseWholeList()]).toEqual([[1, 2, 3, 4, 5], false]);
  });

  it('takes what comes to an endless list once all of it was ticked, until one is not or it was dealt with', () => {
    selection = new Selection<number>({ rows: page, idOf: (id) => id, isEndless: () => true });
    selection.togglePage();
    page.set([1, 2, 3, 4]);
    expect([selection.ids(), selection.isPageChosen()]).toEqual([[1, 2, 3, 4], true]);
    selection.toggle(2);
    page.set([1, 2, 3, 4, 5]);
    expect(selection.ids()).toEqual([1, 3, 4]);
    selection.togglePage();
    selection.forget(selection.ids());
    page.set([6, 7]);
    expect(selection.count()).toBe(0);
  });

  it('forgets what a search hides where all means what it finds', () => {
    const found = signal([1, 2, 3, 4, 5]);
    const rows = () => found().slice(0, 2);
    selection = new Selection<number>({ rows, idOf: (id) => id, found, unticksHidden: true });
    [1, 5].forEach((id) => selection.toggle(id));
    found.set([3, 4, 5]);
    selection.togglePage();
    found.set([1, 2, 3, 4, 5]);
    expect(selection.ids()).toEqual([3, 4, 5]);
  });
});
