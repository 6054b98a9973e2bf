import { Component, computed, effect, inject, input, untracked } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { defer, map, type Observable, of, share, switchMap } from 'rxjs';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { emptyRefuses, quietly } from '../../core/gateway/request-options';
import { UsersService } from '../../core/member/users.service';
import { injectReadBeforeSaving } from '../../core/saving/read-before-saving';
import type { AdditionalSetting } from '../../core/settings/additional-setting';
import { optionsInUse } from '../../core/settings/option-list';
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

/** The turn of requests that may store every answer. */
const ALL = 'all';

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
  private readonly readBeforeSaving = injectReadBeforeSaving();

  readonly userId = input.required<number>();

  readonly loaded = rxResource({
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
      ? optionsInUse(this.data().options)
          .flat()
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
  /** All answers as they stand here, also those to options of other affiliations. */
  private readonly answers = computed<readonly UserSubscription[]>(() =>
    this.entries().map((entry) => this.asShown(entry)),
  );

  /** The switches that were moved here. */
  private readonly movedIds = new Set<number>();
  /** Changes that wait for the same answer leave in the order in which they were made. */
  private readonly storedByNow$ = defer(() => this.readBeforeSaving(this.readStored(this.userId()))).pipe(share());

  constructor() {
    // Having seen the options counts as an answer, but only from the member.
    effect(() => {
      if (this.isOwn() && this.isNew() && this.entries().length) {
        this.choices
          .inTurn(ALL, this.subscriptionService.updateSubscriptionEntries(this.entries(), this.userId(), quietly))
          .subscribe({ error: failureIsTold });
        untracked(() => this.logDefaults(this.entries()));
      }
    });
  }

  /** All answers as they are stored by now, with the switches that were moved here. */
  readAnswers(): Observable<readonly UserSubscription[]> {
    const isMoved = ({ subscriptionId }: UserSubscription) => this.movedIds.has(subscriptionId);
    return this.entries().length
      ? this.storedByNow$.pipe(
          map((stored) =>
            stored.length ? stored.map((entry) => (isMoved(entry) ? this.asShown(entry) : entry)) : this.answers(),
          ),
        )
      : of([]);
  }

  protected change({ subscriptionId, translationKey }: UserSubscription, value: boolean): void {
    const userId = this.userId();
    const changed = { subscriptionId, value, translationKey };
    const all = () => this.answers().map((entry) => (entry.subscriptionId === subscriptionId ? changed : entry));
    // Options without an answer are left out once there are any: the first one brings the others along.
    const entries$ = this.isNew()
      ? this.storedByNow$.pipe(map((stored) => (stored.length ? [changed] : all())))
      : of([changed]);
    // A member's own were counted when they came into view.
    if (this.isNew() && !this.isOwn() && !this.movedIds.size) {
      this.logDefaults(all().filter((entry) => entry !== changed));
    }
    this.movedIds.add(subscriptionId);
    this.choices.change(
      subscriptionId,
      value,
      entries$.pipe(
        switchMap((entries) => this.subscriptionService.updateSubscriptionEntries(entries, userId, emptyRefuses)),
      ),
      this.isNew() ? ALL : subscriptionId,
    );
    this.logChange(value);
  }

  /** A "no" that nobody has chosen is counted, too, once it is stored. */
  private logDefaults(entries: readonly UserSubscription[]): void {
    entries.forEach(() => this.logChange(false));
  }

  private logChange(value: boolean): void {
    this.eventLogService.log('userend', 'settings_edit', { type: value ? 'subscriptions_on' : 'subscriptions_off' });
  }

  private asShown(entry: UserSubscription): UserSubscription {
    return { ...entry, value: this.choices.valueOf(entry.subscriptionId) ?? entry.value };
  }

  private load(userId: number): Observable<Loaded> {
    return this.subscriptionService
      .getAdditionalSettings(UserOptionType.Subscription)
      .pipe(
        switchMap((options) =>
          options?.length
            ? this.readStored(userId).pipe(map((stored) => ({ options, stored })))
            : of({ options: [], stored: [] }),
        ),
      );
  }

  private readStored(userId: number): Observable<readonly UserSubscription[]> {
    return this.subscriptionService.getUserSubscriptions(userId).pipe(map((answer) => answer?.userOptions ?? []));
  }
}
