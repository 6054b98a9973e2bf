import { Component, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MatDialogActions, MatDialogContent, MatDialogRef, MatDialogTitle } from '@angular/material/dialog';
import { filter, finalize, map, type Observable, of, switchMap, tap } from 'rxjs';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { UsersService } from '../../core/member/users.service';
import { ZnLoadingService } from '../../core/feedback/zn-loading.service';
import type { AdditionalSetting } from '../../core/settings/additional-setting';
import { SubscriptionService } from '../../core/settings/subscription.service';
import { subscriptionsFor } from '../../core/settings/subscriptions-for';
import { UserOptionType } from '../../core/settings/user-option-type';
import type { UserSubscription } from '../../core/settings/user-subscription';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { SafeHtmlPipe } from '../../shared/pipes/safe-html.pipe';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { SwitchComponent } from '../../shared/small-controls/switch.component';

/** Asks a member about the subscriptions that the platform offers. */
@Component({
  selector: 'subscription-dialog',
  imports: [MatDialogActions, MatDialogContent, MatDialogTitle, SafeHtmlPipe, SwitchComponent, TranslatePipe],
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
  private readonly usersService = inject(UsersService);
  private readonly loadingService = inject(ZnLoadingService);
  private readonly eventLogService = inject(EventLogService);
  private readonly dialog = inject(MatDialogRef);
  private readonly userId = this.usersService.currentUser()!.id;

  /** All of the member's answers, also those to options of other affiliations. */
  private readonly answers = signal<readonly UserSubscription[] | null>(null);
  private readonly options = signal<readonly AdditionalSetting[]>([]);
  private readonly isNew = signal(false);
  protected readonly isSaving = signal(false);
  protected readonly subscriptions = computed(() =>
    this.isNew()
      ? (this.answers() ?? [])
      : subscriptionsFor(this.options(), this.answers() ?? [], this.usersService.getCurrentUserTypeIds()),
  );

  constructor() {
    this.subscriptionService
      .getAdditionalSettings(UserOptionType.Subscription)
      .pipe(
        filter((options) => Boolean(options?.length)),
        switchMap((options) =>
          this.subscriptionService.getUserSubscriptions(this.userId).pipe(map((answer) => ({ options, answer }))),
        ),
        takeUntilDestroyed(),
      )
      .subscribe({
        next: ({ options, answer }) => this.show(options, answer?.userOptions ?? []),
        error: failureIsTold,
      });
  }

  protected updateSubscriptionEntry(value: boolean, { subscriptionId, translationKey }: UserSubscription): void {
    this.answers.update(
      (answers) =>
        answers?.map((answer) => (answer.subscriptionId === subscriptionId ? { ...answer, value } : answer)) ?? null,
    );
    this.store([{ subscriptionId, value, translationKey }]).subscribe({ error: failureIsTold });
    this.eventLogService.log('userend', 'settings_edit', { type: value ? 'subscriptions_on' : 'subscriptions_off' });
  }

  protected save(): void {
    const answers = this.answers();
    this.isSaving.set(true);
    (answers ? this.store(answers) : of(true))
      .pipe(
        finalize(() => {
          this.isSaving.set(false);
          // Nobody is held here by answers that cannot be saved.
          this.dialog.disableClose = false;
        }),
      )
      .subscribe({ next: (isSaved) => isSaved && this.dialog.close(), error: failureIsTold });
  }

  /** Who has never answered starts with "no" to everything. */
  private show(options: readonly AdditionalSetting[], answers: readonly UserSubscription[]): void {
    this.options.set(options);
    this.isNew.set(answers.length === 0);
    if (answers.length) {
      this.answers.set(answers);
      return;
    }
    const first = options
      .filter(({ order }) => order !== -1)
      .map(({ id, titleTranslationId }) => ({ subscriptionId: id, translationKey: titleTranslationId, value: false }));
    this.answers.set(first);
    first.forEach((answer) => this.updateSubscriptionEntry(false, answer));
  }

  private store(answers: readonly UserSubscription[]): Observable<boolean> {
    return this.subscriptionService
      .updateSubscriptionEntries(answers, this.userId)
      .pipe(tap((isSaved) => isSaved && this.loadingService.stop('UpdateSuccessful')));
  }
}
