/*
 * Checks two dialogs that a host page shows one over the other through two-way bound signals.
 * Escape reaches only the upper one, each way of closing is told by its own outputs, and dialogs
 * that the page holds stay open.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTestGateway } from '../../testing/gateway';
import { DialogComponent } from './dialog.component';
import { YesNoDialogComponent } from './yes-no-dialog.component';

@Component({
  imports: [DialogComponent, YesNoDialogComponent],
  template: `
    <zn-dialog title="Letter" [hasXButton]="true" [letParentControlHide]="isHeld()" [(shouldShow)]="isLetterShown" />
    <zn-yes-no-dialog
      title="Sure?"
      [isYesButtonDisabled]="isHeld()"
      [(shouldShow)]="isQuestionShown"
      (dialogConfirm)="told.push('confirm')"
      (dialogCancel)="told.push('cancel')"
      (dialogClose)="told.push('close')"
    />
  `,
})
class HostComponent {
  readonly isHeld = signal(false);
  readonly isLetterShown = signal(false);
  readonly isQuestionShown = signal(false);
  readonly told: string[] = [];
}

describe('dialogs in a page', () => {
  const show = () => {
    TestBed.configureTestingModule({ providers: [provideTestGateway()] });
    const fixture = TestBed.createComponent(HostComponent);
    const host = fixture.componentInstance;
    const element = fixture.nativeElement as HTMLElement;
    // Sends Escape to the window, where the dialogs listen, and answers whether the letter and the
    // question are still shown. Without a `mayClose` the dialog closes without awaiting anything,
    // so the signals can be read at once.
    const press = (options: KeyboardEventInit = {}) => {
      window.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape', cancelable: true, ...options }));
      fixture.detectChanges();
      return [host.isLetterShown(), host.isQuestionShown()];
    };
    const click = (text: string) => {
      [...element.querySelectorAll('button')].find(({ textContent }) => textContent.trim() === text)!.click();
      fixture.detectChanges();
    };
    // Shown one after the other with change detection in between, so that the question joins the
    // stack of shown dialogs last and Escape meets it first.
    host.isLetterShown.set(true);
    fixture.detectChanges();
    host.isQuestionShown.set(true);
    fixture.detectChanges();
    return { click, element, fixture, host, press };
  };

  it('close one by one with Escape, but not while a word is composed', () => {
    const { press } = show();
    expect(press({ isComposing: true })).toEqual([true, true]);
    expect(press()).toEqual([true, false]);
    expect(press()).toEqual([false, false]);
  });

  it('tell a confirmation, a refusal and a mere close apart', () => {
    const { click, fixture, host, press } = show();
    press();
    for (const answer of ['Yes', 'No']) {
      host.isQuestionShown.set(true);
      fixture.detectChanges();
      click(answer);
    }
    // Escape gives the first 'close'; Yes then adds 'confirm' and 'close', No adds 'cancel' and
    // 'close'.
    expect(host.told).toEqual(['close', 'confirm', 'close', 'cancel', 'close']);
  });

  it('stay open while the page holds them', () => {
    const { click, element, host } = show();
    host.isHeld.set(true);
    TestBed.tick();
    click('Yes');
    // With `letParentControlHide` a close only emits `dialogClose`, which this host does not bind
    // for the letter, so its signal stays true.
    element.querySelector<HTMLElement>('[aria-label=close]')!.click();
    expect([host.isLetterShown(), host.isQuestionShown(), host.told]).toEqual([true, true, []]);
  });
});
