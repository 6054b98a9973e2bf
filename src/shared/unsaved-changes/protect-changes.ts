import { DestroyRef, inject } from '@angular/core';
import { ActivatedRoute, type CanDeactivateFn } from '@angular/router';
import type { ConfirmRequest } from '../../core/feedback/zn-confirm.service';
import { UnsavedChangesService } from '../../core/navigation/unsaved-changes.service';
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
  const { routeConfig: page } = inject(ActivatedRoute);
  inject(DestroyRef).onDestroy(inject(UnsavedChangesService).hold({ mustAsk, question, page }));
  if (page && !page.canDeactivate?.includes(mayLeavePage)) {
    page.canDeactivate = [...(page.canDeactivate ?? []), mayLeavePage];
  }
}

/** One for all pages: the router keeps every guard that it has met, and all that the guard knows. */
const mayLeavePage: CanDeactivateFn<unknown> = (_component, { routeConfig }, _current, next) =>
  inject(UnsavedChangesService).mayLeave(next.url, routeConfig);
