import { afterRenderEffect, Directive, DOCUMENT, ElementRef, inject, input, linkedSignal } from '@angular/core';
import { MatDialog } from '@angular/material/dialog';
import { Router } from '@angular/router';

/**
 * `<form [znSending]="isSaving()">`, for a page or dialog that closes once it is saved: nobody writes in it meanwhile,
 * since that would be neither sent nor kept. Where saving fails, the focus is back where it was.
 */
@Directive({ selector: '[znSending]', host: { '[inert]': 'isHeld()' } })
export class SendingDirective {
  private readonly document = inject(DOCUMENT);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly navigation = inject(Router).currentNavigation;
  private readonly dialog = inject(MatDialog);

  readonly znSending = input.required<boolean>();

  /** Once it is saved also until the next page has come. */
  protected readonly isHeld = linkedSignal<{ isSending: boolean; isLeaving: boolean }, boolean>({
    source: () => ({ isSending: this.znSending(), isLeaving: this.navigation() !== null }),
    computation: ({ isSending, isLeaving }, before) => isSending || (isLeaving && Boolean(before?.value)),
  });
  private focused: HTMLElement | null = null;

  constructor() {
    afterRenderEffect(() => {
      const { activeElement, body } = this.document;
      if (this.isHeld()) {
        this.focused = this.host.contains(activeElement) ? (activeElement as HTMLElement) : null;
      } else if (this.focused) {
        const { focused } = this;
        this.focused = null;
        const giveBack = () => this.document.activeElement === body && focused.focus({ preventScroll: true });
        // The message that tells of a failure has the focus first.
        const message = this.dialog.openDialogs.at(-1);
        if (message && !this.document.getElementById(message.id)?.contains(this.host)) {
          message.afterClosed().subscribe(giveBack);
        } else {
          giveBack();
        }
      }
    });
  }
}
