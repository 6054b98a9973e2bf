/*
 * Loads the subscription options together with the user types and turns them into the rows and
 * columns of a matrix of switches. Switching, naming and removing all go through `options`, and
 * the rows, the summary and the on/off state are computed from its value, so no second copy has to
 * be kept in step here. Whether members are prompted is a separate setting, read from and written
 * to `HorizontalSettingsService`. The user types come from `stored`, so until that has loaded
 * there are no columns and no types to offer a new option to.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { MatIcon } from '@angular/material/icon';
import { forkJoin, map } from 'rxjs';
import { NoticesService } from '../../../core/feedback/notices.service';
import type { AdditionalSetting } from '../../../core/settings/additional-setting';
import { HorizontalSettingsService } from '../../../core/settings/horizontal-settings.service';
import { NamedOptions } from '../../../core/settings/named-options';
import { offerOption, optionsInUse } from '../../../core/settings/option-list';
import { SubscriptionService } from '../../../core/settings/subscription.service';
import { UserOptionType } from '../../../core/settings/user-option-type';
import { LanguageService } from '../../../core/translations/language.service';
import type { TitleNaming } from '../../../core/translations/translation-key-value';
import { EventLogService } from '../../../core/usage-events/event-log.service';
import { DialogComponent } from '../../../shared/dialogs/dialog.component';
import { FoldCardComponent } from '../../../shared/page-layout/fold-card.component';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import type { MatrixRow, MatrixSwitch } from '../../../shared/type-matrix/matrix-row';
import { TypeMatrixComponent } from '../../../shared/type-matrix/type-matrix.component';
import { AwaitedComponent } from '../../../shared/widgets/awaited.component';
import { SubscriptionIntroductionComponent } from './subscription-introduction.component';

/** What members can subscribe to, and which user types are offered it. Every change is saved at once. */
@Component({
  selector: 'zn-subscription',
  imports: [
    AwaitedComponent,
    DialogComponent,
    FoldCardComponent,
    MatIcon,
    SubscriptionIntroductionComponent,
    TranslatePipe,
    TypeMatrixComponent,
  ],
  templateUrl: './subscription.component.html',
  styles: `
    zn-type-matrix {
      margin-inline: calc(-1 * var(--pad));
    }
  `,
})
export class SubscriptionComponent {
  private readonly subscriptionService = inject(SubscriptionService);
  private readonly horizontalSettingsService = inject(HorizontalSettingsService);
  private readonly languageService = inject(LanguageService);
  private readonly eventLogService = inject(EventLogService);
  private readonly notices = inject(NoticesService);

  /**
   * A null answer is turned into an empty list, so "no options" and "nothing sent back" look the
   * same to the code below.
   */
  protected readonly options = new NamedOptions(
    () =>
      this.subscriptionService
        .getAdditionalSettings(UserOptionType.Subscription)
        .pipe(map((options: readonly AdditionalSetting[] | null) => options ?? [])),
    (options) => this.subscriptionService.updateSubscriptions(options),
    () => 'subscriptions',
  );
  private readonly settings = this.horizontalSettingsService.chosenSettings;

  /** A new option is offered to all user types: nobody adds one without them. */
  protected readonly stored = rxResource({
    // `forkJoin` waits until both requests have completed, so the columns and the options become
    // available together. If either fails, `stored` has no value and `isLoaded` stays false.
    stream: () => forkJoin({ userTypes: this.horizontalSettingsService.getUserTypes(), options: this.options.load() }),
  });
  protected readonly isLoaded = computed(() => this.stored.hasValue());
  /**
   * `hasValue()` is asked first because reading `value()` of a resource that is in error throws.
   */
  private readonly userTypes = computed(() => (this.stored.hasValue() ? this.stored.value().userTypes : []));
  /**
   * Looking at the first option is enough because `activate` writes the same flag to all of them.
   * An empty list counts as switched off.
   */
  protected readonly isActivated = computed(() => Boolean(this.options.value()?.[0]?.isActive));
  protected readonly columns = computed(() =>
    this.userTypes().map(({ id, eTranslationId }) => ({ id, titleKey: eTranslationId })),
  );
  /**
   * Each group of records becomes one row with a line per record: a group with the ids 4 and 9
   * gives one row with two lines. The title comes from the first record, so a group must not be
   * empty.
   */
  protected readonly rows = computed<MatrixRow[]>(() =>
    optionsInUse(this.options.value() ?? []).map((records) => ({
      titleKey: records[0]!.titleTranslationId,
      lines: records.map(({ id, userTypeIds }) => ({ id, columnIds: userTypeIds ?? [] })),
    })),
  );
  /**
   * The number counts rows, not records: three records in two groups are reported as 2. The text
   * stays empty until loading is done, so that no "switched off" appears too early.
   */
  protected readonly now = computed(() =>
    this.isLoaded()
      ? `${this.languageService.translate(this.isActivated() ? 'switchedOn' : 'switchedOff')} · ${this.languageService.mapTranslateParameter('optionsInUse', this.rows().length)}`
      : '',
  );

  /**
   * Null settings mean that there is nothing to show a choice for, which `isPrompted` alone could
   * not tell from "no".
   */
  protected readonly canPrompt = computed(() => this.settings() !== null);
  protected readonly isPrompted = computed(() => Boolean(this.settings()?.isSubscriptionsShown));
  protected readonly isDownloadRequested = signal(false);
  protected readonly isDownloadNoticeShown = signal(false);

  /**
   * Writes one flag to all options, which `isActivated` relies on. The options are copied, not
   * altered in place.
   */
  protected activate(isActive: boolean): void {
    void this.options.change((options) => options.map((option) => ({ ...option, isActive })));
  }

  /**
   * `lineId` is the id of a single record, not of the row, so one line of a grouped row can change
   * without the others.
   */
  protected offer({ lineId, columnId, isOn }: MatrixSwitch): void {
    void this.options.change((options) => offerOption(options, lineId, columnId, isOn));
  }

  protected async remove({ titleKey }: MatrixRow): Promise<void> {
    if (await this.options.remove(titleKey)) {
      this.eventLogService.log('adminend', 'subscriptions_delete');
    }
  }

  /**
   * An arrow function in a field keeps its `this` when it is handed on as a value. The result
   * tells the caller whether the name was saved.
   */
  protected readonly name = async (naming: TitleNaming): Promise<boolean> => {
    const userTypeIds = this.userTypes().map(({ id }) => id);
    const isSaved = await this.options.name(naming, userTypeIds);
    // A `titleKey` marks an option that already exists, so its presence decides between the edit
    // and the create event. Nothing is logged when saving did not succeed.
    if (isSaved) {
      this.eventLogService.log('adminend', naming.titleKey ? 'subscriptions_edit' : 'subscriptions_create');
    }
    return isSaved;
  };

  protected prompt(isSubscriptionsShown: boolean): void {
    void this.horizontalSettingsService.updateHorizontalSettings({ isSubscriptionsShown });
  }

  protected downloadUsersSubscriptionData(): void {
    // Set before the request goes out and taken back only on an error, so that a failed download
    // can be asked for again. After a success it stays set.
    this.isDownloadRequested.set(true);
    this.notices.tell('DownloadStartShortly');
    this.subscriptionService.downloadUsersSubscriptionData().subscribe({
      next: () => this.isDownloadNoticeShown.set(true),
      error: () => this.isDownloadRequested.set(false),
    });
  }
}
