import { Component, inject, input, linkedSignal } from '@angular/core';
import { ZnConfirmService, type ConfirmRequest } from '../../core/messages/zn-confirm.service';
import { YesNoDialogComponent } from '../../shared/dialogs/yes-no-dialog.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';

/** Asks whether unsaved changes may be lost, in the words of the page that has them. */
@Component({
  selector: 'zn-confirm-dialog',
  imports: [TranslatePipe, YesNoDialogComponent],
  template: `
    <zn-yes-no-dialog
      [shouldShow]="request() !== null"
      [title]="shown()?.deactivationTitle || 'ConfirmDiscardChanges' | translate"
      [iconName]="shown()?.deactivationIcon"
      [size]="shown()?.deactivationComponentWidth"
      [cancelBtnTitle]="shown()?.deactivationCancel || 'Cancel' | translate"
      [confirmBtnTitle]="shown()?.deactivationDiscard || 'Discard' | translate"
      (dialogConfirm)="isConfirmed = true"
      (dialogClose)="answer()"
    >
      <p>{{ shown()?.deactivationMessage || 'ConfirmDiscardChangesMessage' | translate }}</p>
    </zn-yes-no-dialog>
  `,
  styles: `
    p {
      white-space: pre-line;
    }
  `,
})
export class ConfirmDialogComponent {
  private readonly znConfirmService = inject(ZnConfirmService);

  /** Nothing while nobody asks. */
  readonly request = input.required<ConfirmRequest | null>();

  /** The question stays in view while the dialog fades out. */
  protected readonly shown = linkedSignal<ConfirmRequest | null, ConfirmRequest | null>({
    source: this.request,
    computation: (request, previous) => request ?? previous?.value ?? null,
  });
  protected isConfirmed = false;

  protected answer(): void {
    const isConfirmed = this.isConfirmed;
    this.isConfirmed = false;
    this.znConfirmService.notifyConfirmResponse(isConfirmed);
  }
}
