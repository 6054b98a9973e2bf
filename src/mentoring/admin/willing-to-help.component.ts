/*
 * Lets an administrator edit one list of options as a matrix, with a row per option and a line for
 * each of its sides. Loading brings the user types and the options together, and the matrix
 * appears once both are there. Computed signals turn them into columns, rows and ticks, so the
 * handlers touch nothing but the options. Each handler goes through the shared options object,
 * whose saving callback dates the changed entries before they reach the mentoring service. The
 * setting type decides which list is loaded, how titles are worded and how log events begin.
 */
import { Component, computed, inject, input } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { forkJoin } from 'rxjs';
import { ObjectHelper } from '../../core/helpers/object-helper';
import { MentoringService } from '../../core/offers/mentoring.service';
import type { OfferListType } from '../../core/offers/offer-list-type';
import type { AdditionalSetting } from '../../core/settings/additional-setting';
import { HorizontalSettingsService } from '../../core/settings/horizontal-settings.service';
import { NamedOptions } from '../../core/settings/named-options';
import { offerOption, optionsInUse } from '../../core/settings/option-list';
import { UserOptionType } from '../../core/settings/user-option-type';
import type { TitleNaming } from '../../core/translations/translation-key-value';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import type { MatrixRow, MatrixSwitch } from '../../shared/type-matrix/matrix-row';
import { TypeMatrixComponent } from '../../shared/type-matrix/type-matrix.component';
import { AwaitedComponent } from '../../shared/widgets/awaited.component';

/**
 * Reaches the matrix as its maximum of rows. An option with both an offering and a seeking side
 * takes up one row, not two. Naming an option does not check the limit in this class.
 */
const MAX_OPTIONS = 10;

/**
 * Keyed by the offering type alone, although a list holds seeking sides too. The event word
 * becomes the prefix of each logged action.
 */
const wordings = {
  [UserOptionType.WillingToHelpOffering]: {
    listKey: 'willingToHelpSettings',
    newTitleKey: 'willingNewTitle',
    editTitleKey: 'willingEditTitle',
    event: 'willing',
  },
  [UserOptionType.MentoringOffering]: {
    listKey: 'mentoringSettings',
    newTitleKey: 'mentoringNewTitle',
    editTitleKey: 'mentoringEditTitle',
    event: 'mentoring',
  },
};

/** Notes what has changed and what is new, as the back end expects it. Another place in the list is no change. */
function withDates(options: readonly AdditionalSetting[], stored: readonly AdditionalSetting[]): AdditionalSetting[] {
  // Taken once, so that all options changed by the same save carry the same time.
  const now = new Date().toISOString();
  // An order of -1 marks an option that is out of use. A missing option counts as unused too,
  // which lets a new one pass through the same check.
  const isUsed = (option?: AdditionalSetting): boolean => Boolean(option && option.order > -1);
  // Reduces the order to used or unused before comparing. Moving an option from 2 to 5 leaves true
  // on both sides and so no new date, while going from -1 to 3 turns false into true and counts as
  // a change.
  const contentOf = (option?: AdditionalSetting) => ({ ...option, order: isUsed(option) });
  return options.map((option) => {
    // Matched by id, as positions may differ. A new option finds nothing, so its content differs
    // from the empty one and it gets its dates below.
    const former = stored.find(({ id }) => id === option.id);
    // An unchanged option is passed on as it is, with its new order if it was moved. A changed one
    // gets an update date, and a creation date as well only when it comes into use, be it new or
    // taken up again.
    return ObjectHelper.isDeepEqual(contentOf(option), contentOf(former))
      ? option
      : {
          ...option,
          ...(isUsed(option) && !isUsed(former) && { createDate: now, createUserID: 0 }),
          updateDate: now,
          updateUserID: 0,
        };
  });
}

/**
 * Whatever is neither of the two seeking types is treated as offering, in the rows as in the log.
 */
const isSeeking = ({ type }: AdditionalSetting): boolean =>
  type === UserOptionType.WillingToHelpSeeking || type === UserOptionType.MentoringSeeking;

/** What members can offer and seek, and which user types are offered each side. Every change is saved at once. */
@Component({
  selector: 'willing-to-help',
  imports: [AwaitedComponent, TranslatePipe, TypeMatrixComponent],
  template: `
    @if (stored.hasValue()) {
      <zn-type-matrix
        columnsKey="showTo"
        [columns]="columns()"
        [editTitleKey]="wording().editTitleKey"
        [maxRows]="maxOptions"
        [name]="name"
        [newTitleKey]="wording().newTitleKey"
        [rows]="rows()"
        (moved)="options.arrange($event)"
        (removed)="remove($event)"
        (switched)="offer($event)"
      >
        <ng-template let-line>
          <label class="check small soft">
            <input type="checkbox" [checked]="preselectedIds().has(line.id)" (change)="preselect(line.id)" />
            {{ 'preselected' | translate }}
          </label>
        </ng-template>
      </zn-type-matrix>
    } @else {
      <zn-awaited class="pad" [of]="stored" />
    }
  `,
  styles: `
    :host {
      display: block;
      margin-inline: calc(-1 * var(--pad));
      margin-block-end: calc(-1 * var(--pad));
    }
  `,
})
export class WillingToHelpComponent {
  private readonly mentoringService = inject(MentoringService);
  private readonly eventLogService = inject(EventLogService);
  private readonly horizontalSettingsService = inject(HorizontalSettingsService);

  readonly settingType = input<OfferListType>(UserOptionType.WillingToHelpOffering);

  protected readonly maxOptions = MAX_OPTIONS;
  protected readonly wording = computed(() => wordings[this.settingType()]);
  protected readonly options: NamedOptions = new NamedOptions(
    () => this.mentoringService.getSettings(this.settingType()),
    (options) => this.mentoringService.updateSettings(withDates(options, this.options.saved() ?? [])),
    () => this.wording().listKey,
  );
  /** A new option is offered to all user types: nobody adds one without them. */
  protected readonly stored = rxResource({
    // Emits once both requests have completed, and fails if either of them fails. The template
    // then shows the waiting element in place of the matrix.
    stream: () => forkJoin({ userTypes: this.horizontalSettingsService.getUserTypes(), options: this.options.load() }),
  });
  /**
   * The check comes first because reading the value of a failed resource throws.
   */
  private readonly userTypes = computed(() => (this.stored.hasValue() ? this.stored.value().userTypes : []));
  protected readonly columns = computed(() =>
    this.userTypes().map(({ id, eTranslationId }) => ({ id, titleKey: eTranslationId })),
  );
  /**
   * One row per group of sides, which share the title of the first. Offering sorts as 0 and
   * seeking as 1, so offering stands on top; sorting makes a copy and leaves the group as it was.
   * A side without user types has no column ticked.
   */
  protected readonly rows = computed<MatrixRow[]>(() =>
    optionsInUse(this.options.value() ?? []).map((sides) => ({
      titleKey: sides[0]!.titleTranslationId,
      lines: sides
        .toSorted((a, b) => Number(isSeeking(a)) - Number(isSeeking(b)))
        .map((side) => ({
          id: side.id,
          labelKey: isSeeking(side) ? 'seekingHelp' : 'offeringHelp',
          columnIds: side.userTypeIds ?? [],
        })),
    })),
  );
  /**
   * Returning an empty array inside flatMap drops an option, so only the ids of preselected ones
   * remain.
   */
  protected readonly preselectedIds = computed(
    () => new Set(this.options.value()?.flatMap(({ id, isPreselected }) => (isPreselected ? id : []))),
  );

  protected offer({ lineId, columnId, isOn }: MatrixSwitch): void {
    void this.options.change((options) => offerOption(options, lineId, columnId, isOn));
    // The reports of the platform read "off" as: it was off until now.
    this.log('affiliations_toggle', {
      target: String(lineId),
      type: String(columnId),
      status: isOn ? 'off' : 'on',
    });
  }

  /**
   * Turns the mark of one side around; the other side of the same option keeps its own.
   */
  protected preselect(id: number): void {
    const side = this.options.value()?.find((option) => option.id === id);
    // Settled before the change begins, so the callback writes a fixed value and gives the same
    // result however often it runs.
    const isPreselected = !side?.isPreselected;
    void this.options.change((options) =>
      options.map((option) => (option.id === id ? { ...option, isPreselected } : option)),
    );
    this.log('preselect_edit', {
      target: side?.titleTranslationId,
      status: side && isSeeking(side) ? 'Seeking help' : 'Offering help',
    });
  }

  protected async remove({ titleKey }: MatrixRow): Promise<void> {
    // Logged only after the removal is reported as done. A refusal leaves no trace in the log.
    if (await this.options.remove(titleKey)) {
      this.log('delete', { target: titleKey });
    }
  }

  /**
   * An arrow function in a field, because the matrix receives it as an input and calls it by
   * itself; a plain method would lose its component there. The matrix learns from the result
   * whether the title was saved.
   */
  protected readonly name = async (naming: TitleNaming): Promise<boolean> => {
    const userTypeIds = this.userTypes().map(({ id }) => id);
    const isSaved = await this.options.name(naming, userTypeIds);
    if (isSaved) {
      this.log(naming.titleKey ? 'edit' : 'create', { target: `Question: ${naming.texts[0]?.value}` });
    }
    return isSaved;
  };

  private log(action: string, fields: { target?: string; type?: string; status?: string }): void {
    // For the mentoring list, removing an option is logged as mentoring_delete.
    this.eventLogService.log('adminend', `${this.wording().event}_${action}`, fields);
  }
}
