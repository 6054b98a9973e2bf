/*
 * Wraps the page's projected form fields in `zn-dialog` and gives it a footer with a cancel and a
 * submit button. Two ways lead out: the dialog's own closing, which is handed `mayDiscard` as its
 * check, and the cancel button, which runs the same check itself. Submitting closes nothing here,
 * so the page sets `shouldShow` to false once it is done with the form.
 */
import { Component, ElementRef, inject, input, model, output } from '@angular/core';
import { TranslatePipe } from '../pipes/translate.pipe';
import { injectAskToDiscard } from './dialog-closing';
import { DialogComponent } from './dialog.component';

/** A small form in a dialog. It stands inside the page's own form element, which its submit button submits. */
@Component({
  selector: 'zn-form-dialog',
  imports: [DialogComponent, TranslatePipe],
  template: `
    <zn-dialog
      [title]="title()"
      [size]="dialogMaxWidth()"
      [hasXButton]="true"
      [footerTemplate]="footer"
      [mayClose]="mayDiscard"
      [(shouldShow)]="shouldShow"
      (dialogClose)="dialogClose.emit()"
    >
      <ng-content />
    </zn-dialog>
    <ng-template #footer>
      <button type="button" class="btn quiet" (click)="onDialogCancel()">
        {{ cancelBtnTitle() ?? ('CancelUpperCase' | translate) }}
      </button>
      <button type="submit" class="btn primary" [disabled]="sendButtonDisabled()">
        {{ submitBtnTitle() ?? ('Submit' | translate) }}
      </button>
    </ng-template>
  `,
})
export class FormDialogComponent {
  readonly title = input<string | null>();
  readonly dialogMaxWidth = input<string | number | null>();
  /**
   * Null or undefined falls back to the translated default label, and so it does for
   * `submitBtnTitle`.
   */
  readonly cancelBtnTitle = input<string | null>();
  readonly submitBtnTitle = input<string | null>();
  readonly sendButtonDisabled = input(false);
  readonly shouldShow = model(false);
  readonly dialogClose = output();
  readonly dialogCancel = output();

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  /**
   * `ng-dirty` is the class Angular's forms put on a changed control. Only descendants of the host
   * are searched, so the state of the surrounding form element does not count.
   */
  protected readonly mayDiscard = injectAskToDiscard(() => this.host.querySelector('.ng-dirty') !== null);

  protected async onDialogCancel(): Promise<void> {
    // Awaited before anything is emitted: when the member keeps the input, the page hears nothing
    // and the dialog stays open.
    if (!(await this.mayDiscard())) {
      return;
    }
    this.dialogCancel.emit();
    this.shouldShow.set(false);
    this.dialogClose.emit();
  }
}
