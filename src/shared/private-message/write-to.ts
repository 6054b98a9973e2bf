import { inject } from '@angular/core';
import { MatDialog } from '@angular/material/dialog';
import { fullName, type NamedUser } from '../../core/member/full-name';
import type { PrivateMessageAddressee } from './private-message-dialog.component';

/** Opens the dialog for a first message to somebody, which is loaded for it. */
export function injectWriteTo(): (user: NamedUser & { id: number }) => Promise<void> {
  const dialog = inject(MatDialog);
  return async (user) => {
    const { PrivateMessageDialogComponent } = await import('./private-message-dialog.component');
    dialog.open<unknown, PrivateMessageAddressee>(PrivateMessageDialogComponent, {
      data: { id: user.id, fullName: fullName(user) },
      width: '700px',
    });
  };
}
