/*
 * Checks closing against real Material dialogs: one that fades out swallows clicks and keys
 * without giving up the focus early, and one with unsaved input asks first, except while that
 * input is being sent.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { MatDialog } from '@angular/material/dialog';
import { firstValueFrom } from 'rxjs';
import { provideTestGateway } from '../../testing/gateway';
import { holdClosingDialogs, injectClosing } from './dialog-closing';

@Component({ template: '<button type="button" (click)="send()">Send</button>' })
class LetterComponent {
  readonly send = vi.fn<() => void>();
}

it('a dialog takes no press while it closes, and keeps the focus until then', async () => {
  // Has to run before the dialog opens, as it learns of dialogs through the service's afterOpened.
  TestBed.runInInjectionContext(holdClosingDialogs);
  const opener = document.body.appendChild(document.createElement('button'));
  opener.focus();
  const letter = TestBed.inject(MatDialog).open(LetterComponent);
  await firstValueFrom(letter.afterOpened());
  const send = document.querySelector<HTMLElement>('mat-dialog-container button')!;
  send.focus();
  letter.close();
  send.click();
  expect(letter.componentInstance.send).not.toHaveBeenCalled();
  // dispatchEvent answers false when a cancelable event had its default prevented, so the key was
  // taken.
  expect(send.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', cancelable: true }))).toBe(false);
  expect(document.activeElement).toBe(send);
  await firstValueFrom(letter.afterClosed());
  expect(document.activeElement).toBe(opener);
  opener.remove();
});

@Component({ template: '' })
class DraftComponent {
  readonly isSending = signal(false);
  readonly close = injectClosing(() => true, this.isSending);
}

it('a dialog asks before it discards what was written, but promises nothing about what it has sent', async () => {
  TestBed.configureTestingModule({ providers: [provideTestGateway()] });
  const dialog = TestBed.inject(MatDialog);
  const { isSending, close } = dialog.open(DraftComponent).componentInstance;
  isSending.set(true);
  // While sending, no question is put and close only starts a timer, so the one dialog stays.
  await close();
  expect(dialog.openDialogs).toHaveLength(1);
  isSending.set(false);
  // Not awaited, since it settles only after the question, the second dialog, is gone.
  void close();
  await vi.waitFor(() => expect(dialog.openDialogs).toHaveLength(2));
  dialog.closeAll();
});
