import { TestBed } from '@angular/core/testing';
import { type EmailEntry, EmailListComponent } from './email-list.component';
import { LanguageService } from '../../core/translations/language.service';

const open = () => {
  TestBed.configureTestingModule({
    providers: [{ provide: LanguageService, useValue: { translate: (key: string) => key } }],
  });
  const fixture = TestBed.createComponent(EmailListComponent);
  let entries: readonly EmailEntry[] = [];
  fixture.componentInstance.registerOnChange((value) => (entries = value));
  fixture.detectChanges();
  const field = (fixture.nativeElement as HTMLElement).querySelector('input')!;
  return { entries: () => entries, field };
};

it.each([
  ['an address that is still being typed', 'ann@oak.example', [], 'ann@oak.example'],
  ['a comma', 'ann@oak.example,', ['ann@oak.example'], ''],
  ['a pasted list', 'ann@oak.example; bob@oak, c', ['ann@oak.example', '!bob@oak'], 'c'],
])('takes %s', (_, typed, expected, rest) => {
  const { entries, field } = open();
  field.value = typed;
  field.dispatchEvent(new Event('input'));
  expect(entries().map(({ value, invalid }) => (invalid ? '!' : '') + value)).toEqual(expected);
  expect(field.value).toBe(rest);
});

it('draws a new address only when the mouse is up: it moves what is being pressed', () => {
  const { entries, field } = open();
  field.value = 'ann@oak.example';
  document.dispatchEvent(new Event('mousedown'));
  field.dispatchEvent(new Event('blur'));
  expect(entries()).toEqual([]);
  document.dispatchEvent(new Event('mouseup'));
  expect(entries()).toEqual([{ value: 'ann@oak.example', invalid: false }]);
});
