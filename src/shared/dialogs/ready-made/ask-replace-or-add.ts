import { inject } from '@angular/core';
import { MatDialog } from '@angular/material/dialog';
import { firstValueFrom } from 'rxjs';
import type { ApproveDialogData } from './approve-dialog-data';
import { injectAsk } from './ask';
import { DialogSmallComponent } from './dialog-small.component';
import type { SmallDialogData } from './small-dialog-data';

export type ReplaceOrAdd = 'replace' | 'add';

const answers: readonly ReplaceOrAdd[] = ['replace', 'add'];

/**
 * Asks whether a chosen file takes the place of a list or adds to it, and before it does the former once more, with a
 * warning of what is lost. Nothing is answered when it does neither. The buttons' element ids begin with `id`.
 */
export function injectAskReplaceOrAdd(
  id = 'dialog',
): (fileName: string, questionKey: string, warning: ApproveDialogData) => Promise<ReplaceOrAdd | undefined> {
  const dialog = inject(MatDialog);
  const ask = injectAsk();
  return async (dialogTitle, dialogContent, warning) => {
    const data: SmallDialogData = {
      id,
      shouldHideHeadIcon: true,
      dialogTitle,
      dialogContent,
      buttons: [
        { translationKey: 'replaceUpperCase', isPrimaryColor: true, type: 'stroked' },
        { translationKey: 'addUpperCase', isPrimaryColor: true, type: 'basic' },
        { translationKey: 'cancelUpperCase', type: 'basic' },
      ],
    };
    const index = await firstValueFrom(
      dialog
        .open<DialogSmallComponent, SmallDialogData, number | true>(DialogSmallComponent, {
          data,
          // Whoever just presses Enter loses nothing.
          autoFocus: `#${id}-button-${answers.indexOf('add')}`,
        })
        .afterClosed(),
    );
    const answer = answers[Number(index)];
    const isSure =
      answer !== 'replace' ||
      (await ask({
        dialogTitleKey: 'pleaseNote',
        approveButtonTextKey: 'replaceUpperCase',
        isWarning: true,
        ...warning,
      }));
    return isSure ? answer : undefined;
  };
}
