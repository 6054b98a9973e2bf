import { inject } from '@angular/core';
import { MatDialog } from '@angular/material/dialog';
import { firstValueFrom } from 'rxjs';
import { DialogSmallComponent } from './dialog-small.component';
import type { SmallDialogData } from './small-dialog-data';

export type ReplaceOrAdd = 'replace' | 'add';

const answers: readonly ReplaceOrAdd[] = ['replace', 'add'];

/** Asks whether a chosen file takes the place of a list or adds to it. Nothing is answered when it does neither. */
export function injectAskReplaceOrAdd(): (fileName: string, questionKey: string) => Promise<ReplaceOrAdd | undefined> {
  const dialog = inject(MatDialog);
  return async (dialogTitle, dialogContent) => {
    const data: SmallDialogData = {
      shouldHideHeadIcon: true,
      dialogTitle,
      dialogContent,
      buttons: [
        { translationKey: 'replaceUpperCase', isPrimaryColor: true, type: 'stroked' },
        { translationKey: 'addUpperCase', isPrimaryColor: true, type: 'basic' },
        { translationKey: 'cancelUpperCase', type: 'basic' },
      ],
    };
    const answer = await firstValueFrom(
      dialog.open<DialogSmallComponent, SmallDialogData, number | true>(DialogSmallComponent, { data }).afterClosed(),
    );
    return answers[Number(answer)];
  };
}
