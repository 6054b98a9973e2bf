import { DestroyRef, DOCUMENT, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MatDialog, MatDialogRef } from '@angular/material/dialog';
import { filter, map, merge, mergeMap, takeUntil, tap, timer } from 'rxjs';
import { PATIENCE } from '../../core/gateway/patience';
import { LayersService } from '../../core/navigation/layers.service';
import { UnsavedChangesService } from '../../core/navigation/unsaved-changes.service';
import { askBeforeClosing } from '../../core/saving/ask-before-closing';
import { isClosingKey } from './is-closing-key';
import { injectAsk } from './ready-made/ask';

/** How a dialog wants to be closed by what lies outside it, such as the browser's Back button. */
const closings = new WeakMap<object, () => Promise<void>>();

/**
 * Asks before something is lost; answers at once where there is nothing to lose. What has been saved while the question
 * stands is not lost, and the question goes.
 */
export function injectAskToDiscard(hasChanges: () => boolean): () => Promise<boolean> {
  const ask = injectAsk();
  const unsavedChanges = inject(UnsavedChangesService);
  const destroyRef = inject(DestroyRef);
  let isAsking = false;
  return async () => {
    if (!hasChanges()) {
      return true;
    }
    if (isAsking) {
      return false;
    }
    isAsking = true;
    const isDiscarded = await ask(
      {
        dialogTitleKey: 'ConfirmDiscardChanges',
        dialogContentKey: 'ConfirmDiscardChangesMessage',
        approveButtonTextKey: 'Discard',
        isWarning: true,
      },
      unsavedChanges.whenOver(() => !destroyRef.destroyed && hasChanges()),
    );
    isAsking = false;
    return isDiscarded === true;
  };
}

/**
 * For the component of a dialog: closes it, and asks first where something would be lost. Escape, Back and a click beside
 * the dialog do the same. What is on its way to the back end keeps the dialog open: refused, it is needed once more.
 */
export function injectClosing(hasChanges: () => boolean, isOnItsWay = () => false): () => Promise<void> {
  const dialogRef = inject<MatDialogRef<unknown>>(MatDialogRef);
  const unsavedChanges = inject(UnsavedChangesService);
  const mayDiscard = injectAskToDiscard(() => !isOnItsWay() && hasChanges());
  // With the window the browser would give up what is on its way, too.
  askBeforeClosing(() => isOnItsWay() || hasChanges());
  const close = async (): Promise<void> => {
    if (!(await mayDiscard())) {
      return;
    }
    if (isOnItsWay()) {
      // Whoever wants to leave is not locked in by a line that gives no answer. What is sent anew gets its own time.
      timer(PATIENCE)
        .pipe(takeUntil(unsavedChanges.whenOver(isOnItsWay)))
        .subscribe(() => isOnItsWay() && dialogRef.close());
    } else {
      dialogRef.close();
    }
  };
  dialogRef.disableClose = true;
  const escapes$ = dialogRef.keydownEvents().pipe(
    filter(isClosingKey),
    tap((event) => event.preventDefault()),
  );
  merge(escapes$, dialogRef.backdropClick()).subscribe(() => void close());
  closings.set(dialogRef, close);
  return close;
}

/** Lets the browser's Back button close the dialogs of the dialog service. For the frame of all pages. */
export function closeDialogsOnBack(): void {
  const layers = inject(LayersService);
  inject(MatDialog)
    .afterOpened.pipe(takeUntilDestroyed())
    .subscribe((dialogRef) => {
      const close = closings.get(dialogRef) ?? (() => !dialogRef.disableClose && dialogRef.close());
      dialogRef.beforeClosed().subscribe(layers.add(close));
    });
}

/**
 * A dialog that is fading out takes no further press: it would send once more what it has just sent. For the frame of all
 * pages.
 */
export function holdClosingDialogs(): void {
  const document = inject(DOCUMENT);
  inject(MatDialog)
    .afterOpened.pipe(
      mergeMap((dialogRef) => dialogRef.beforeClosed().pipe(map(() => document.getElementById(dialogRef.id)))),
      takeUntilDestroyed(),
    )
    .subscribe((dialog) => {
      // `inert` would take the focus away, and a field that was left empty would complain while the dialog fades.
      for (const type of ['keydown', 'click']) {
        dialog?.addEventListener(type, ignore, { capture: true });
      }
    });
}

function ignore(event: Event): void {
  event.preventDefault();
  event.stopImmediatePropagation();
}
