import { TestBed } from '@angular/core/testing';
import { LanguageService } from '../../core/translations/language.service';
import { CheckboxListComponent } from './checkbox-list.component';
import { levelOf, type PermissionChoice } from './permission-choice';

const choice = (id: string, isOn: boolean, more: Partial<PermissionChoice> = {}) => ({
  id,
  titleKey: id,
  isOn,
  ...more,
});

it('shows a switch while the choice that it belongs to is on, and remembers its state', () => {
  const given = [choice('events', true), choice('invitations', true, { masterId: 'events' })];
  TestBed.configureTestingModule({
    providers: [{ provide: LanguageService, useValue: { translate: (key: string) => key } }],
  });
  const fixture = TestBed.createComponent(CheckboxListComponent);
  fixture.componentRef.setInput('choices', given);
  fixture.detectChanges();
  const inputs = () => [...(fixture.nativeElement as HTMLElement).querySelectorAll('input')];
  const toggleMaster = () => {
    inputs()[0]!.click();
    fixture.detectChanges();
  };
  toggleMaster();
  expect(inputs()).toHaveLength(1);
  toggleMaster();
  expect(inputs()[1]!.checked).toBe(true);
  expect(given[0]!.isOn).toBe(true);
});

it.each([
  ['none', []],
  ['none', [choice('a', false), choice('b', true, { masterId: 'a' })]],
  ['some', [choice('a', true), choice('b', false)]],
  ['all', [choice('a', true), choice('b', false, { isExtra: true })]],
])('tells that %s is allowed', (level, choices) => expect(levelOf(choices)).toBe(level));
