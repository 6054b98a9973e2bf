import { DestroyRef, inject } from '@angular/core';
import { ActivatedRoute, type CanDeactivateFn } from '@angular/router';
import { finalize, of, take, tap } from 'rxjs';
import { type ConfirmRequest, ZnConfirmService } from '../../core/feedback/zn-confirm.service';
import { type LeaveQuestion, UnsavedChangesService } from '../../core/navigation/unsaved-changes.service';
import { askBeforeClosing } from '../../core/saving/ask-before-closing';

/** The words of a page that is not a form but would lose its state; add what is lost as `deactivationMessage`. */
export const leavePageQuestion: ConfirmRequest = {
  deactivationIcon: 'error_outline',
  deactivationTitle: 'aboutToLeave',
  deactivationDiscard: 'leavePage',
  deactivationCancel: 'stayOnPage',
};

/**
 * For the constructor of a page with a form. While there are unsaved changes nobody leaves, closes or reloads the page
 * without a question; its route needs no guard.
 *
 *     protectChanges(() => this.form.dirty);
 */
export function protectChanges(hasChanges: () => boolean, question?: ConfirmRequest): void {
  askBeforeLeaving(hasChanges, question);
  askBeforeClosing(hasChanges);
}

/** Asks before the member goes to another page of the client, whose address `mustAsk` gets. */
export function askBeforeLeaving(mustAsk: (address: string) => boolean, question?: ConfirmRequest): void {
  const confirmService = inject(ZnConfirmService);
  const unsavedChanges = inject(UnsavedChangesService);
  const { routeConfig } = inject(ActivatedRoute);
  const isHeld = unsavedChanges.untilReleased(mustAsk);
  const ask: LeaveQuestion = (address) => {
    if (!isHeld(address)) {
      return of(true);
    }
    confirmService.notifyConfirmRequest(question);
    let isAnswered = false;
    return confirmService.getConfirmResponse().pipe(
      take(1),
      tap(() => (isAnswered = true)),
      // Once the page has been saved it leads elsewhere by itself: nobody waits for the answer any more.
      finalize(() => isAnswered || confirmService.notifyConfirmResponse(false)),
    );
  };
  inject(DestroyRef).onDestroy(unsavedChanges.askBeforeLeaving(ask));
  const guard: CanDeactivateFn<unknown> = (_page, _route, _current, next) => ask(next.url);
  if (routeConfig) {
    routeConfig.canDeactivate = [...(routeConfig.canDeactivate ?? []), guard];
    inject(DestroyRef).onDestroy(() => {
      routeConfig.canDeactivate = routeConfig.canDeactivate?.filter((other) => other !== guard);
    });
  }
}
