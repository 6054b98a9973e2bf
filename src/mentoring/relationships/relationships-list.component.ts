/*
 * Narrows the member's relationships down to the status in the route's data and shows them as
 * cards under headings. A table says for a status which headings there are and which entries
 * belong under each. The component applies it to the shared list of the service, so a change there
 * regroups the cards by itself. If no group has entries, a notice says so, but only after a list
 * has arrived.
 */
import { Component, computed, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { RequestStatus } from '../../profile/model/request-status';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { MentoringRoleEnum } from '../model/mentoring-role';
import { MentoringCardComponent } from './mentoring-card.component';
import type { MentoringRelationship } from './mentoring-relationship';
import { NoRelationshipsComponent } from './no-relationships.component';
import { RequestDirection } from './request-direction';
import { UserMentoringService } from './user-mentoring.service';

/**
 * A heading and the test that picks its entries. An entry that passes no test of its status is not
 * shown.
 */
interface Group {
  /** Joined by a dash. */
  headingKeys: readonly string[];
  holds: (relationship: MentoringRelationship) => boolean;
}

const withRole =
  (role: MentoringRoleEnum): Group['holds'] =>
  ({ mentoringRole }) =>
    mentoringRole === role;
const asked =
  (direction: RequestDirection): Group['holds'] =>
  ({ requestDirection }) =>
    requestDirection === direction;

/**
 * Partial, because a status may have no groups: Pending has none, and the component then falls
 * back to an empty array. The order within an array is the order on the page.
 */
const groups: Partial<Record<RequestStatus, readonly Group[]>> = {
  [RequestStatus.Current]: [
    { headingKeys: ['currentMentors'], holds: withRole(MentoringRoleEnum.Mentor) },
    { headingKeys: ['currentMentees'], holds: withRole(MentoringRoleEnum.Mentee) },
  ],
  [RequestStatus.Declined]: [
    { headingKeys: ['declined', 'received'], holds: asked(RequestDirection.Received) },
    { headingKeys: ['declined', 'sent'], holds: asked(RequestDirection.Sent) },
  ],
  [RequestStatus.Canceled]: [{ headingKeys: ['canceledRequests'], holds: () => true }],
  [RequestStatus.Past]: [
    { headingKeys: ['mentoring_PastMentors'], holds: withRole(MentoringRoleEnum.Mentor) },
    { headingKeys: ['mentoring_PastMentees'], holds: withRole(MentoringRoleEnum.Mentee) },
  ],
};

/** The relationships of the status in the route's data, in groups. */
@Component({
  selector: 'relationships-list',
  imports: [MentoringCardComponent, NoRelationshipsComponent, TranslatePipe],
  template: `
    @for (group of groups(); track group.headingKeys) {
      <section class="stack">
        @if (hasHeadings()) {
          <h2>
            @for (key of group.headingKeys; track key) {
              {{ $first ? '' : '- ' }}{{ key | translate }}
            }
          </h2>
        }
        @for (relationship of group.relationships; track relationship.mentoringRelationshipId) {
          <mentoring-card
            [currentRequest]="relationship"
            [displayMentoringSocials]="status === RequestStatus.Current"
            [index]="order().indexOf(relationship)"
          />
        }
      </section>
    } @empty {
      @if (mentoring.mentoringRequests()) {
        <no-relationships />
      }
    }
  `,
  host: { class: 'stack' },
})
export class RelationshipsListComponent {
  protected readonly mentoring = inject(UserMentoringService);
  protected readonly RequestStatus = RequestStatus;
  /**
   * Read once when the component is created. A later change of the route's data would not reach
   * this instance.
   */
  protected readonly status = inject(ActivatedRoute).snapshot.data['status'] as RequestStatus;

  protected readonly groups = computed(() => {
    // Before the first answer the list is null and counts as empty here. The template tells the
    // two cases apart by asking the service again.
    const list = (this.mentoring.mentoringRequests() ?? []).filter(
      ({ requestStatus }) => requestStatus === this.status,
    );
    // Groups without entries are dropped, so no heading stands alone: with two current mentors and
    // no mentee, only the mentors' group remains.
    return (groups[this.status] ?? [])
      .map(({ headingKeys, holds }) => ({ headingKeys, relationships: list.filter(holds) }))
      .filter(({ relationships }) => relationships.length);
  });
  /**
   * Runs through all groups, so that a card's index goes on from one group to the next: after two
   * cards in the first group, the second group begins with index 2. The template's indexOf
   * compares by identity, which works because both hold the same objects.
   */
  protected readonly order = computed(() => this.groups().flatMap(({ relationships }) => relationships));
  /** The tab names the canceled requests already. */
  protected readonly hasHeadings = computed(
    () => this.status !== RequestStatus.Canceled || this.mentoring.statuses().length < 2,
  );
}
