import { TestBed } from '@angular/core/testing';
import { of, Subject, throwError } from 'rxjs';
import { type Label, LabelRelatedEntityType } from '../../core/labels/label';
import { provideTestGateway } from '../../testing/gateway';
import { LabelsControlComponent } from './labels-control.component';
import { LabelsService } from './labels.service';

const sport = { id: 5, name: 'Sport' };

describe('LabelsControlComponent', () => {
  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  const show = (chosen: Label[], search = (): unknown => of([sport, { id: 6, name: 'Spring' }])) => {
    const searches = vi.fn(search);
    TestBed.configureTestingModule({
      providers: [provideTestGateway(), { provide: LabelsService, useValue: { search: searches } }],
    });
    const fixture = TestBed.createComponent(LabelsControlComponent);
    fixture.componentRef.setInput('entityTypes', [LabelRelatedEntityType.Groups]);
    let value: Label[] | undefined;
    fixture.componentInstance.registerOnChange((labels) => (value = labels));
    fixture.componentInstance.writeValue(chosen);
    fixture.detectChanges();
    const box = (fixture.nativeElement as HTMLElement).querySelector('input')!;
    const type = (text: string) => {
      box.focus();
      box.value = text;
      box.dispatchEvent(new Event('input'));
      vi.advanceTimersByTime(300);
      fixture.detectChanges();
    };
    const press = (key: string, keyCode: number) => {
      box.dispatchEvent(new KeyboardEvent('keydown', { key, keyCode }));
      fixture.detectChanges();
    };
    const options = () => [...document.querySelectorAll<HTMLElement>('mat-option')];
    return { box, fixture, options, press, searches, type, value: () => value };
  };

  it.each([
    ['a new text', [], ' Alumni ', [{ id: null, name: 'Alumni' }]],
    [
      'a label that is there, in other letters',
      [sport, { id: 7, name: 'Art' }],
      'sport',
      [{ id: 7, name: 'Art' }, sport],
    ],
    ['blanks', [sport], '  ', undefined],
  ])('takes %s at Enter and when the box is left', (_, chosen, text, expected) => {
    const { box, press, type, value } = show(chosen);
    type(text);
    press('Enter', 13);
    expect([value(), box.value]).toEqual([expected, '']);
    type(text);
    box.dispatchEvent(new Event('blur'));
    expect([value(), box.value]).toEqual([expected, '']);
  });

  it('takes a suggestion without the typed text, and offers no label twice', () => {
    const { box, options, type, value } = show([sport]);
    type('sp');
    expect(options().map(({ textContent }) => textContent.trim())).toEqual(['Spring']);
    const down = new MouseEvent('mousedown', { bubbles: true, cancelable: true });
    options()[0]!.dispatchEvent(down);
    expect(down.defaultPrevented).toBe(true);
    options()[0]!.click();
    expect([value(), box.value]).toEqual([[sport, { id: 6, name: 'Spring' }], '']);
  });

  it('takes the suggestion that the arrow keys have reached, though another answer was still on its way', () => {
    const late = new Subject<Label[]>();
    const answers = [of([{ id: 6, name: 'Spring' }, sport]), late];
    const { fixture, press, type, value } = show([], () => answers.shift());
    type('s');
    type('spo');
    press('ArrowDown', 40);
    press('ArrowDown', 40);
    late.next([sport]);
    fixture.detectChanges();
    vi.advanceTimersByTime(0);
    press('Enter', 13);
    expect(value()).toEqual([sport]);
  });

  it('takes what was typed after a suggestion was lit that no longer fits', () => {
    const answers = [
      of([
        { id: 6, name: 'Spring' },
        { id: 8, name: 'Swimming' },
      ]),
      new Subject(),
    ];
    const { press, type, value } = show([], () => answers.shift());
    type('s');
    press('ArrowDown', 40);
    type('swim');
    press('Enter', 13);
    expect(value()).toEqual([{ id: null, name: 'swim' }]);
  });

  it('asks once per pause, not for blanks, and goes on after a failure', () => {
    const { searches, type } = show([], () => throwError(() => new Error()));
    ['s', 's', ' ', 'sp '].forEach(type);
    expect(searches.mock.calls.map(([text]: unknown[]) => text)).toEqual(['s', 'sp']);
  });
});
