/*
 * Draws one pair of mentor and mentee from the match it is given, and tells the parent when the
 * relationship is to be ended. What it shows is computed from that input, so a match replaced by
 * the parent changes status and period together. Being unfolded is the business of the host
 * directive, whose input and output are passed through to the parent.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { ZnDateTimeService } from '../../../core/dates/zn-date-time.service';
import { fullName } from '../../../core/member/full-name';
import { RequestStatus } from '../../../profile/model/request-status';
import { UnfoldButtonComponent } from '../../../shared/page-layout/unfold-button.component';
import { UnfoldRowDirective } from '../../../shared/page-layout/unfold-row.directive';
import { FormattedDatePipe } from '../../../shared/pipes/formatted-date.pipe';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { ChooseRowComponent } from '../../../shared/tables/choose-row.component';
import type { Selection } from '../../../shared/tables/selection';
import type { MentoringProgramMatch } from '../../model/program-match';
import { ProgramPersonComponent } from '../program-person.component';

/**
 * The Record type demands an entry for each status, so a new one in RequestStatus fails to compile
 * until it has a text and an icon here.
 */
const states: Record<RequestStatus, { textKey: string; icon: string; kind: string }> = {
  [RequestStatus.Pending]: { textKey: 'Pending', icon: 'schedule', kind: 'warn' },
  [RequestStatus.Current]: { textKey: 'currentCapital', icon: 'handshake', kind: 'ok' },
  [RequestStatus.Declined]: { textKey: 'Declined', icon: 'close', kind: 'danger' },
  [RequestStatus.Canceled]: { textKey: 'Canceled', icon: 'close', kind: 'danger' },
  [RequestStatus.Past]: { textKey: 'completed', icon: 'check', kind: '' },
};

/** A mentor and a mentee in the list of a program, with the history of the two below. */
@Component({
  selector: 'mentoring-program-matches-card',
  imports: [
    ChooseRowComponent,
    FormattedDatePipe,
    MatIcon,
    ProgramPersonComponent,
    TranslatePipe,
    UnfoldButtonComponent,
  ],
  templateUrl: './mentoring-program-matches-card.component.html',
  styleUrl: './pair.scss',
  styles: `
    :host {
      display: block;
    }
  `,
  hostDirectives: [{ directive: UnfoldRowDirective, inputs: ['isOpen'], outputs: ['isOpenChange'] }],
})
export class MentoringProgramMatchesCardComponent {
  private readonly dateTimeService = inject(ZnDateTimeService);

  readonly match = input.required<MentoringProgramMatch>();
  /** In the list, from 0. */
  readonly index = input.required<number>();
  /**
   * Belongs to the parent and is shared by the cards of the list, so choosing a row here changes
   * what the parent holds.
   */
  readonly selection = input.required<Selection<MentoringProgramMatch, number>>();
  /**
   * Carries no value, so the listener has to know which match the card was given.
   */
  readonly ended = output();

  /**
   * The directive sits on the same host element through hostDirectives, which is why it can be
   * injected here.
   */
  protected readonly row = inject(UnfoldRowDirective);
  /**
   * Computed lazily: required inputs have no value during construction, and reading one that early
   * would throw.
   */
  protected readonly state = computed(() => states[this.match().mentoringRelationshipStatus]);
  /** Only these can be ended. */
  protected readonly isCurrent = computed(() => this.match().mentoringRelationshipStatus === RequestStatus.Current);
  protected readonly names = computed(() => `${fullName(this.match().mentor)} – ${fullName(this.match().mentee)}`);
  protected readonly period = computed(() =>
    this.dateTimeService.getFormattedTimeSpan(this.match().startDate, this.match().endDate),
  );
}
