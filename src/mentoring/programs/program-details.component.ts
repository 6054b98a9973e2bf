/*
 * Turns the program it is handed into what its template can show: labelled numbers, the days that
 * are set, and the icon's address. It loads nothing, and both lists are computed from the input,
 * so they follow when a fresh program is passed in.
 */
import { Component, computed, inject, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { dayOf } from '../../core/dates/calendar-day';
import { ZnEnvironment } from '../../core/environment/zn-environment';
import { fullName } from '../../core/member/full-name';
import { FormattedDatePipe } from '../../shared/pipes/formatted-date.pipe';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import type { ProgramForView } from '../model/program';

/** What there is to know of a program: who runs it, how many take part, and when. The page's own heading goes inside. */
@Component({
  selector: 'program-details',
  imports: [FormattedDatePipe, RouterLink, TranslatePipe],
  templateUrl: './program-details.component.html',
  styleUrl: './program-details.component.scss',
  host: { '[id]': "'program_card_' + program().id" },
})
export class ProgramDetailsComponent {
  readonly program = input.required<ProgramForView>();

  protected readonly icon = `${inject(ZnEnvironment).cdnUrl}/global/mentoring/program-icon.svg`;
  protected readonly fullName = fullName;
  /**
   * A count of zero stays in the list, unlike a missing date below.
   */
  protected readonly counts = computed(() => {
    const { mentoringAggregations, matchesCount } = this.program().programAggregations;
    return [
      { labelKey: 'mentors', count: mentoringAggregations.mentorsCount },
      { labelKey: 'menteesCapital', count: mentoringAggregations.menteesCount },
      { labelKey: 'mentorPrograms_Matches', count: matchesCount },
    ];
  });
  /**
   * `flatMap` lets an entry vanish: with a start but no end the list has one entry, with neither
   * it is empty.
   */
  protected readonly dates = computed(() =>
    [
      { labelKey: 'startCapital', date: this.program().startDate },
      { labelKey: 'endCapital', date: this.program().endDate },
    ].flatMap(({ labelKey, date }) => (date ? [{ labelKey, day: dayOf(date) }] : [])),
  );
}
