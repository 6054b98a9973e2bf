/*
 * Lets a newcomer tick subscriptions and sends the choice to the back end. The options come from
 * the draft or, where it has none, from the back end, filtered by the user types chosen in the
 * registration. A tick changes the option in the `subscriptions` signal and copies the list to the
 * draft. Continuing sends a value for every option shown and goes on after a success or a bare
 * `false`; after a failed load it goes on without sending.
 */
import { Component, DestroyRef, inject, input, output, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { finalize, timeout } from 'rxjs';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { PATIENCE } from '../../core/gateway/patience';
import { UsersService } from '../../core/member/users.service';
import type { AdditionalSetting } from '../../core/settings/additional-setting';
import { optionsInUse } from '../../core/settings/option-list';
import { SubscriptionService } from '../../core/settings/subscription.service';
import { UserOptionType } from '../../core/settings/user-option-type';
import { SendingDirective } from '../../shared/form-field/sending.directive';
import { SafeHtmlPipe } from '../../shared/pipes/safe-html.pipe';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { LoadFailureComponent } from '../../shared/widgets/load-failure.component';
import { SpinnerComponent } from '../../shared/widgets/spinner.component';
import { evenIfRefused } from './even-if-refused';
import { RegistrationState } from './registration-state';

/** Which of the platform's subscriptions a new member wants. */
@Component({
  selector: 'subscriptions',
  imports: [LoadFailureComponent, SafeHtmlPipe, SendingDirective, SpinnerComponent, TranslatePipe],
  template: `
    <h1 class="title">{{ 'Subscriptions' | translate }}</h1>
    <div class="written" [innerHTML]="'SubscriptionIntroduction' | translate | safeHtml"></div>
    @if (isLoading()) {
      <zn-spinner />
    } @else if (hasFailed()) {
      <zn-load-failure messageKey="questionsDidNotArrive" (retry)="load()" />
    }
    <div class="fields options" [znSending]="isSaving()">
      @for (option of subscriptions(); track option.id) {
        <label class="check">
          <input
            type="checkbox"
            [id]="'subscriptionsCheckbox_' + $index"
            [checked]="option.isPreselected"
            (change)="toggle(option.id)"
          />
          {{ option.titleTranslationId | translate }}
        </label>
      }
    </div>
    <button
      id="subscriptionsUpdateButton"
      class="btn primary big center"
      type="button"
      [disabled]="isSaving() || isLoading()"
      (click)="updateSubscriptions()"
    >
      {{ (isLastStep() ? 'finish' : 'continue') | translate }}
    </button>
  `,
  styleUrl: './registration-step.scss',
  host: { class: 'stack' },
})
export class RegistrationSubscriptionsComponent {
  private readonly state = inject(RegistrationState);
  private readonly subscriptionService = inject(SubscriptionService);
  private readonly usersService = inject(UsersService);
  private readonly destroyRef = inject(DestroyRef);

  readonly isLastStep = input(false);
  readonly notifyGoNextPage = output();

  /**
   * Disables the button too, so nobody sends an empty list before the options have arrived.
   */
  protected readonly isLoading = signal(false);
  protected readonly isSaving = signal(false);
  /**
   * Shows the notice with its retry, and makes `updateSubscriptions` skip the request.
   */
  protected readonly hasFailed = signal(false);
  /** `isPreselected` becomes the member's own choice. */
  protected readonly subscriptions = signal(this.state.draft().subscriptions ?? []);

  constructor() {
    // An empty list in the draft is treated like none, and the options are asked for again. No
    // input is needed for this, so it can happen in the constructor.
    if (this.subscriptions().length === 0) {
      this.load();
    }
  }

  /**
   * Serves the first attempt and the retry alike. The earlier failure is taken back at the start,
   * so a successful retry leads to normal saving.
   */
  protected load(): void {
    this.isLoading.set(true);
    this.hasFailed.set(false);
    this.subscriptionService
      .getAdditionalSettings(UserOptionType.Subscription)
      .pipe(
        timeout(PATIENCE),
        finalize(() => this.isLoading.set(false)),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe({
        // A null answer becomes an empty list and does not count as a failure. The filter runs
        // only here; a list from the draft has already been through it.
        next: (options) => this.subscriptions.set(this.offeredOf(options ?? [])),
        // Reached after a timeout as well. The spinner goes once `finalize` has run, and the
        // notice takes its place.
        error: () => this.hasFailed.set(true),
      });
  }

  protected toggle(id: number): void {
    // The option is copied, not changed in place, since the draft may hold the same object. An
    // option without `isPreselected` becomes true at the first toggle and false at the second.
    this.subscriptions.update((options) =>
      options.map((option) => (option.id === id ? { ...option, isPreselected: !option.isPreselected } : option)),
    );
    // The draft gets the options only at a toggle, so a step left untouched loads them anew when
    // it is opened again.
    this.state.update({ subscriptions: this.subscriptions() });
  }

  protected updateSubscriptions(): void {
    // Ignores a second call while the first request is still under way.
    if (this.isSaving()) {
      return;
    }
    if (this.hasFailed()) {
      // The first visit asks for what did not arrive here.
      this.notifyGoNextPage.emit();
      return;
    }
    // Unticked options are sent too, with `false`: of three options with one ticked, the request
    // carries one `true` and two `false`.
    const answers = this.subscriptions().map(({ id, isPreselected, titleTranslationId }) => ({
      subscriptionId: id,
      value: Boolean(isPreselected),
      translationKey: titleTranslationId,
    }));
    // `finalize` takes this back however the request ends, so after a failure the button can be
    // used again.
    this.isSaving.set(true);
    this.subscriptionService
      .updateSubscriptionEntries(answers, this.usersService.currentUser()?.id ?? -1)
      .pipe(
        evenIfRefused(),
        finalize(() => this.isSaving.set(false)),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe({ next: () => this.notifyGoNextPage.emit(), error: failureIsTold });
  }

  /**
   * `flat` joins the nested lists that `optionsInUse` returns into one, so that each option can be
   * tested by itself. The user types are read at this moment; a later change to them does not
   * filter the list again.
   */
  private offeredOf(options: readonly AdditionalSetting[]): AdditionalSetting[] {
    return optionsInUse(options)
      .flat()
      .filter((option) =>
        this.subscriptionService.isSubscriptionActiveForUserType(option, this.state.selectedUserTypes()),
      );
  }
}
