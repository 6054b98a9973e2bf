import { Directive, DOCUMENT, effect, inject, input, output, TemplateRef, untracked } from '@angular/core';
import { MatDialog } from '@angular/material/dialog';

/**
 * Shows its template in a dialog while it is given something to show. It is for dialogs that may come up at any time:
 * the dialog service puts them above a dialog that is already open, gives them the focus and takes it back afterwards.
 * An element with the id "root-dialog-text" is read out together with the dialog's name.
 */
@Directive({ selector: 'ng-template[znRootDialog]' })
export class RootDialogDirective<T> {
  private readonly template = inject<TemplateRef<{ $implicit: T }>>(TemplateRef);
  private readonly dialog = inject(MatDialog);
  private readonly document = inject(DOCUMENT);

  /** Handed to the template; something else opens a new dialog, nothing closes it. */
  readonly znRootDialog = input.required<T | null>();
  /** For a dialog without a title. */
  readonly name = input<string | null>(null);
  readonly width = input('550px');
  /** The dialog was closed from inside, with the answer of the button that did it. */
  readonly dialogClose = output<unknown>();

  constructor() {
    effect((onCleanup) => {
      const data = this.znRootDialog();
      if (data === null) {
        return;
      }
      const dialog = untracked(() =>
        this.dialog.open(this.template, {
          data,
          width: this.width(),
          ariaLabel: this.name(),
          ariaDescribedBy: 'root-dialog-text',
          closeOnNavigation: false,
          restoreFocus: this.focusTarget(),
        }),
      );
      const closing = dialog.afterClosed().subscribe((answer) => this.dialogClose.emit(answer));
      onCleanup(() => {
        if (!closing.closed) {
          closing.unsubscribe();
          dialog.close();
        }
      });
    });
  }

  /** The button that led here may have been switched off with the focus on it: then the dialog below gets it. */
  private focusTarget(): string | true {
    const below = this.dialog.openDialogs.at(-1);
    return below && this.document.activeElement === this.document.body ? `#${below.id}` : true;
  }

  static ngTemplateContextGuard<T>(_: RootDialogDirective<T>, context: unknown): context is { $implicit: T } {
    return Boolean(context);
  }
}
