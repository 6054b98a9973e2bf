import { computed, inject, linkedSignal, Service, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { UsersService } from '../../core/member/users.service';
import { namePage } from '../../core/navigation/page-name';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { nameOf } from '../model/profile-fields';
import type { UserProfile } from '../model/user-profile';

/** The profile on show and who looks at it. Every profile page has its own, and its parts share it. */
@Service({ autoProvided: false })
export class ProfilePage {
  private readonly routeData = toSignal(inject(ActivatedRoute).data, { requireSync: true });
  private readonly eventLogService = inject(EventLogService);
  readonly viewer = inject(UsersService).currentUser;

  private readonly shown = linkedSignal(() => this.routeData()['userProfile'] as UserProfile);
  readonly profile = this.shown.asReadonly();
  /**
   * Somebody who has not registered: their jobs, answers and website are not shown, since nobody has asked them. They are
   * counted apart, so their numbers are those of members too.
   */
  readonly isPrepopulated = computed(() => Boolean(this.routeData()['isPrepopulated']));
  readonly isMine = computed(() => !this.isPrepopulated() && this.viewer()?.id === this.profile().id);
  readonly isFromDirectory = inject(Router).currentNavigation()?.extras.state?.['navigatedFrom'] === 'directory';
  /** Whether members hear that they were deleted: as the administrator last chose. */
  readonly isDeletionTold = signal(true);
  /** Stays as the administrator left it, from one member to the next. */
  readonly isAdminSectionOpen = signal(false);
  readonly isViewerAdmin = computed(() => Boolean(this.viewer()?.isSchoolAdmin));

  constructor() {
    namePage(() => nameOf(this.profile()));
  }

  /** After the back end has stored it. Somebody else may be on show by then. */
  change(id: number, changes: Partial<UserProfile>): void {
    this.shown.update((profile) => (profile.id === id ? { ...profile, ...changes } : profile));
  }

  logEdit(): void {
    const channel = this.isMine() ? 'userend' : 'adminend';
    this.eventLogService.log(channel, 'profile_edit', { target: String(this.profile().id) });
  }
}
