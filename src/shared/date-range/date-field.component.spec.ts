import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { provideTestGateway } from '../../testing/gateway';
import { DateFieldComponent } from './date-field.component';

@Component({
  imports: [DateFieldComponent, ReactiveFormsModule],
  template: `
    <form [formGroup]="form" (ngSubmit)="(0)">
      <zn-date-field fieldId="day" label="Day" [control]="form.controls.day" [isTyped]="isTyped()" />
      <button type="button" (click)="form.markAllAsTouched()">Save</button>
    </form>
  `,
})
class PageComponent {
  readonly form = new FormGroup({ day: new FormControl<Date | null>(null, Validators.required) });
  readonly isTyped = signal(false);
}

const show = async (isTyped: boolean) => {
  TestBed.configureTestingModule({ providers: [provideTestGateway()] });
  const fixture = TestBed.createComponent(PageComponent);
  fixture.componentInstance.isTyped.set(isTyped);
  await fixture.whenStable();
  const element = fixture.nativeElement as HTMLElement;
  return { fixture, element, field: element.querySelector<HTMLInputElement>('#day')! };
};

it.each([
  ['opens the calendar of a day that is only picked, and leaves the form around it alone', false],
  ['sends the form around a day that is written', true],
])('%s with Enter', async (_, isTyped) => {
  const { field, fixture } = await show(isTyped);
  const enter = new KeyboardEvent('keydown', { key: 'Enter', cancelable: true });
  field.dispatchEvent(enter);
  await fixture.whenStable();
  expect(enter.defaultPrevented).toBe(!isTyped);
  expect(document.querySelector('mat-calendar') === null).toBe(isTyped);
});

it('says what is missing once the page asks for it', async () => {
  const { element, fixture } = await show(false);
  expect(element.querySelector('mat-error')).toBeNull();
  element.querySelector('button:not([aria-haspopup])')!.dispatchEvent(new MouseEvent('click'));
  await fixture.whenStable();
  expect(element.querySelector('mat-error')?.textContent).toContain('Day');
});

it('says nothing of a day that is being looked for', async () => {
  const { element, field, fixture } = await show(false);
  field.click();
  field.dispatchEvent(new Event('blur'));
  await fixture.whenStable();
  expect(element.querySelector('mat-error')).toBeNull();
  document.querySelector<HTMLElement>('.cdk-overlay-backdrop')!.click();
  await fixture.whenStable();
  expect(element.querySelector('mat-error')).not.toBeNull();
});
