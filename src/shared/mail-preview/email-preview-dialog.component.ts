/*
 * Shows an e-mail with its placeholders filled, inside a frame that is kept apart from the page.
 * The subject is filled while the component is created, and the body is written into the frame
 * after the first render. The frame's load event then sets its height. The result travels through
 * the dialog reference: true from the action button, which is there only for actionable data, and
 * false from the other buttons.
 */
import { afterNextRender, Component, type ElementRef, inject, viewChild } from '@angular/core';
import { MAT_DIALOG_DATA, type MatDialog, MatDialogModule, MatDialogRef } from '@angular/material/dialog';
import { MatIcon } from '@angular/material/icon';
import type { Observable } from 'rxjs';
import { SafeHtmlPipe } from '../pipes/safe-html.pipe';
import { TranslatePipe } from '../pipes/translate.pipe';
import type { EmailPreviewDialogData } from './email-preview-dialog-data';
import { injectFillPlaceholders } from './fill-placeholders';

/** Shows an e-mail as the viewer would receive it. Closes with true when it is to be sent. */
@Component({
  selector: 'email-preview-dialog',
  imports: [MatDialogModule, MatIcon, SafeHtmlPipe, TranslatePipe],
  template: `
    <div class="dialog-head">
      <div>
        <h2 mat-dialog-title>{{ 'previewMenuItem' | translate }}</h2>
        @if (data.actionable) {
          <p
            class="soft"
            [innerHTML]="
              'MessageUsers_MessageWillBeSentToRecipients'
                | translate: '' : [{ replace: '#NumberOf#', with: ' <b>' + (data.recipientsTotalCount ?? 0) + '</b> ' }]
                | safeHtml
            "
          ></p>
        }
      </div>
      <button class="icon-btn" type="button" [attr.aria-label]="'close' | translate" (click)="dialogRef.close(false)">
        <mat-icon class="i">close</mat-icon>
      </button>
    </div>
    <div class="dialog-body">
      @if (title) {
        <p class="line nowrap small">
          <span class="soft">{{ 'subject' | translate }}</span><span class="strong" dir="auto">{{ title }}</span>
        </p>
      }
      <!-- Whoever wrote the e-mail must not act here: without scripts it can only be read. -->
      <iframe
        #frame
        sandbox="allow-same-origin"
        [title]="title || ('previewMenuItem' | translate)"
        (load)="fit()"
      ></iframe>
    </div>
    <div class="dialog-foot">
      <button class="btn quiet" type="button" (click)="dialogRef.close(false)">
        {{ data.closeButtonText || 'closeDialogBtn' | translate }}
      </button>
      @if (data.actionable) {
        <button class="btn primary" type="button" (click)="dialogRef.close(true)">
          <mat-icon class="i">send</mat-icon>{{ data.actionButtonText || 'approve' | translate }}
        </button>
      }
    </div>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-rows: auto minmax(0, 1fr) auto;
      inline-size: 705px;
      max-inline-size: 100%;
      max-block-size: 90dvh;
    }

    .dialog-body {
      align-content: start;
    }

    iframe {
      inline-size: 100%;
      min-block-size: 200px;
      border: 1px solid var(--line);
      border-radius: var(--r-m);
      background: #fff;
    }

    @media (max-width: 1024px) {
      :host {
        inline-size: 100%;
        block-size: 100dvh;
        max-block-size: none;
      }
    }
  `,
})
export class EmailPreviewDialogComponent {
  /**
   * Stands before title, whose initial value calls it. Being a field, it also runs in the
   * injection context that inject needs.
   */
  private readonly fill = injectFillPlaceholders();
  /**
   * Can be read only once the view exists; earlier reads throw, because the query is required.
   */
  private readonly frame = viewChild.required<ElementRef<HTMLIFrameElement>>('frame');

  protected readonly dialogRef = inject<MatDialogRef<EmailPreviewDialogComponent, boolean>>(MatDialogRef);
  protected readonly data = inject<EmailPreviewDialogData>(MAT_DIALOG_DATA);
  /**
   * Filled once, when the dialog opens. If it is empty, the subject line is left out and the frame
   * takes the translated previewMenuItem as its title.
   */
  protected readonly title = this.fill(this.data.dialogTitle);

  constructor() {
    // Waits for the render because the frame does not exist in the constructor. The markup is set
    // on the element itself and not bound in the template, where Angular's sanitizer would strip
    // inline styles from the mail. It is written once, so later changes to the user or the site
    // name don't show in an open preview.
    afterNextRender(() => (this.frame().nativeElement.srcdoc = this.fill(this.data.dialogContent)));
  }

  /**
   * Emits once, after the dialog has closed. Undefined means that it was dismissed without a
   * button, for example with Escape, so callers should treat only true as consent. The maxWidth
   * leaves room for the full width that the styles ask for on screens up to 1024px.
   */
  static open(dialog: MatDialog, data: EmailPreviewDialogData): Observable<boolean | undefined> {
    return dialog
      .open<EmailPreviewDialogComponent, EmailPreviewDialogData, boolean>(EmailPreviewDialogComponent, {
        data,
        maxWidth: '100vw',
        panelClass: 'whole-screen',
      })
      .afterClosed();
  }

  /** The frame is as high as the e-mail: the dialog scrolls, not the frame. */
  protected fit(): void {
    const { nativeElement: frame } = this.frame();
    // Reading contentDocument depends on allow-same-origin in the sandbox; without it the document
    // is null and the height falls to 2px, which the min-block-size of 200px then overrides. A
    // mail 640px high gives 642px: the extra 2px match the borders of 1px above and below.
    frame.style.blockSize = `${(frame.contentDocument?.documentElement.scrollHeight ?? 0) + 2}px`;
  }
}
