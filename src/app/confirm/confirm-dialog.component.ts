/*
 * Carries a question from the request input to the member and the answer back to the confirm
 * service. The request opens the template through RootDialogDirective, which also hands it in as
 * `question`; each text that the request leaves empty falls back to a default key, and the width
 * to 400px. When the dialog closes, its result goes to answer() and from there to whoever listens
 * for the response.
 */
import { Component, inject, input } from '@angular/core';
import { MatDialogActions, MatDialogClose, MatDialogContent, MatDialogTitle } from '@angular/material/dialog';
import { MatIcon } from '@angular/material/icon';
import { ZnConfirmService, type ConfirmRequest } from '../../core/feedback/zn-confirm.service';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { RootDialogDirective } from '../root-dialog/root-dialog.directive';

/** Asks whether unsaved changes may be lost, in the words of the page that has them. */
@Component({
  selector: 'zn-confirm-dialog',
  imports: [
    MatDialogActions,
    MatDialogClose,
    MatDialogContent,
    MatDialogTitle,
    MatIcon,
    RootDialogDirective,
    TranslatePipe,
  ],
  template: `
    <ng-template
      let-question
      [width]="request()?.deactivationComponentWidth || '400px'"
      [znRootDialog]="request()"
      (dialogClose)="answer($event === true)"
    >
      <h2 mat-dialog-title>
        @if (question.deactivationIcon; as icon) {
          <mat-icon>{{ icon }}</mat-icon>
        }
        <span>{{ question.deactivationTitle || 'ConfirmDiscardChanges' | translate }}</span>
      </h2>
      <mat-dialog-content id="root-dialog-text">
        <p>{{ question.deactivationMessage || 'ConfirmDiscardChangesMessage' | translate }}</p>
      </mat-dialog-content>
      <mat-dialog-actions align="end">
        <button class="btn quiet" mat-dialog-close type="button">
          {{ question.deactivationCancel || 'Cancel' | translate }}
        </button>
        <button class="btn primary" type="button" [mat-dialog-close]="true">
          {{ question.deactivationDiscard || 'Discard' | translate }}
        </button>
      </mat-dialog-actions>
    </ng-template>
  `,
  styles: `
    p {
      white-space: pre-line;
    }

    mat-icon {
      margin-inline-end: var(--s-1);
      vertical-align: text-bottom;
      color: var(--warn);
    }
  `,
})
export class ConfirmDialogComponent {
  private readonly znConfirmService = inject(ZnConfirmService);

  /** Nothing while nobody asks. */
  readonly request = input.required<ConfirmRequest | null>();

  /**
   * Only the Discard button closes with true. Cancel has a bare mat-dialog-close, whose result is
   * an empty string, and the strict comparison in the template turns that, like a missing result,
   * into false. The service receives just this boolean and no mark of the request, so an answer
   * belongs to the question that is open at the time.
   */
  protected answer(isConfirmed: boolean): void {
    this.znConfirmService.notifyConfirmResponse(isConfirmed);
  }
}
