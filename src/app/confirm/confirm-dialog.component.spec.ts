/*
 * Runs the dialog through two questions in a row for each button and collects what the confirm
 * service passes on. Two equal answers at the end show that each question was answered exactly
 * once.
 */
import { TestBed } from '@angular/core/testing';
import { ZnConfirmService } from '../../core/feedback/zn-confirm.service';
import { LanguageService } from '../../core/translations/language.service';
import { ConfirmDialogComponent } from './confirm-dialog.component';
import { eventually } from '../../testing/eventually';

it.each([
  ['confirm', 'Discard', true],
  ['cancel', 'Cancel', false],
])('answers the page once on %s', async (_, label, answer) => {
  TestBed.configureTestingModule({
    providers: [{ provide: LanguageService, useValue: { translate: (key: string) => key } }],
  });
  const answers: boolean[] = [];
  TestBed.inject(ZnConfirmService)
    .getConfirmResponse()
    .subscribe((value) => answers.push(value));
  const dialog = TestBed.createComponent(ConfirmDialogComponent);
  const ask = async () => {
    // The title comes from the request, while the message expected below is the template's
    // default.
    dialog.componentRef.setInput('request', { deactivationTitle: 'aboutToLeave', deactivationMessage: '' });
    await dialog.whenStable();
    const element = document.querySelector('mat-dialog-container')!;
    expect(element.textContent).toMatch(/aboutToLeave.*ConfirmDiscardChangesMessage/s);
    [...element.querySelectorAll('button')].find((button) => button.textContent?.trim() === label)?.click();
    // The container may outlast the click, so the test waits until it has left the page.
    await eventually(() => expect(document.querySelector('mat-dialog-container')).toBeNull());
    // Back to null, so that the next question arrives as a change of the input.
    dialog.componentRef.setInput('request', null);
    await dialog.whenStable();
  };
  await ask();
  await ask();
  expect(answers).toEqual([answer, answer]);
});
