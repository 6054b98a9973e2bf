import { Component, computed, inject, Injector, input, type OnInit, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { firstValueFrom } from 'rxjs';
import { openSnackBar } from '../../core/feedback/open-snack-bar';
import { orElse } from '../../core/helpers/or-else';
import { MentoringService } from '../../core/offers/mentoring.service';
import type { OfferListType } from '../../core/offers/offer-list-type';
import type { AdditionalSetting } from '../../core/settings/additional-setting';
import { HorizontalSettingsService } from '../../core/settings/horizontal-settings.service';
import {
  addOption,
  arrangeOptions,
  freeTitleKey,
  moveOptions,
  offerOption,
  optionsInUse,
  titleKeysInUse,
} from '../../core/settings/option-list';
import { SavedWhole } from '../../core/settings/saved-whole';
import { UserOptionType } from '../../core/settings/user-option-type';
import { LanguageService } from '../../core/translations/language.service';
import { titleEntries } from '../../core/translations/title-entries';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import type { MatrixNaming, MatrixRow, MatrixSwitch } from '../../shared/type-matrix/matrix-row';
import { TypeMatrixComponent } from '../../shared/type-matrix/type-matrix.component';
import { LoadFailureComponent } from '../../shared/widgets/load-failure.component';
import { SpinnerComponent } from '../../shared/widgets/spinner.component';

type Options = readonly AdditionalSetting[];

const MAX_OPTIONS = 10;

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

const isSeeking = ({ type }: AdditionalSetting): boolean =>
  type === UserOptionType.WillingToHelpSeeking || type === UserOptionType.MentoringSeeking;

/** What members can offer and seek, and which user types are offered each side. Every change is saved at once. */
@Component({
  selector: 'willing-to-help',
  imports: [LoadFailureComponent, SpinnerComponent, TranslatePipe, TypeMatrixComponent],
  template: `
    @if (hasLoadFailed()) {
      <zn-load-failure (retry)="load()" />
    } @else if (options.value()) {
      <zn-type-matrix
        [columns]="columns()"
        [editTitleKey]="wording().editTitleKey"
        [maxRows]="maxOptions"
        [name]="name"
        [newTitleKey]="wording().newTitleKey"
        [rows]="rows()"
        (moved)="arrange($event)"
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
      <zn-spinner />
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
export class WillingToHelpComponent implements OnInit {
  private readonly mentoringService = inject(MentoringService);
  private readonly languageService = inject(LanguageService);
  private readonly eventLogService = inject(EventLogService);
  private readonly injector = inject(Injector);

  readonly settingType = input<OfferListType>(UserOptionType.WillingToHelpOffering);

  protected readonly maxOptions = MAX_OPTIONS;
  protected readonly wording = computed(() => wordings[this.settingType()]);
  protected readonly options = new SavedWhole<Options>(
    () => this.mentoringService.getSettings(this.settingType()),
    (options) => this.mentoringService.updateSettings(options),
  );
  protected readonly hasLoadFailed = signal(false);
  private readonly userTypes = toSignal(inject(HorizontalSettingsService).getUserTypes().pipe(orElse([])), {
    initialValue: [],
  });
  protected readonly columns = computed(() =>
    this.userTypes().map(({ id, eTranslationId }) => ({ id, titleKey: eTranslationId })),
  );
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
  protected readonly preselectedIds = computed(
    () => new Set(this.options.value()?.flatMap(({ id, isPreselected }) => (isPreselected ? id : []))),
  );

  ngOnInit(): void {
    this.load();
  }

  protected load(): void {
    this.hasLoadFailed.set(false);
    this.options.load().subscribe({ error: () => this.hasLoadFailed.set(true) });
  }

  protected offer({ lineId, columnId, isOn }: MatrixSwitch): void {
    void this.change((options) => offerOption(options, lineId, columnId, isOn));
    // The reports of the platform read "off" as: it was off until now.
    this.log('affiliations_toggle', {
      target: String(lineId),
      type: String(columnId),
      status: isOn ? 'off' : 'on',
    });
  }

  protected preselect(id: number): void {
    const side = this.options.value()?.find((option) => option.id === id);
    const isPreselected = !side?.isPreselected;
    void this.change((options) => options.map((option) => (option.id === id ? { ...option, isPreselected } : option)));
    this.log('preselect_edit', {
      target: side?.titleTranslationId,
      status: side && isSeeking(side) ? 'Seeking help' : 'Offering help',
    });
  }

  protected arrange(titleKeys: readonly string[]): void {
    void this.change((options) => moveOptions(options, titleKeys));
  }

  /** The texts go once nobody is offered the option any more. */
  protected async remove({ titleKey }: MatrixRow): Promise<void> {
    const isSaved = await this.change((options) =>
      arrangeOptions(
        options,
        titleKeysInUse(options).filter((key) => key !== titleKey),
      ),
    );
    if (isSaved) {
      this.languageService.removeAllTranslationsForKey(titleKey);
      this.log('delete', { target: titleKey });
    }
  }

  /**
   * A new option takes a free pair of records with their title key, and is offered to everybody at first. Answers whether
   * all of it was saved.
   */
  protected readonly name = async ({ titleKey, texts }: MatrixNaming): Promise<boolean> => {
    const options = await this.options.refresh();
    if (!options) {
      return false;
    }
    const key = titleKey ?? freeTitleKey(options);
    if (!key) {
      this.tell(this.languageService.translate('noFreeOption'));
      return false;
    }
    const isNew = !titleKey;
    const entries = titleEntries(this.languageService.languages(), key, texts, isNew);
    this.languageService.setTranslationCurrentLanguage(entries);
    if (!(await firstValueFrom(this.languageService.updateTranslations(entries, true)))) {
      return false;
    }
    if (isNew) {
      const userTypeIds = this.userTypes().map(({ id }) => id);
      if (!(await this.change((stored) => addOption(stored, key, userTypeIds)))) {
        return false;
      }
    } else {
      this.tellUpdate();
    }
    this.log(isNew ? 'create' : 'edit', { target: `Question: ${texts[0]?.value}` });
    return true;
  };

  private async change(change: (options: Options) => Options): Promise<boolean> {
    const isSaved = await this.options.change(change);
    if (isSaved) {
      this.tellUpdate();
    }
    return isSaved;
  }

  private log(action: string, fields: { target?: string; type?: string; status?: string }): void {
    this.eventLogService.log('adminend', `${this.wording().event}_${action}`, fields);
  }

  private tellUpdate(): void {
    this.tell(this.languageService.translateParameterized('updatedMessage', [this.wording().listKey]));
  }

  private tell(message: string): void {
    void openSnackBar(this.injector, message);
  }
}
