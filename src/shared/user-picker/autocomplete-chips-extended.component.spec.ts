import { TestBed } from '@angular/core/testing';
import { Subject, throwError, type Observable } from 'rxjs';
import { AutocompleteChipsExtendedComponent } from './autocomplete-chips-extended.component';
import type { AutocompleteOption } from './autocomplete-option';

const people = ['Ann', 'Anton', 'Berta'].map((value, id) => ({ id, value }));

describe('AutocompleteChipsExtendedComponent', () => {
  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  const show = (answerTo: (text: string) => Observable<AutocompleteOption[]>, inputs = {}) => {
    const fixture = TestBed.createComponent(AutocompleteChipsExtendedComponent);
    const asked: string[] = [];
    const searchValues = (text: string) => {
      asked.push(text);
      return answerTo(text);
    };
    const all = { visible: true, searchableAutoComplete: { searchValues }, ...inputs };
    Object.entries(all).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
    const values: string[][] = [];
    fixture.componentInstance.registerOnChange((chips) => values.push(chips.map(({ value }) => value)));
    fixture.detectChanges();
    const input = (fixture.nativeElement as HTMLElement).querySelector('input')!;
    const type = (text: string, pause = 500) => {
      input.focus();
      input.value = text;
      input.dispatchEvent(new Event('input'));
      vi.advanceTimersByTime(pause);
      fixture.detectChanges();
    };
    const options = () => [...document.querySelectorAll<HTMLElement>('mat-option')];
    const offered = () => {
      fixture.detectChanges();
      return options().map(({ textContent }) => textContent.trim());
    };
    return { asked, component: fixture.componentInstance, fixture, input, offered, options, type, values };
  };

  it('offers the answer to the latest text only, and nobody twice', () => {
    const answers: Record<string, Subject<AutocompleteOption[]>> = { a: new Subject(), an: new Subject() };
    const { asked, component, offered, type } = show((text) => answers[text]!);
    component.writeValue([people[0]!]);
    type('a');
    type('an', 499);
    type('an');
    answers['an']!.next(people.slice(0, 2));
    answers['a']!.next(people);
    expect(asked).toEqual(['a', 'an']);
    expect(offered()).toEqual(['Anton']);
  });

  it('goes on after a failure and sends no blank text', () => {
    const { asked, type } = show(() => throwError(() => new Error()));
    ['a', ' ', ' an', 'an'].forEach((text) => type(text));
    expect(asked).toEqual(['a', 'an']);
  });

  it('takes no more than its limit', () => {
    const { component, fixture, input, values } = show(() => new Subject(), { maxNumberOfChips: 1 });
    component.writeValue(people.slice(0, 1));
    fixture.detectChanges();
    expect(input.hidden).toBe(true);
    (fixture.nativeElement as HTMLElement).querySelector<HTMLElement>('[matChipRemove]')!.click();
    fixture.detectChanges();
    expect([input.hidden, values]).toEqual([false, [[]]]);
  });
});
