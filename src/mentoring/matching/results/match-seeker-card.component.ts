import { afterNextRender, Component, computed, ElementRef, inject, input } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { MatIcon } from '@angular/material/icon';
import { RouterLink } from '@angular/router';
import { Store } from '@ngrx/store';
import { fullName } from '../../../core/member/full-name';
import { LanguageService } from '../../../core/translations/language.service';
import { UnfoldButtonComponent } from '../../../shared/page-layout/unfold-button.component';
import { UnfoldRowDirective } from '../../../shared/page-layout/unfold-row.directive';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { AwaitedComponent } from '../../../shared/widgets/awaited.component';
import { MentoringRoleEnum } from '../../model/mentoring-role';
import { injectMatchingPlace, injectProgramLog, injectSearch } from '../matching-place';
import { MatchingActions } from '../matching.actions';
import { MatchingService } from '../matching.service';
import type { MatchedUser, MatchingUser } from '../model/matching-user';
import { MatchedPersonComponent } from '../pieces/matched-person.component';
import { MatchingPercentageBarComponent } from '../pieces/matching-percentage-bar.component';
import { MatchingUserDetailsComponent } from '../pieces/matching-user-details.component';
import { RelationshipsCountComponent } from '../pieces/relationships-count.component';
import { filtersOf, rolesIn, wordsFor } from '../pieces/roles';
import { injectChoosePartner } from './choose-partner';

/** Somebody who seeks a partner. It opens to those who fit best. */
@Component({
  selector: 'match-seeker-card',
  imports: [
    AwaitedComponent,
    MatchedPersonComponent,
    MatchingPercentageBarComponent,
    MatchingUserDetailsComponent,
    MatIcon,
    RelationshipsCountComponent,
    RouterLink,
    TranslatePipe,
    UnfoldButtonComponent,
  ],
  templateUrl: './match-seeker-card.component.html',
  styleUrl: './match-seeker-card.component.scss',
  hostDirectives: [{ directive: UnfoldRowDirective, inputs: ['isOpen'], outputs: ['isOpenChange'] }],
})
export class MatchSeekerCardComponent {
  private readonly store = inject(Store);
  private readonly matchingService = inject(MatchingService);
  private readonly place = injectMatchingPlace();
  private readonly search = injectSearch();
  private readonly choosePartner = injectChoosePartner();
  private readonly log = injectProgramLog();

  readonly seeker = input.required<MatchingUser>();

  protected readonly row = inject(UnfoldRowDirective);
  protected readonly roles = rolesIn(this.search.direction);
  protected readonly partners = wordsFor(this.roles.partners, inject(LanguageService));
  protected readonly name = computed(() => fullName(this.seeker()));
  protected readonly seekerPage = computed(() => `${this.place.search}/${this.seeker().id}`);
  protected readonly suggestions = rxResource({
    params: () => (this.row.wasOpened() ? this.seeker().id : undefined),
    stream: ({ params: userId }) =>
      this.matchingService.getTopMatchingSuggestions(this.place.programId, {
        userId,
        targetUsersFilter: filtersOf(this.search).partners,
        paginationFilter: { pageNumber: 1, perPage: 20 },
      }),
  });
  protected readonly matched = computed(() =>
    this.suggestions.hasValue() ? this.suggestions.value().matchedUsers.data : null,
  );
  /** With all details, where the answer has them. */
  protected readonly details = computed(() =>
    this.matched()?.length ? this.suggestions.value()!.matchingUser : this.seeker(),
  );

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    afterNextRender(() => {
      if (this.row.isOpen()) {
        host.scrollIntoView({ block: 'center' });
      }
    });
  }

  protected choose(partner: MatchedUser): void {
    this.choosePartner(this.details(), partner);
  }

  /** What was searched for before is only for those who come back from a match. */
  protected startAnew(): void {
    this.store.dispatch(MatchingActions.searchPartners({ partnerSearch: null }));
  }

  protected logAllPartners(): void {
    const isMentor = this.roles.seekers === MentoringRoleEnum.Mentor;
    this.log(isMentor ? 'mentoring_mentor_suggested_mentees' : 'mentoring_mentee_suggested_mentors', undefined, {
      type: String(this.seeker().id),
    });
  }
}
