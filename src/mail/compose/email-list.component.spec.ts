import { TestBed } from '@angular/core/testing';
import { type EmailEntry, EmailListComponent } from './email-list.component';
import { LanguageService } from '../../core/translations/language.service';

it.each([
  ['an address that is still being typed', 'ann@oak.example', [], 'ann@oak.example'],
  ['a comma', 'ann@oak.example,', ['ann@oak.example'], ''],
  ['a pasted list', 'ann@oak.example; bob@oak, c', ['ann@oak.example', '!bob@oak'], 'c'],
])('takes %s', (_, typed, expected, rest) => {
  TestBed.configureTestingModule({
    providers: [{ provide: LanguageService, useValue: { translate: (key: string) => key } }],
  });
  const fixture = TestBed.createComponent(EmailListComponent);
  let entries: readonly EmailEntry[] = [];
  fixture.componentInstance.registerOnChange((value) => (entries = value));
  fixture.detectChanges();
  const field = (fixture.nativeElement as HTMLElement).querySelector('input')!;
  field.value = typed;
  field.dispatchEvent(new Event('input'));
  expect(entries.map(({ value, invalid }) => (invalid ? '!' : '') + value)).toEqual(expected);
  expect(field.value).toBe(rest);
});
