/*
 * Puts the page's projected question into `zn-dialog` with a footer of two buttons. Either button
 * first emits its own answer, then sets `shouldShow` to false and emits `dialogClose`. When
 * `zn-dialog` reports a closing of its own, only `dialogClose` is passed on, so a page that needs
 * the answer listens to `dialogConfirm` and `dialogCancel`.
 */
import { Component, input, model, output } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { DisableMultipleClicksDirective } from '../directives/disable-multiple-clicks.directive';
import { DialogComponent } from './dialog.component';

/** Asks a question inside a page; the page's own text is the content. */
@Component({
  selector: 'zn-yes-no-dialog',
  imports: [DialogComponent, DisableMultipleClicksDirective, MatIcon],
  template: `
    <zn-dialog
      [title]="title()"
      [iconName]="iconName()"
      [size]="size() || 400"
      [footerTemplate]="footer"
      [(shouldShow)]="shouldShow"
      (dialogClose)="dialogClose.emit()"
    >
      <ng-content />
    </zn-dialog>
    <ng-template #footer>
      <button type="button" class="btn quiet" (click)="onDialogCancel()">
        {{ cancelBtnTitle() }}
      </button>
      <button
        type="button"
        class="btn primary"
        znDisableMultipleClicks
        [class.danger]="isWarningButton()"
        [disabled]="isYesButtonDisabled()"
        (click)="onDialogConfirm()"
      >
        @if (confirmButtonIconName(); as icon) {
          <mat-icon class="i" fontSet="mdi" [fontIcon]="'mdi-' + icon" />
        }
        {{ confirmBtnTitle() }}
      </button>
    </ng-template>
  `,
})
export class YesNoDialogComponent {
  readonly title = input<string | null>();
  readonly iconName = input<string | null>();
  /**
   * Null, undefined and 0 all become 400.
   */
  readonly size = input<string | number | null>();
  /**
   * Both default labels are shown as they stand, without translation, so a page passes labels that
   * are already translated.
   */
  readonly cancelBtnTitle = input('No');
  readonly confirmBtnTitle = input('Yes');
  /** An icon of the community font, without its "mdi-". */
  readonly confirmButtonIconName = input<string | null>();
  readonly isWarningButton = input(false);
  /**
   * A click disables the yes button directly on the element. Angular writes this binding again
   * only when its value changes, so going to true while work runs and back to false enables the
   * button once more.
   */
  readonly isYesButtonDisabled = input(false);
  readonly shouldShow = model(false);
  readonly dialogClose = output();
  readonly dialogCancel = output();
  readonly dialogConfirm = output();

  protected onDialogConfirm(): void {
    // Handlers run synchronously, before the dialog closes. One that sets `shouldShow` to true
    // here is overruled by `close()`.
    this.dialogConfirm.emit();
    this.close();
  }

  protected onDialogCancel(): void {
    this.dialogCancel.emit();
    this.close();
  }

  private close(): void {
    this.shouldShow.set(false);
    this.dialogClose.emit();
  }
}
