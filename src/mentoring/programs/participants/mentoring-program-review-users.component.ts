/*
 * Shows what came of adding people by a search: the people with their roles, or a way back to the
 * filters. It requests nothing itself but reads a signal of a service, which has to be filled
 * before the page has anybody to show. No result at all and a total of zero take the same branch,
 * so the empty card also meets whoever opens the address directly.
 */
import { Component, computed, inject } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { RouterLink } from '@angular/router';
import { LanguageService } from '../../../core/translations/language.service';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { type MentoringProgramUser, roleKeys } from '../../model/participant';
import { AddedParticipantsService } from '../added-participants.service';
import { ProgramPersonComponent } from '../program-person.component';
import { injectProgramId, injectProgramsPlace } from '../programs-place';

/** Whom a search has brought into the program, if anybody. */
@Component({
  selector: 'mentoring-program-review-users',
  imports: [MatIcon, ProgramPersonComponent, RouterLink, TranslatePipe],
  template: `
    @if (added()?.totalCount) {
      <section class="card">
        <div class="card-head">
          <h2>{{ languageService.mapTranslateParameter('mentorPrograms_NewParticipants', added()!.totalCount) }}</h2>
          <a class="btn" [routerLink]="address()">{{ 'mentorPrograms_AllParticipants' | translate }}</a>
        </div>
        <div class="rows">
          @for (user of added()!.users; track user.id) {
            <div class="row">
              <program-person [user]="user" />
              <span class="small soft">{{ roleOf(user) }}</span>
            </div>
          }
        </div>
      </section>
    } @else {
      <div class="card empty">
        <mat-icon class="i">person_search</mat-icon>
        <h2>{{ 'noUsersFound' | translate }}</h2>
        <p>{{ 'mentorPrograms_UseDifferentFilters' | translate }}</p>
        <a class="btn primary" [routerLink]="address() + '/search'">{{ 'goBackToEditFilters' | translate }}</a>
      </div>
    }
  `,
  styles: `
    program-person {
      flex: 1;
    }

    .row > :nth-child(2) {
      flex: none;
    }
  `,
})
export class MentoringProgramReviewUsersComponent {
  private readonly place = injectProgramsPlace();
  /**
   * A plain string taken at construction, unlike the signal above: it does not follow the route,
   * so an instance must not outlive its program's page.
   */
  private readonly programId = injectProgramId();

  protected readonly languageService = inject(LanguageService);
  protected readonly added = inject(AddedParticipantsService).added;
  /**
   * For program p1 in the administration this is `/admin/mentoring/programs/p1/users`. The empty
   * card appends `/search` to it.
   */
  protected readonly address = computed(() => `${this.place().board}/${this.programId}/users`);

  /**
   * The member type is the key into `roleKeys`, so a new type needs an entry there before its
   * people can be labelled.
   */
  protected roleOf({ mentoringMemberType }: MentoringProgramUser): string {
    return this.languageService.translateMany(roleKeys[mentoringMemberType]);
  }
}
