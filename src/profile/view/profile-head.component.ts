/*
 * Prepares what the head of a profile shows, such as name, job title and affiliations, and works
 * out whether the viewer may call or invite the member. The values follow the signals of the page.
 * A change of affiliations is shown at once, laid over the freshly read profile, stored, and only
 * then written into the page. The other actions log an event, and a call or a message goes on from
 * there.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { rxResource, toSignal } from '@angular/core/rxjs-interop';
import { MatIcon } from '@angular/material/icon';
import { Router, RouterLink } from '@angular/router';
import { finalize, map, switchMap } from 'rxjs';
import { injectCanCall } from '../../calls/call-availability';
import { VideoChatEntityType } from '../../calls/model/video-chat-entity-type';
import { CategoryFieldType } from '../../core/category-fields/category-field-type';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { NoticesService } from '../../core/feedback/notices.service';
import { orElse } from '../../core/helpers/or-else';
import { listOver } from '../../core/saving/changes-over';
import { injectReadBeforeSaving } from '../../core/saving/read-before-saving';
import { LanguageService } from '../../core/translations/language.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { IfPageDirective } from '../../shared/directives/if-page.directive';
import { AvatarComponent } from '../../shared/people/avatar.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { injectWriteTo } from '../../shared/private-message/write-to';
import { SelectComponent } from '../../shared/selects/select.component';
import { fieldOfType, nameOf, textsOf } from '../model/profile-fields';
import { PrivacySettingsService } from '../privacy-settings.service';
import type { UserProfile } from '../model/user-profile';
import { UserProfileService } from '../user-profile.service';
import { ProfilePage } from './profile-page';
import { SocialMediaLinksBarComponent } from './social-media-links-bar.component';
import { UserProfileBadgesComponent } from './user-profile-badges.component';

const typeIdsOf = ({ userTypes }: UserProfile): number[] => userTypes.map(({ id }) => id);

/** Who somebody is, what they have earned, and how to reach them. */
@Component({
  selector: 'profile-head',
  imports: [
    AvatarComponent,
    IfPageDirective,
    MatIcon,
    RouterLink,
    SelectComponent,
    SocialMediaLinksBarComponent,
    TranslatePipe,
    UserProfileBadgesComponent,
  ],
  templateUrl: './profile-head.component.html',
  styleUrl: './profile-head.component.scss',
  host: { class: 'card' },
})
export class ProfileHeadComponent {
  private readonly router = inject(Router);
  private readonly writeTo = injectWriteTo();
  private readonly readBeforeSaving = injectReadBeforeSaving();
  private readonly eventLogService = inject(EventLogService);
  private readonly notices = inject(NoticesService);
  private readonly languageService = inject(LanguageService);
  private readonly userProfileService = inject(UserProfileService);
  private readonly privacySettingsService = inject(PrivacySettingsService);

  protected readonly page = inject(ProfilePage);
  protected readonly name = computed(() => nameOf(this.page.profile()));
  /**
   * Only the first text counts; without one the title is undefined.
   */
  protected readonly jobTitle = computed(
    () => textsOf(fieldOfType(this.page.profile(), CategoryFieldType.JobTitleField))[0],
  );
  private readonly allTypes = toSignal(this.userProfileService.getUserTypes().pipe(orElse([])), { initialValue: [] });
  protected readonly userTypesForSelect = computed(() =>
    this.allTypes().map(({ id, eTranslationId }) => ({ id, title: this.languageService.translate(eTranslationId) })),
  );
  /** On their way to the back end. */
  protected readonly chosenTypeIds = signal<readonly number[] | null>(null);
  /**
   * A choice on its way goes before the profile. Only null falls back: an empty choice, which is
   * possible for an administrator, is shown as empty.
   */
  protected readonly userTypeIds = computed(() => this.chosenTypeIds() ?? typeIdsOf(this.page.profile()));

  /** Others, whom the viewer may write to. */
  private readonly reachableId = computed(() => {
    // Undefined stands for a member who cannot be reached; it is handed to injectCanCall in place
    // of an id.
    const { id, canDisplayMessage } = this.page.profile();
    return !this.page.isMine() && (canDisplayMessage || this.page.isViewerAdmin()) ? id : undefined;
  });
  protected readonly canCall = injectCanCall(() => this.reachableId());
  /**
   * With undefined as params the resource sends no request and keeps false, so the setting is
   * asked for only when an ordinary viewer looks at somebody else.
   */
  private readonly invitations = rxResource({
    params: () => (this.page.isMine() || this.page.isViewerAdmin() ? undefined : this.page.profile().id),
    stream: ({ params }) => this.privacySettingsService.isGoogleCalendarInvitationsAllowed(params),
    defaultValue: false,
  });
  /**
   * hasValue comes first because value() of a failed resource throws; a failure therefore means no
   * invitation.
   */
  protected readonly canInvite = computed(
    () =>
      !this.page.isMine() && (this.page.isViewerAdmin() || (this.invitations.hasValue() && this.invitations.value())),
  );

  /** Others choose affiliations too: only what was changed here is put into what is stored by now. */
  protected updateUserUserTypes(chosen: readonly number[] | null): void {
    const { id, isAdmin } = this.page.profile();
    // What the choice was made from. Compared with it, known [1, 2] and chosen [1, 3] say that 2
    // goes and 3 comes.
    const known = typeIdsOf(this.page.profile());
    const chosenIds = chosen ?? [];
    // A member without any is shut out; the field says that one is needed.
    if (!chosenIds.length && !isAdmin) {
      return;
    }
    // Shown until finalize clears it, after success or failure alike. On success the page already
    // has the new types by then; on failure the select returns to the old ones.
    this.chosenTypeIds.set(chosenIds);
    // With known [1, 2], somebody else takes away 1 and stores [2], while here 2 goes and [1] is
    // chosen. Both removals together would leave nothing, so the second map sends [1].
    this.readBeforeSaving(this.userProfileService.getUserProfile(id))
      .pipe(
        map((stored) => listOver(typeIdsOf(stored), known, chosenIds)),
        // Each of two people may have left what the other one took away.
        map((typeIds) => (typeIds.length ? typeIds : chosenIds)),
        switchMap((typeIds) => this.userProfileService.updateUserTypes(typeIds, id).pipe(map(() => typeIds))),
        finalize(() => this.chosenTypeIds.set(null)),
      )
      .subscribe({
        next: (typeIds) => {
          // Only ids were sent, but the profile needs whole types, so they are looked up in the
          // list and come in its order.
          this.page.change(id, { userTypes: this.allTypes().filter((type) => typeIds.includes(type.id)) });
          this.notices.tell('UpdateSuccessful');
        },
        error: failureIsTold,
      });
  }

  protected startCall(): void {
    const { id } = this.page.profile();
    this.eventLogService.log('userend', 'profile_video_chat_start', { target: String(id) });
    // The state tells the messages page where the call came from, without a trace in the address.
    void this.router.navigate(['/messages', id], { state: { videoChatReferrer: VideoChatEntityType.Profile } });
  }

  protected logInvitation(): void {
    this.eventLogService.log('userend', 'calendar_enter_page', {
      target: `Current user write a message to ${this.page.profile().id}`,
    });
  }

  protected onClickMessage(): void {
    const { id } = this.page.profile();
    // Logged before the message is opened, so it counts the click and not a message sent.
    this.eventLogService.log('userend', 'profile_message_user', { target: String(id) });
    this.writeTo({ id, userFullName: this.name() });
  }
}
