import { TestBed } from '@angular/core/testing';
import { FormControl } from '@angular/forms';
import { provideRouter } from '@angular/router';
import { of, Subject, throwError, type Observable } from 'rxjs';
import { provideTestGateway } from '../../testing/gateway';
import { focusFirstError } from '../form-field/focus-first-error';
import { AutocompleteChipsExtendedComponent } from './autocomplete-chips-extended.component';
import type { AutocompleteOption } from './autocomplete-option';

const people = ['Ann', 'Anton', 'Berta'].map((value, id) => ({ id, value }));

describe('AutocompleteChipsExtendedComponent', () => {
  beforeEach(() => {
    vi.useFakeTimers();
    TestBed.configureTestingModule({ providers: [provideTestGateway()] });
  });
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

  it('offers only people who fit while the answer is on its way: Enter takes the first', () => {
    const older = new Subject<AutocompleteOption[]>();
    const { offered, type } = show((text) => (text === 'a' ? older : new Subject()));
    type('a');
    older.next(people);
    type('ant', 0);
    expect(offered()).toEqual(['Anton']);
    older.next(people);
    expect(offered()).toEqual(['Anton']);
  });

  it('leads the arrow keys on to the same people when the answer brings more', () => {
    const late = new Subject<AutocompleteOption[]>();
    const names = ['Anna', 'Anne', 'Anton'].map((value, id) => ({ id, value }));
    const { fixture, input, offered, type, values } = show((text) => (text === 'a' ? of(names) : late));
    const press = (key: string, keyCode: number) => {
      input.dispatchEvent(new KeyboardEvent('keydown', { key, keyCode }));
      fixture.detectChanges();
      vi.advanceTimersByTime(0);
    };
    type('a');
    type('an');
    press('ArrowDown', 40);
    late.next(names);
    expect(offered()).toEqual(['Anna', 'Anne', 'Anton']);
    late.next([{ id: 9, value: 'Anahita' }, ...names]);
    expect(offered()).toEqual(['Anne', 'Anton', 'Anahita', 'Anna']);
    vi.advanceTimersByTime(0);
    press('ArrowDown', 40);
    late.error(new Error());
    // As the dialog about the failure does.
    input.blur();
    document.body.click();
    input.focus();
    expect(offered()).toEqual(['Anton', 'Anahita', 'Anna', 'Anne']);
    press('Enter', 13);
    expect(values).toEqual([['Anton']]);
  });

  it('goes on after a failure and sends no blank text', () => {
    const { asked, type } = show(() => throwError(() => new Error()));
    ['a', ' ', ' an', 'an'].forEach((text) => type(text));
    expect(asked).toEqual(['a', 'an']);
  });

  it('refuses a name that was typed and not chosen, once the field is left', () => {
    TestBed.configureTestingModule({ providers: [provideTestGateway(), provideRouter([])] });
    const { component, fixture, input, offered, options, type } = show(() => of(people));
    const control = new FormControl<unknown>([], (own) => component.validate(own));
    component.registerOnChange((chips) => control.setValue(chips));
    const error = () => {
      fixture.detectChanges();
      return (fixture.nativeElement as HTMLElement).querySelector('.error')?.textContent;
    };
    type('an');
    expect(offered()).toHaveLength(3);
    // The list opens a moment after its options have come.
    vi.advanceTimersByTime(0);
    expect([control.valid, error()]).toEqual([true, undefined]);
    // The click on the list, or beside it, comes after that.
    input.dispatchEvent(new Event('blur'));
    expect([control.valid, error()]).toEqual([false, undefined]);
    input.dispatchEvent(new Event('focus'));
    expect(error()).toBe('chooseOneFromList');
    options()[0]!.click();
    expect([control.valid, error()]).toEqual([true, undefined]);

    // The way to the error leads to the text, not to the button that removes who was chosen.
    type('an');
    const form = fixture.nativeElement as HTMLElement;
    form.classList.add('ng-invalid');
    input.blur();
    focusFirstError(form.parentElement!);
    expect(document.activeElement).toBe(input);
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
