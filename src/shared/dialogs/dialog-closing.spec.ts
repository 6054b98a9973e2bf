import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { MatDialog } from '@angular/material/dialog';
import { firstValueFrom } from 'rxjs';
import { holdClosingDialogs } from './dialog-closing';

@Component({ template: '<button type="button" (click)="send()">Send</button>' })
class LetterComponent {
  readonly send = vi.fn<() => void>();
}

it('a dialog takes no press while it closes, and keeps the focus until then', async () => {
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
  expect(send.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', cancelable: true }))).toBe(false);
  expect(document.activeElement).toBe(send);
  await firstValueFrom(letter.afterClosed());
  expect(document.activeElement).toBe(opener);
  opener.remove();
});
