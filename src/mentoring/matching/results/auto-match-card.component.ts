import { Component, computed, inject, input, output } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { fullName } from '../../../core/member/full-name';
import { UnfoldButtonComponent } from '../../../shared/page-layout/unfold-button.component';
import { UnfoldRowDirective } from '../../../shared/page-layout/unfold-row.directive';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { AwaitedComponent } from '../../../shared/widgets/awaited.component';
import { MentoringRoleEnum } from '../../model/mentoring-role';
import { injectMatchingPlace, injectSearch } from '../matching-place';
import { MatchingService } from '../matching.service';
import type { AutoMatchedPair } from '../model/auto-match';
import { MatchedPersonComponent } from '../pieces/matched-person.component';
import { MatchingPercentageBarComponent } from '../pieces/matching-percentage-bar.component';
import { MatchingUserDetailsComponent } from '../pieces/matching-user-details.component';
import { RelationshipsCountComponent } from '../pieces/relationships-count.component';

/** A pair that the back end proposes. It opens to the reasons. */
@Component({
  selector: 'auto-match-card',
  imports: [
    AwaitedComponent,
    MatchedPersonComponent,
    MatchingPercentageBarComponent,
    MatchingUserDetailsComponent,
    RelationshipsCountComponent,
    TranslatePipe,
    UnfoldButtonComponent,
  ],
  template: `
    <div class="pair">
      <label class="check">
        <input
          type="checkbox"
          [checked]="isChecked()"
          [id]="'selectedMatchedPairCheckBox_' + index()"
          (change)="toggled.emit()"
        />
        <span class="hidden">{{ names() }}</span>
      </label>
      <matched-person size="s" [user]="pair().mentor">
        <span class="role small soft">{{ 'mentor' | translate }}</span>
      </matched-person>
      <matching-percentage-bar [percentage]="pair().percent" />
      <matched-person size="s" [user]="pair().mentee">
        <span class="role small soft">{{ 'mentee' | translate }}</span>
      </matched-person>
      <button type="button" znUnfold [attr.aria-label]="('showDetails' | translate) + ': ' + names()"></button>
    </div>
    @if (row.isOpen()) {
      <div class="unfold-body" [id]="row.bodyId">
        @if (details.hasValue()) {
          <div class="halves">
            @for (side of sides(); track side.role) {
              <div class="stack">
                <relationships-count [user]="side.user" />
                <matching-user-details
                  [idStart]="'matched-user-' + side.id + (index() ? '_' + index() : '')"
                  [indications]="details.value().mentoringMatchingIndications"
                  [role]="side.role"
                  [user]="side.user"
                />
              </div>
            }
          </div>
        } @else {
          <zn-awaited messageKey="ErrorMessageGenericError" [isCompact]="true" [of]="details">
            <div class="halves"><span class="bone"></span><span class="bone"></span></div>
          </zn-awaited>
        }
      </div>
    }
  `,
  styleUrl: './pair.scss',
  hostDirectives: [UnfoldRowDirective],
})
export class AutoMatchCardComponent {
  private readonly matchingService = inject(MatchingService);
  private readonly programId = injectMatchingPlace().programId;
  private readonly direction = injectSearch().direction;

  readonly pair = input.required<AutoMatchedPair>();
  /** In the whole list, from 0. */
  readonly index = input.required<number>();
  readonly isChecked = input(true);
  readonly toggled = output();

  protected readonly row = inject(UnfoldRowDirective);
  protected readonly names = computed(() => `${fullName(this.pair().mentor)}, ${fullName(this.pair().mentee)}`);
  protected readonly details = rxResource({
    params: () => (this.row.wasOpened() ? this.pair() : undefined),
    stream: ({ params: { mentor, mentee } }) =>
      this.matchingService.getAutoMatchedPairDetails(
        this.programId,
        { mentorId: mentor.id, menteeId: mentee.id },
        this.direction,
      ),
  });
  protected readonly sides = computed(() => {
    const { mentor, mentee } = this.details.hasValue() ? this.details.value() : this.pair();
    return [
      { role: MentoringRoleEnum.Mentor, user: mentor, id: 'mentor' },
      { role: MentoringRoleEnum.Mentee, user: mentee, id: 'mentee' },
    ];
  });
}
