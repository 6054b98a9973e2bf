/*
 * Lets an administrator choose who is approved automatically, as radio buttons for no one,
 * everyone or a limit to certain sources. The mark shows the choice being saved if there is one,
 * otherwise the type in the settings service. Choosing sets the mark first and then saves; when
 * the answer is there, the mark is left to the settings again.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { ApprovalSettingsType } from '../../../core/settings/approval-settings-type';
import { HorizontalSettingsService } from '../../../core/settings/horizontal-settings.service';
import { EventLogService } from '../../../core/usage-events/event-log.service';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';

const { NoOne, Everyone, PrepopulatedUsers, Crm, PrepopulatedUsersAndCrm } = ApprovalSettingsType;

/** Where people have to be found to be let in. */
const sources = [
  { type: PrepopulatedUsers, titleKey: 'prepopulatedUsers' },
  { type: Crm, titleKey: 'fromTheCrm' },
  { type: PrepopulatedUsersAndCrm, titleKey: 'prepopulatedUsersOrCrm' },
];

/**
 * False for undefined too, so nothing counts as limited before the settings are there.
 */
const isSource = (type: ApprovalSettingsType | undefined): type is ApprovalSettingsType =>
  sources.some((source) => source.type === type);

/** Who comes in without waiting for an administrator. Each choice is saved at once. */
@Component({
  selector: 'automatic-approval',
  imports: [TranslatePipe],
  template: `
    <h2>{{ 'approveAutomatically' | translate }}</h2>
    <div role="radiogroup" [attr.aria-label]="'approveAutomatically' | translate">
      <label class="check">
        <input
          name="approvalType"
          type="radio"
          [checked]="type() === everybody.none"
          (change)="choose(everybody.none, 'none')"
        />
        {{ 'noOne' | translate }}
      </label>
      <label class="check">
        <input
          name="approvalType"
          type="radio"
          [checked]="type() === everybody.all"
          (change)="choose(everybody.all, 'all')"
        />
        {{ 'everyone' | translate }}
      </label>
      <label class="check">
        <input name="approvalType" type="radio" [checked]="isLimited()" (change)="choose(lastSource, 'prepop')" />
        {{ 'onlyTheFollowing' | translate }}
      </label>
      @if (isLimited()) {
        <div class="sources" role="radiogroup" [attr.aria-label]="'onlyTheFollowing' | translate">
          @for (source of sources; track source.type) {
            <label class="check">
              <input
                name="approvalSource"
                type="radio"
                [checked]="type() === source.type"
                (change)="choose(source.type)"
              />
              {{ source.titleKey | translate }}
            </label>
          }
        </div>
      }
    </div>
  `,
  styles: `
    .sources {
      padding-inline-start: var(--s-8);
    }
  `,
  host: { class: 'card stack' },
})
export class AutomaticApprovalComponent {
  private readonly horizontalSettingsService = inject(HorizontalSettingsService);
  private readonly eventLogService = inject(EventLogService);

  /**
   * The template can only reach members of the class, hence this copy of the two constants.
   */
  protected readonly everybody = { none: NoOne, all: Everyone };
  protected readonly sources = sources;
  /** Chosen and being saved. */
  private readonly chosen = signal<ApprovalSettingsType | null>(null);
  /**
   * Only null or undefined passes on to the settings, so a chosen type with the value zero would
   * still count.
   */
  protected readonly type = computed(
    () => this.chosen() ?? this.horizontalSettingsService.horizontalSettings()?.approvalSettingsType,
  );
  protected readonly isLimited = computed(() => isSource(this.type()));
  /** Comes back with the limit. */
  protected lastSource = PrepopulatedUsers;

  /** The mark follows the finger and goes back when the change was refused. */
  protected async choose(type: ApprovalSettingsType, status?: string): Promise<void> {
    // Read before the new choice is set, as type() would return the new one afterwards. Going from
    // a source to no one remembers that source, and a later click on the limit sends it again.
    const present = this.type();
    this.lastSource = isSource(present) ? present : this.lastSource;
    this.chosen.set(type);
    // The choice is dropped after a refusal as well as after a success. The settings in the
    // service must hold the new type by then, or the mark would fall back to the old one.
    const isSaved = await this.horizontalSettingsService.updateHorizontalApprovalSettings(type);
    // Unless something else was chosen meanwhile.
    this.chosen.update((latest) => (latest === type ? null : latest));
    // The three sources pass no status, so switching between them is saved but not logged.
    if (isSaved && status) {
      this.eventLogService.log('adminend', 'settings_approval_update', { status });
    }
  }
}
