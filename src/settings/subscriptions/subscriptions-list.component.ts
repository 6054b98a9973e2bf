import { Component, computed, effect, inject, input } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { map, type Observable, of, switchMap } from 'rxjs';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { quietly } from '../../core/gateway/request-options';
import { UsersService } from '../../core/member/users.service';
import type { AdditionalSetting } from '../../core/settings/additional-setting';
import { SubscriptionService } from '../../core/settings/subscription.service';
import { subscriptionsFor } from '../../core/settings/subscriptions-for';
import { UserOptionType } from '../../core/settings/user-option-type';
import type { UserSubscription } from '../../core/settings/user-subscription';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { SafeHtmlPipe } from '../../shared/pipes/safe-html.pipe';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { SwitchComponent } from '../../shared/small-controls/switch.component';
import { AwaitedComponent } from '../../shared/widgets/awaited.component';
import { SavedChoices } from '../saved-choices';

interface Loaded {
  options: readonly AdditionalSetting[];
  stored: readonly UserSubscription[];
}

/** What a member can have e-mails about, each with a switch that is saved at once. */
@Component({
  selector: 'subscriptions-list',
  imports: [AwaitedComponent, SafeHtmlPipe, SwitchComponent, TranslatePipe],
  template: `
    <div class="written" [innerHTML]="'SubscriptionIntroduction' | translate | safeHtml"></div>
    @if (!loaded.hasValue()) {
      <zn-awaited [of]="loaded" />
    }
    <ul class="rows">
      @for (subscription of shown(); track subscription.subscriptionId) {
        <li>
          <zn-switch
            labelPosition="before"
            [id]="'' + subscription.translationKey"
            [isChecked]="!!choices.valueOf(subscription.subscriptionId)"
            (onChanged)="change(subscription, $event)"
          >
            {{ subscription.translationKey | translate }}
          </zn-switch>
        </li>
      }
    </ul>
  `,
  styles: `
    li + li {
      border-block-start: 1px solid var(--line);
    }
  `,
  host: { class: 'stack' },
})
export class SubscriptionsListComponent {
  private readonly subscriptionService = inject(SubscriptionService);
  private readonly usersService = inject(UsersService);
  private readonly eventLogService = inject(EventLogService);

  readonly userId = input.required<number>();

  protected readonly loaded = rxResource({
    params: () => this.userId(),
    stream: ({ params: userId }) => this.load(userId),
  });
  private readonly data = computed<Loaded>(() =>
    this.loaded.hasValue() ? this.loaded.value() : { options: [], stored: [] },
  );
  private readonly isNew = computed(() => this.data().stored.length === 0);
  private readonly isOwn = computed(() => this.usersService.currentUser()?.id === this.userId());

  /** All of the member's answers as they were loaded. Who has never answered starts with "no" to everything. */
  private readonly entries = computed<readonly UserSubscription[]>(() =>
    this.isNew()
      ? this.data()
          .options.filter(({ order }) => order !== -1)
          .map(({ id, titleTranslationId }) => ({
            subscriptionId: id,
            translationKey: titleTranslationId,
            value: false,
          }))
      : this.data().stored,
  );
  protected readonly choices = new SavedChoices<boolean>(() =>
    Object.fromEntries(this.entries().map(({ subscriptionId, value }) => [subscriptionId, value])),
  );

  /** Members see what is meant for them, administrators all that a member has answered. */
  protected readonly shown = computed(() =>
    this.isOwn() && !this.isNew()
      ? subscriptionsFor(this.data().options, this.entries(), this.usersService.getCurrentUserTypeIds())
      : this.entries(),
  );
  /** All answers as they stand, also those to options of other affiliations. */
  readonly answers = computed<readonly UserSubscription[]>(() =>
    this.entries().map((entry) => ({ ...entry, value: this.choices.valueOf(entry.subscriptionId) ?? entry.value })),
  );

  constructor() {
    // Having seen the options counts as an answer, but only from the member.
    effect(() => {
      if (this.isOwn() && this.isNew() && this.entries().length) {
        this.subscriptionService
          .updateSubscriptionEntries(this.entries(), this.userId(), quietly)
          .subscribe({ error: failureIsTold });
      }
    });
  }

  protected change({ subscriptionId, translationKey }: UserSubscription, value: boolean): void {
    const changed = { subscriptionId, value, translationKey };
    // Options without an answer are left out once there are any: the first one brings the others along.
    const entries = this.isNew()
      ? this.answers().map((entry) => (entry.subscriptionId === subscriptionId ? changed : entry))
      : [changed];
    this.choices.change(
      subscriptionId,
      value,
      this.subscriptionService.updateSubscriptionEntries(entries, this.userId()),
    );
    this.eventLogService.log('userend', 'settings_edit', { type: value ? 'subscriptions_on' : 'subscriptions_off' });
  }

  private load(userId: number): Observable<Loaded> {
    return this.subscriptionService
      .getAdditionalSettings(UserOptionType.Subscription)
      .pipe(
        switchMap((options) =>
          options?.length
            ? this.subscriptionService
                .getUserSubscriptions(userId)
                .pipe(map((answer) => ({ options, stored: answer?.userOptions ?? [] })))
            : of({ options: [], stored: [] }),
        ),
      );
  }
}
