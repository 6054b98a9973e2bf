/*
 * Shows what a member offers and seeks, and opens a message dialog for each kind. The cards are
 * computed from the profile and the table of kinds. For someone else's profile, resources load the
 * relationship and the limits of both people, and obstacleTo turns these into a text that disables
 * the button and explains why. After a mentoring message is sent, the relationship is set to
 * pending on the spot. On the viewer's own profile there are no buttons, and nothing is loaded for
 * them.
 */
import { Component, computed, inject, linkedSignal } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { MatIcon } from '@angular/material/icon';
import { orElse } from '../../core/helpers/or-else';
import { LanguageService } from '../../core/translations/language.service';
import { DialogLoader } from '../../shared/dialogs/dialog-loader.service';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { RequestStatus } from '../model/request-status';
import { UserProfileService } from '../user-profile.service';
import { ProfilePage } from '../view/profile-page';
import { type HelpMessageKind, helpMessageKinds } from './help-message';
import type { HelpMessageDialogData } from './willing-to-help-message-dialog.component';

/** What help and mentoring a member offers and seeks, with a button to answer each. */
@Component({
  selector: 'profile-offers',
  imports: [MatIcon, TranslatePipe],
  template: `
    @for (card of cards(); track $index) {
      <section class="card">
        @for (block of card; track block.kind.type) {
          <section class="topic">
            <h2 class="caption">{{ block.kind.captionKey | translate }}</h2>
            <ul class="points">
              @for (item of block.items; track item.mentorshipItemId) {
                <li [id]="block.kind.itemId + $index"><mat-icon class="i">check</mat-icon>{{ item.title }}</li>
              }
            </ul>
            @if (!page.isMine()) {
              @let obstacle = obstacleTo(block.kind);
              <button
                type="button"
                class="btn wide"
                [attr.aria-describedby]="obstacle ? 'obstacle-' + block.kind.type : null"
                [disabled]="obstacle"
                [id]="block.kind.buttonId"
                (click)="openWillingMentoringDialog(block.kind)"
              >
                {{ block.kind.titleKey | translate }}
              </button>
              @if (obstacle) {
                <p class="small soft" [id]="'obstacle-' + block.kind.type">{{ obstacle }}</p>
              }
            }
          </section>
        }
      </section>
    }
  `,
  styleUrl: '../view/topics.scss',
})
export class ProfileOffersComponent {
  private readonly dialogLoader = inject(DialogLoader);
  private readonly languageService = inject(LanguageService);
  private readonly userProfileService = inject(UserProfileService);

  protected readonly page = inject(ProfilePage);
  /**
   * Initialisers run from top to bottom, so page has to be injected above this line.
   */
  private readonly profile = this.page.profile;

  /** Help on one card, mentoring on the other. */
  protected readonly cards = computed(() => {
    // Kinds without items are dropped here.
    const blocks = helpMessageKinds
      .map((kind) => ({ kind, items: this.profile().mentorshipItemsForUser[kind.itemType] ?? [] }))
      .filter(({ items }) => items.length > 0);
    const isMentoring = ({ kind }: (typeof blocks)[number]): boolean => Boolean(kind.mentoringTemplate);
    // A group left without blocks is removed too, so no empty card appears. A member who only
    // offers and seeks help gets one card with two blocks.
    return [blocks.filter((block) => !isMentoring(block)), blocks.filter(isMentoring)].filter(({ length }) => length);
  });

  /**
   * Undefined on the viewer's own profile. A resource whose params are undefined stays idle, so no
   * request is made.
   */
  private readonly others = computed(() => (this.page.isMine() ? undefined : this.profile().id));
  private readonly relationshipAnswer = rxResource({
    params: () => this.others(),
    stream: ({ params: id }) => this.userProfileService.inRelationship(id).pipe(orElse(null)),
  });
  /** A request that was just sent waits for its answer. */
  private readonly relationship = linkedSignal(() =>
    this.relationshipAnswer.hasValue() ? this.relationshipAnswer.value() : null,
  );
  private readonly theirLimits = this.limitsOf(() => this.others());
  /**
   * The viewer's own limits matter only beside another member, so this too stays idle on the own
   * profile.
   */
  private readonly myLimits = this.limitsOf(() => (this.others() ? this.page.viewer()?.id : undefined));

  /** Why mentoring cannot be asked for or offered now; nothing when it can. */
  protected obstacleTo({ mentoringTemplate, isRequest }: HelpMessageKind): string {
    // Help has no limits and needs no relationship, so its button stays enabled.
    if (!mentoringTemplate) {
      return '';
    }
    // Limits that have not arrived yet are undefined and count as no obstacle.
    const [mine, theirs] = [this.myLimits.value(), this.theirLimits.value()];
    const { firstName } = this.profile();
    // Both spellings of the placeholder are replaced wherever they occur. The name is given
    // through a function because replace would read signs such as $& in a plain string as a
    // pattern.
    const say = (key: string): string =>
      this.languageService.translate(key).replace(/#(user_name|FirstName)#/, () => firstName);
    // The first obstacle found is the one shown: the relationship between the two comes first,
    // then the viewer's own limit, then the member's.
    if (this.relationship() === RequestStatus.Pending) {
      return say('mentoring_PendingRequestExists');
    }
    if (this.relationship() === RequestStatus.Current) {
      return say('youHaveAMentorshipRelationshipWithUser');
    }
    // Someone who asks for mentoring would gain a mentor, so the viewer's limit on mentors counts,
    // and below it the member's limit on mentees. For an offer the two are swapped.
    if (isRequest ? mine?.mentors : mine?.mentees) {
      return say(
        isRequest ? 'mentoring_ReachedMentoringRequestsLimit' : 'mentoring_ReachedMentoringRelationshipsLimit',
      );
    }
    return (isRequest ? theirs?.mentees : theirs?.mentors)
      ? say(isRequest ? 'mentoring_NotAvailableToTakeNewMentees' : 'mentoring_NotAvailableToTakeNewMentors')
      : '';
  }

  protected async openWillingMentoringDialog(kind: HelpMessageKind): Promise<void> {
    // The dialog's code is imported when it is opened, which keeps it out of the code that loads
    // with this component.
    const isSent = await this.dialogLoader.open<HelpMessageDialogData, boolean>(
      async () => (await import('./willing-to-help-message-dialog.component')).WillingToHelpMessageDialogComponent,
      {
        data: {
          user: this.profile(),
          kind,
          willingToHelpTypeList: this.profile().mentorshipItemsForUser[kind.itemType] ?? [],
        },
        maxWidth: '100vw',
        panelClass: 'whole-screen',
      },
    );
    // Closing without sending changes nothing, and neither does a help message. The pending state
    // disables both mentoring buttons at once and holds until the linked relationship answer
    // changes.
    if (isSent && kind.mentoringTemplate) {
      this.relationship.set(RequestStatus.Pending);
    }
  }

  /**
   * Has to be called while the component is being constructed, as the field initialisers do,
   * because rxResource needs an injection context. The id comes as a function so that its signals
   * are tracked and a new id loads again.
   */
  private limitsOf(userId: () => number | undefined) {
    return rxResource({
      params: userId,
      stream: ({ params: id }) => this.userProfileService.hasLimitsReached(id).pipe(orElse(null)),
    });
  }
}
