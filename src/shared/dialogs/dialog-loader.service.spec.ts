/*
 * Checks what becomes of a request for a dialog while its code is still loading: a later request
 * or a move to another page overtakes it, and it then opens nothing.
 */
import type { ComponentType } from '@angular/cdk/portal';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { MatDialog } from '@angular/material/dialog';
import { provideRouter, Router } from '@angular/router';
import { firstValueFrom, Subject } from 'rxjs';
import { DialogLoader } from './dialog-loader.service';

@Component({ template: '' })
class LetterComponent {}

describe('a dialog whose code takes its time', () => {
  const ask = () => {
    // Lets each test decide when, and in which order, the code arrives.
    const code = new Subject<ComponentType<unknown>>();
    const opened = TestBed.inject(DialogLoader).open(() => firstValueFrom(code), {});
    return { arrive: () => code.next(LetterComponent), opened };
  };
  const dialogs = () => TestBed.inject(MatDialog).openDialogs;

  beforeEach(() => TestBed.configureTestingModule({ providers: [provideRouter([{ path: '**', children: [] }])] }));

  it('opens once, however often it was asked for', async () => {
    const [first, second] = [ask(), ask()];
    // The second request is the last one, so it opens the dialog; the first then finds 1 against 2
    // and answers undefined.
    second.arrive();
    first.arrive();
    await first.opened;
    expect(dialogs()).toHaveLength(1);
    dialogs()[0]!.close('sent');
    expect(await second.opened).toBe('sent');
  });

  it('leaves alone whoever has gone to another page', async () => {
    const router = TestBed.inject(Router);
    await router.navigateByUrl('/user/1');
    const { arrive, opened } = ask();
    await router.navigateByUrl('/user/2');
    arrive();
    // Settles without a dialog, as the page is no longer that of the request.
    await opened;
    expect(dialogs()).toEqual([]);
  });
});
