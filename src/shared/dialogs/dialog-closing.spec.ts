import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { MatDialog } from '@angular/material/dialog';
import { firstValueFrom } from 'rxjs';
import { holdClosingDialogs } from './dialog-closing';

@Component({ template: '<button type="button">Send</button>' })
class LetterComponent {}

it('a dialog takes no press while it closes, and gives the focus back', async () => {
  TestBed.runInInjectionContext(holdClosingDialogs);
  const opener = document.body.appendChild(document.createElement('button'));
  opener.focus();
  const letter = TestBed.inject(MatDialog).open(LetterComponent);
  await firstValueFrom(letter.afterOpened());
  const send = document.querySelector<HTMLElement>('mat-dialog-container button')!;
  send.focus();
  letter.close();
  expect(send.matches('[inert] *')).toBe(true);
  expect(document.activeElement).toBe(document.body);
  await firstValueFrom(letter.afterClosed());
  expect(document.activeElement).toBe(opener);
  opener.remove();
});
