/*
 * Draws one possible partner as a row with a match button and a part that unfolds. The unfolding
 * is left to a directive on the host, whose open state the list can bind and listen to through the
 * card. The details are created only while the row is open, and the match button merely reports
 * the click, leaving the matching to the parent.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { fullName } from '../../../core/member/full-name';
import { UnfoldButtonComponent } from '../../../shared/page-layout/unfold-button.component';
import { UnfoldRowDirective } from '../../../shared/page-layout/unfold-row.directive';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import type { MentoringRoleEnum } from '../../model/mentoring-role';
import type { MatchedUser } from '../model/matching-user';
import { MatchedPersonComponent } from '../pieces/matched-person.component';
import { MatchingPercentageBarComponent } from '../pieces/matching-percentage-bar.component';
import { MatchingUserDetailsComponent } from '../pieces/matching-user-details.component';
import { RelationshipsCountComponent } from '../pieces/relationships-count.component';

/** A possible partner. It opens to what is known of them. */
@Component({
  selector: 'matched-user-card',
  imports: [
    MatchedPersonComponent,
    MatchingPercentageBarComponent,
    MatchingUserDetailsComponent,
    RelationshipsCountComponent,
    TranslatePipe,
    UnfoldButtonComponent,
  ],
  template: `
    <div class="row long">
      <matched-person class="who" [user]="matchedUser()">
        <relationships-count [user]="matchedUser()" />
      </matched-person>
      @if (matchedUser().percent; as percent) {
        <matching-percentage-bar [percentage]="percent" />
      }
      <button type="button" class="btn" [id]="'btn-match-user_' + matchedUser().id" (click)="notifyConfirmMatch.emit()">
        {{ 'matchCapitals' | translate }}
      </button>
      <button type="button" znUnfold [attr.aria-label]="('showDetails' | translate) + ': ' + name()"></button>
    </div>
    @if (row.isOpen()) {
      <div class="unfold-body" [id]="row.bodyId">
        <matching-user-details
          [idStart]="'matched-user-' + index()"
          [indications]="matchedUser().mentoringMatchingIndications"
          [role]="mentoringRole()"
          [user]="matchedUser()"
        />
      </div>
    }
  `,
  styles: `
    :host {
      display: block;
    }

    .who {
      flex: 1;
    }

    .row > matching-percentage-bar {
      min-inline-size: 132px;
    }

    @media (min-width: 601px) {
      .row > :nth-child(2) {
        flex: none;
      }
    }

    @media (max-width: 600px) {
      .who {
        flex: 1 1 calc(100% - var(--control) - var(--s-3));
        order: -2;
      }

      .icon-btn {
        order: -1;
      }

      matching-percentage-bar {
        flex: 2;
      }
    }
  `,
  hostDirectives: [{ directive: UnfoldRowDirective, inputs: ['isOpen'], outputs: ['isOpenChange'] }],
})
export class MatchedUserCardComponent {
  /**
   * A percent of 0 counts as no percent in the template's condition, so such a person is shown
   * without the bar.
   */
  readonly matchedUser = input.required<MatchedUser>();
  /** In the list, from 0. */
  readonly index = input.required<number>();
  /**
   * Handed on to the details along with the person, and used nowhere else in the card.
   */
  readonly mentoringRole = input.required<MentoringRoleEnum>();
  /**
   * Carries no value: the parent already knows which person it bound to this card.
   */
  readonly notifyConfirmMatch = output();

  /**
   * The same instance that hostDirectives puts on this element. Its bodyId goes onto the unfolded
   * part, and its isOpen decides whether that part exists.
   */
  protected readonly row = inject(UnfoldRowDirective);
  /**
   * Goes into the label of the unfold button, so that a screen reader can tell the buttons of
   * several cards apart.
   */
  protected readonly name = computed(() => fullName(this.matchedUser()));
}
