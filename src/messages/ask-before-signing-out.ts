import { inject } from '@angular/core';
import { finalize, type Observable, tap } from 'rxjs';
import { type ConfirmRequest, ZnConfirmService } from '../core/feedback/zn-confirm.service';
import { UnsavedChangesService } from '../core/navigation/unsaved-changes.service';
import { leavePageQuestion } from '../shared/unsaved-changes/protect-changes';

export const notSentQuestion: ConfirmRequest = { ...leavePageQuestion, deactivationMessage: 'messageNotYetSent' };

/**
 * For a message on its way, which signing out would end, whatever page is on show by then. That asks first, and goes on by
 * itself once the message is there. Where it could not be sent, its member stays and hears of it.
 */
export function injectAskBeforeSigningOut(): <T>(sent$: Observable<T>) => Observable<T> {
  const unsavedChanges = inject(UnsavedChangesService);
  const confirmService = inject(ZnConfirmService);
  return (sent$) => {
    // Another question may be open, about something else.
    let isAsked = false;
    const letGo = unsavedChanges.hold({
      mustAsk: (address) => (isAsked = address === '/'),
      question: notSentQuestion,
    });
    return sent$.pipe(tap({ error: () => isAsked && confirmService.notifyConfirmResponse(false) }), finalize(letGo));
  };
}
