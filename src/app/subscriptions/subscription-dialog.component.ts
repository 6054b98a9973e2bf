/*
 * Shows the list of subscriptions in a dialog and saves its answers with one button. Saving asks
 * the list for its answers, sends them, and closes the dialog; after a failure the dialog stays
 * open but may then be closed by hand. The button's busy state follows both the saving and the
 * loading of the list.
 */
import { Component, computed, inject, signal, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { MatDialogActions, MatDialogContent, MatDialogRef, MatDialogTitle } from '@angular/material/dialog';
import { finalize, map, of, switchMap, tap, timer } from 'rxjs';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { NoticesService } from '../../core/feedback/notices.service';
import { PATIENCE } from '../../core/gateway/patience';
import { emptyRefuses } from '../../core/gateway/request-options';
import { UsersService } from '../../core/member/users.service';
import { SubscriptionService } from '../../core/settings/subscription.service';
import { SubscriptionsListComponent } from '../../settings/subscriptions/subscriptions-list.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';

/** Asks a member about the subscriptions that the platform offers. */
@Component({
  selector: 'subscription-dialog',
  imports: [MatDialogActions, MatDialogContent, MatDialogTitle, SubscriptionsListComponent, TranslatePipe],
  templateUrl: './subscription-dialog.component.html',
  // Where the dialog fills the screen, its button stands at the lower edge.
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      block-size: 100%;
    }

    mat-dialog-content {
      flex: 1;
    }

    @media (max-width: 1024px) {
      mat-dialog-content {
        max-block-size: none;
      }
    }
  `,
})
export class SubscriptionDialogComponent {
  private readonly subscriptionService = inject(SubscriptionService);
  private readonly notices = inject(NoticesService);
  private readonly dialog = inject(MatDialogRef);

  /**
   * Needs a signed-in member: without one, creating the dialog throws.
   */
  protected readonly userId = inject(UsersService).currentUser()!.id;
  /**
   * Throws when read before the view exists, so it is read only in isBusy and save, not while the
   * fields are set.
   */
  private readonly list = viewChild.required(SubscriptionsListComponent);
  private readonly hasWaited = toSignal(timer(PATIENCE).pipe(map(() => true)), { initialValue: false });
  private readonly isSaving = signal(false);
  /**
   * Loading holds the dialog busy no longer than PATIENCE; after that it can be used even if the
   * list is still loading. Saving keeps it busy however long it takes.
   */
  protected readonly isBusy = computed(() => this.isSaving() || (!this.hasWaited() && this.list().loaded.isLoading()));

  protected save(): void {
    // A second press during saving would send the answers twice.
    if (this.isSaving()) {
      return;
    }
    this.isSaving.set(true);
    // There are three ways out. With a loaded list the answers are sent, null standing for an
    // empty list, and a notice is given before closing. Without one nothing is sent and the dialog
    // just closes. An error skips the closing and goes to failureIsTold.
    this.list()
      .readAnswers()
      .pipe(
        switchMap((answers) =>
          // Where there is nothing to choose from, the member has seen that.
          this.list().loaded.hasValue()
            ? this.subscriptionService
                .updateSubscriptionEntries(answers.length ? answers : null, this.userId, emptyRefuses)
                .pipe(tap(() => this.notices.tell('UpdateSuccessful')))
            : of(null),
        ),
        finalize(() => {
          // Runs after success and failure alike, so the button never stays locked.
          this.isSaving.set(false);
          // Nobody is held here by answers that cannot be saved.
          this.dialog.disableClose = false;
        }),
      )
      .subscribe({ next: () => this.dialog.close(), error: failureIsTold });
  }
}
