import { TestBed } from '@angular/core/testing';
import { LanguageService } from '../../core/translations/language.service';
import { SelectFilterComponent } from './select-filter.component';

describe('SelectFilterComponent', () => {
  const show = (inputs: Record<string, unknown>) => {
    const texts: Record<string, string> = { alps: 'Alpen', andes: 'Anden' };
    const languageService = { translate: (key: string) => texts[key] ?? key };
    TestBed.configureTestingModule({ providers: [{ provide: LanguageService, useValue: languageService }] });
    const fixture = TestBed.createComponent(SelectFilterComponent);
    const options = ['alps', 'andes', 'urals'].map((name, id) => ({ id, name }));
    const all = { options, valueTitle: 'id', displayTitle: 'name', ...inputs };
    Object.entries(all).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
    const values: unknown[] = [];
    fixture.componentInstance.registerOnChange((value) => values.push(value));
    fixture.detectChanges();
    const field = (fixture.nativeElement as HTMLElement).querySelector('button')!;
    const panel = () => document.querySelector<HTMLElement>('.panel')!;
    const open = () => {
      field.click();
      fixture.detectChanges();
    };
    const search = (text: string) => {
      const box = panel().querySelector('input')!;
      box.value = text;
      box.dispatchEvent(new Event('input'));
      fixture.detectChanges();
    };
    const press = (key: string) => {
      panel().querySelector('input')!.dispatchEvent(new KeyboardEvent('keydown', { key }));
      fixture.detectChanges();
    };
    const offered = () => [...panel().querySelectorAll('[role=option] bdi')].map(({ textContent }) => textContent);
    return { component: fixture.componentInstance, field, fixture, offered, open, panel, press, search, values };
  };
  beforeEach(() => (Element.prototype.scrollIntoView = vi.fn()));

  it('searches translated texts and keeps what the search hides', () => {
    const { component, offered, open, press, search, values } = show({});
    component.writeValue([2]);
    open();
    search('AN');
    expect(offered()).toEqual(['Anden']);
    press('Enter');
    search('');
    expect(offered()).toEqual(['Alpen', 'Anden', 'urals']);
    expect(values).toEqual([[2, 1]]);
  });

  it('offers "none" and closes with a single choice', () => {
    const { component, field, offered, open, panel, press, values } = show({ multiple: false });
    component.writeValue(0);
    open();
    expect(offered()).toEqual(['none', 'Alpen', 'Anden', 'urals']);
    press('ArrowDown');
    press('Enter');
    expect([values, field.textContent.trim(), panel()]).toEqual([[1], expect.stringContaining('Anden'), null]);
  });

  it('hands out the choice before "add" takes it away', () => {
    const { component, fixture, open, panel, values } = show({ hasConfirmButton: true });
    component.confirmClicked.subscribe(() => values.push('confirmed'));
    component.writeValue([1]);
    open();
    [...panel().querySelectorAll('button')].at(-1)!.click();
    fixture.detectChanges();
    expect(values).toEqual(['confirmed', '']);
  });

  it.each([
    [50, ['Great Dividing Range', 'Himalaya'], 'Great Dividing Range, Himalaya'],
    [20, ['Great Dividing Range', 'Himalaya', 'Alps'], 'Great Dividing Range (+ 2 More)'],
    [16, ['Great Dividing Range', 'Himalaya'], 'Great Divid… (+ 1 More)'],
  ])('tells a choice in %i letters', (maxChar, names, summary) => {
    const options = names.map((name, id) => ({ id, name }));
    const { component, field, fixture } = show({ options, maxChar, isViewMore: true });
    component.writeValue(options.map(({ id }) => id));
    fixture.detectChanges();
    expect(field.querySelector('.cut')!.textContent).toBe(summary);
  });
});
