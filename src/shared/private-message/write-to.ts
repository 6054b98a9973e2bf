import { inject } from '@angular/core';
import { fullName, type NamedUser } from '../../core/member/full-name';
import { DialogLoader } from '../dialogs/dialog-loader.service';
import type { PrivateMessageAddressee } from './private-message-dialog.component';

/** Opens the dialog for a first message to somebody. */
export function injectWriteTo(): (user: NamedUser & { id: number }) => void {
  const dialogLoader = inject(DialogLoader);
  return (user) =>
    void dialogLoader.open<PrivateMessageAddressee>(
      async () => (await import('./private-message-dialog.component')).PrivateMessageDialogComponent,
      { data: { id: user.id, fullName: fullName(user) }, width: '700px' },
    );
}
