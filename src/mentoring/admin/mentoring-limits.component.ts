/*
 * Shows a table with a row for each user type and a column for each kind of limit, where every
 * cell is a choice that is saved at once. The user types and the restrictions load together, and
 * rows() joins them by user type and kind. A choice goes through restrict() to the saved whole,
 * which passes the changed restrictions to the function that sends them.
 */
import { Component, computed, inject } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { forkJoin } from 'rxjs';
import { NoticesService } from '../../core/feedback/notices.service';
import {
  type MentoringRestriction,
  MentoringRestrictionType,
  UNLIMITED,
} from '../../core/offers/mentoring-restriction';
import { MentoringService } from '../../core/offers/mentoring.service';
import { HorizontalSettingsService } from '../../core/settings/horizontal-settings.service';
import { SavedWhole } from '../../core/saving/saved-whole';
import { LanguageService } from '../../core/translations/language.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { AwaitedComponent } from '../../shared/widgets/awaited.component';

/** How many mentors and mentees members of each user type may have. Every choice is saved at once. */
@Component({
  selector: 'mentoring-limits',
  imports: [AwaitedComponent, TranslatePipe],
  template: `
    @if (stored.hasValue()) {
      <table class="matrix">
        <thead>
          <tr>
            <th>{{ 'affiliation' | translate }}</th>
            @for (kind of kinds; track kind.type) {
              <th>{{ kind.titleKey | translate }}</th>
            }
          </tr>
        </thead>
        <tbody>
          @for (row of rows(); track row.id) {
            <tr>
              <td>{{ row.titleKey | translate }}</td>
              @for (limit of row.limits; track $index) {
                <td>
                  @if (limit) {
                    <select
                      #select
                      class="plain"
                      [attr.aria-label]="(row.titleKey | translate) + ': ' + (kinds[$index]!.titleKey | translate)"
                      (change)="restrict(limit, +select.value)"
                    >
                      <option hidden [selected]="!choicesOf(limit).includes(limit.value)"></option>
                      @for (choice of choicesOf(limit); track choice) {
                        <option [selected]="choice === limit.value" [value]="choice">
                          {{ titleOf(choice) }}
                        </option>
                      }
                    </select>
                  }
                </td>
              }
            </tr>
          }
        </tbody>
      </table>
    } @else {
      <zn-awaited [of]="stored" />
    }
  `,
  styles: `
    :host {
      display: block;
    }

    .matrix :is(th, td):not(:first-child) {
      inline-size: 30%;
    }

    select {
      max-inline-size: 100%;
      text-overflow: ellipsis;
    }
  `,
})
export class MentoringLimitsComponent {
  private readonly mentoringService = inject(MentoringService);
  private readonly horizontalSettingsService = inject(HorizontalSettingsService);
  private readonly languageService = inject(LanguageService);
  private readonly eventLogService = inject(EventLogService);
  private readonly notices = inject(NoticesService);

  /**
   * The order sets the columns. The limits of a row follow the same order, since the template
   * finds the title of a cell by its index. The event begins the name in the log: "mentee" gives
   * "mentee_limit_edit".
   */
  protected readonly kinds = [
    {
      type: MentoringRestrictionType.MentoringRequests,
      titleKey: 'limitMentoringRequests',
      event: 'mentoring_request',
    },
    { type: MentoringRestrictionType.MenteesNumber, titleKey: 'limitMentees', event: 'mentee' },
  ];

  /**
   * The first function loads, the second saves. Saving sends all the restrictions that the table
   * shows, not just the changed one. It reads rows(), which is declared further down; that works
   * because it runs only after the fields are set.
   */
  private readonly restrictions = new SavedWhole<readonly MentoringRestriction[]>(
    () => this.mentoringService.getRestrictions(),
    (restrictions) =>
      this.mentoringService.updateRestrictions(
        this.shown(restrictions).map((restriction) => ({
          ...restriction,
          // The back end takes each with what could be chosen.
          selectOptions: this.choicesOf(restriction).map((id) => ({ id, title: this.titleOf(id) })),
        })),
      ),
  );
  /**
   * forkJoin() answers only when both requests are complete, so the table does not appear with
   * half of its data. If either fails, there is no value and the template keeps to the awaited
   * widget.
   */
  protected readonly stored = rxResource({
    stream: () =>
      forkJoin({ userTypes: this.horizontalSettingsService.getUserTypes(), restrictions: this.restrictions.load() }),
  });
  /**
   * The limits come from restrictions and not from the resource, whose copy is only the first
   * answer. A user type without a limit of some kind gets undefined there, which leaves its cell
   * empty but keeps the columns aligned.
   */
  protected readonly rows = computed(() =>
    (this.stored.hasValue() ? this.stored.value().userTypes : []).map(({ id, eTranslationId }) => ({
      id,
      titleKey: eTranslationId,
      limits: this.kinds.map(({ type }) =>
        this.restrictions.value()?.find((limit) => limit.useTypeId === id && limit.type === type),
      ),
    })),
  );

  /** The back end may know other limits, and limits of user types that are gone. */
  private shown(restrictions: readonly MentoringRestriction[]): MentoringRestriction[] {
    // The result is grouped by kind, not in the stored order. Before the user types are loaded
    // there are no rows, and so the result is empty.
    return this.kinds.flatMap(({ type }) =>
      restrictions.filter((limit) => limit.type === type && this.rows().some(({ id }) => id === limit.useTypeId)),
    );
  }

  /**
   * Both ends are included, hence the 1 that is added: from 1 to 3 the length is 3, which gives 1,
   * 2, 3 and then unlimited. If the maximum lies below the minimum, only unlimited is left. A
   * stored value outside these choices selects the hidden blank option in the template.
   */
  protected choicesOf({ minValue, maxValue }: MentoringRestriction): number[] {
    return [...Array.from({ length: maxValue - minValue + 1 }, (_, index) => minValue + index), UNLIMITED];
  }

  protected titleOf(choice: number): string {
    return choice === UNLIMITED ? this.languageService.translate('unlimited') : String(choice);
  }

  /**
   * The template turns the text of the select into a number first, because choices are compared
   * strictly with numbers.
   */
  protected async restrict({ id, type, useTypeId }: MentoringRestriction, value: number): Promise<void> {
    // A kind is found for every cell, since rows() takes only limits whose type is among the
    // kinds.
    const event = this.kinds.find((kind) => kind.type === type)!.event;
    // Logged before saving, so an attempt that fails is logged too.
    this.eventLogService.log('adminend', `${event}_limit_edit`, { type: `User type id: ${useTypeId}` });
    // Copies the one restriction that changes and leaves the old objects as they were.
    const isSaved = await this.restrictions.change((restrictions) =>
      restrictions.map((restriction) => (restriction.id === id ? { ...restriction, value } : restriction)),
    );
    // Success is told only when the change was really saved.
    if (isSaved) {
      const message = this.languageService.translateParameterized('updatedMessage', ['mentoringRestrictions']);
      this.notices.tell(message);
    }
  }
}
