import { Component, computed, DestroyRef, effect, inject, linkedSignal, signal, untracked } from '@angular/core';
import { MatDialog } from '@angular/material/dialog';
import { MatIcon } from '@angular/material/icon';
import { MatMenuModule } from '@angular/material/menu';
import { Router, RouterLink, RouterLinkActive } from '@angular/router';
import { Store } from '@ngrx/store';
import {
  catchError,
  defaultIfEmpty,
  EMPTY,
  finalize,
  firstValueFrom,
  type Observable,
  switchMap,
  throwError,
} from 'rxjs';
import { selectGroupVideoChatRoomId } from '../../../core/app-state/app-state';
import { AppActions } from '../../../core/app-state/app.actions';
import { MobileService } from '../../../core/device/mobile.service';
import { failureIsTold } from '../../../core/feedback/failure-is-told';
import type { ApiErrorBody } from '../../../core/gateway/api-response';
import { GroupMemberStatus, GroupType, type UserWithCompany } from '../../../core/groups/group';
import { addressOfGroup, injectGroupData, injectGroupOfPage } from '../../../core/groups/group-data';
import { type GroupHeader, mayEnterGroup } from '../../../core/groups/group-header';
import { GroupHeaderService } from '../../../core/groups/group-header.service';
import { GroupsService } from '../../../core/groups/groups.service';
import { orElse } from '../../../core/helpers/or-else';
import { UsersService } from '../../../core/member/users.service';
import { injectPageCheck } from '../../../core/navigation/area-pages';
import { injectPageAddress, pathOf } from '../../../core/navigation/page-address';
import { namePage } from '../../../core/navigation/page-name';
import { injectReadBeforeSaving } from '../../../core/saving/read-before-saving';
import { EventLogService } from '../../../core/usage-events/event-log.service';
import { injectAsk } from '../../../shared/dialogs/ready-made/ask';
import { LabelsListComponent } from '../../../shared/labels/labels-list.component';
import { TabBarDirective } from '../../../shared/page-layout/tab-bar.directive';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { GroupStatisticHeaderComponent } from './group-statistic-header.component';
import { type GroupShortcut, shortcutsOf, tabsBeside } from './group-places';

/** Heads every page of a group, of the volunteer portal and of an initiative. Here members join and leave. */
@Component({
  selector: 'group-header',
  imports: [
    GroupStatisticHeaderComponent,
    LabelsListComponent,
    MatIcon,
    MatMenuModule,
    RouterLink,
    RouterLinkActive,
    TabBarDirective,
    TranslatePipe,
  ],
  templateUrl: './group-header.component.html',
  styleUrl: './group-header.component.scss',
})
export class GroupHeaderComponent {
  private readonly groupHeaderService = inject(GroupHeaderService);
  private readonly groupsService = inject(GroupsService);
  private readonly eventLogService = inject(EventLogService);
  private readonly dialog = inject(MatDialog);
  private readonly router = inject(Router);
  private readonly store = inject(Store);
  private readonly currentUser = inject(UsersService).currentUser;
  private readonly ask = injectAsk();
  private readonly readBeforeSaving = injectReadBeforeSaving();
  private readonly hasPage = injectPageCheck();
  private readonly pageAddress = injectPageAddress();
  private readonly group = injectGroupOfPage();
  private readonly nextGroup = injectGroupData();
  private readonly openCall = this.store.selectSignal(selectGroupVideoChatRoomId);

  protected readonly isMobileModeOn = inject(MobileService).isMobileModeOn;
  protected readonly Status = GroupMemberStatus;
  protected readonly isChanging = signal(false);
  /** That of the next group arrives before its page does. */
  protected readonly header = linkedSignal<[number | undefined, Partial<GroupHeader>], GroupHeader | undefined>({
    source: () => [this.group()?.groupId, this.groupHeaderService.groupHeader()],
    computation: ([id, header], previous) =>
      header.id === id ? (header as GroupHeader) : previous?.value?.id === id ? previous?.value : undefined,
  });
  protected readonly address = computed(() => {
    const group = this.group();
    return group ? addressOfGroup(group) : '';
  });
  protected readonly isVolunteer = computed(() => Boolean(this.group()?.isVolunteer));
  protected readonly page = computed(() => pathOf(this.pageAddress()).slice(this.address().length).split('/')[1]);
  private readonly isSchoolAdmin = computed(() => Boolean(this.currentUser()?.isSchoolAdmin));
  private readonly mayEnter = computed(() => this.isSchoolAdmin() || mayEnterGroup(this.header() ?? {}));

  protected readonly tabs = computed(() => {
    const header = this.header();
    // The menu beside the volunteer portal has its other pages.
    return header && this.mayEnter() && (!this.isVolunteer() || this.page() === 'messaging')
      ? tabsBeside(this.page(), header, this.isSchoolAdmin()).filter(({ path }) => this.leadsToPage(path))
      : [];
  });
  protected readonly shortcuts = computed(() => {
    const [header, group] = [this.header(), this.group()];
    return header && group && this.mayEnter()
      ? shortcutsOf(header, this.isSchoolAdmin(), group).filter(({ path }) => this.leadsToPage(path))
      : [];
  });
  /** On the pages beside the tabs, which need a way back to them. The volunteers' administration brings its own. */
  protected readonly pageTitle = computed(() =>
    [...(this.isVolunteer() ? [] : ['admin']), 'analytics', 'messaging'].includes(this.page() ?? '')
      ? this.shortcuts().find(({ path }) => path === this.page())?.translationKey
      : undefined,
  );
  protected readonly wayBack = computed(() => {
    const address = this.address();
    if (this.page() !== 'messaging') {
      return `${address}/members`;
    }
    // On a phone the other pages of the messages lie behind the one that writes them.
    const isBehind = this.isMobileModeOn() && /\/messaging\/(mailing-lists|history)/.test(this.pageAddress());
    return isBehind ? `${address}/messaging/message-users` : address;
  });
  protected readonly leaveKey = computed(() =>
    this.group()?.isInitiative ? 'exitInitiative' : this.isVolunteer() ? 'exitPortal' : 'exitGroup',
  );

  constructor() {
    namePage(() => this.header()?.name);
    effect(() => {
      const groupId = this.group()?.groupId;
      if (groupId) {
        untracked(() => this.groupHeaderService.getGroupHeaderData(groupId).subscribe({ error: failureIsTold }));
      }
    });
    // An administrator may have taken the member out.
    effect(() => {
      const header = this.header();
      if (header && !this.mayEnter()) {
        untracked(() => this.leaveCall(header.id));
      }
    });
    inject(DestroyRef).onDestroy(() => this.groupHeaderService.notifyUpdateHeader());
  }

  /** The way to the statistics counts in the menu alone. */
  protected log({ eventName, path }: GroupShortcut, isIcon = false): void {
    if (eventName && !(isIcon && path === 'analytics')) {
      this.eventLogService.log('userend', eventName, { group_id: String(this.header()?.id) });
    }
  }

  /**
   * Joins, asks to join, leaves or takes the request back: the back end does whichever is next. So it is asked only while
   * the member still stands where the page has `shown`, and otherwise the page shows where that is by now.
   */
  protected changeUserStatusInGroup(shown = this.header()!): void {
    if (this.isChanging()) {
      return;
    }
    const { id } = shown;
    const type = this.isVolunteer() ? GroupType.Volunteers : GroupType.Regular;
    const change$ = this.groupHeaderService.changeGroupState(id, type);
    this.isChanging.set(true);
    this.readBeforeSaving(this.readHeader(id))
      .pipe(
        switchMap((header) => {
          if (statusIn(header) === statusIn(shown)) {
            return change$;
          }
          if (type !== GroupType.Volunteers) {
            // The menu lists the member's groups.
            this.groupsService.notifyGroupStatus(id, statusIn(header));
          }
          if (this.isOnShow(id) && !this.mayEnter()) {
            void this.router.navigateByUrl(`${this.address()}/about`);
          }
          return EMPTY;
        }),
        finalize(() => this.isChanging.set(false)),
      )
      .subscribe({
        next: (membership) => {
          this.eventLogService.log('userend', membership ? 'group_join' : 'group_exit', { target: String(id) });
          if (!membership) {
            this.leaveCall(id);
            if (this.isOnShow(id)) {
              void this.router.navigateByUrl(this.placeAfterLeaving());
            }
          } else if (membership.groupMemberStatus === GroupMemberStatus.Approved && this.isOnShow(id)) {
            // Members may do more than visitors.
            this.groupHeaderService.getGroupHeaderData(id, true).subscribe({ error: failureIsTold });
          }
        },
        error: failureIsTold,
      });
  }

  /** A group is never left without an administrator. */
  protected async leave(): Promise<void> {
    const header = this.header()!;
    const { id, isGroupAdmin } = header;
    const admins$ = this.groupHeaderService.getGroupAdmins(id).pipe(orElse([]));
    const isSomebodyElse = (admin: UserWithCompany) => admin.id !== this.currentUser()?.id;
    if (isGroupAdmin && !(await firstValueFrom(admins$)).some(isSomebodyElse)) {
      await this.tellAboutOnlyAdmin();
    } else if (
      await this.ask({
        dialogTitleKey: 'LeaveTheGroup',
        dialogContentKey: 'LeaveGroupDialogBody',
        approveButtonTextKey: 'Confirm',
      })
    ) {
      this.changeUserStatusInGroup(header);
    }
  }

  /** Nothing for a group that has been deleted. */
  private readHeader(groupId: number): Observable<GroupHeader | null> {
    return this.groupHeaderService.getGroupHeaderData(groupId, true).pipe(
      catchError((failure: ApiErrorBody) => (failure.httpStatusCode === 404 ? EMPTY : throwError(() => failure))),
      defaultIfEmpty(null),
    );
  }

  /** Answers take their time, and nobody is led away from where they have gone since, or are going. */
  private isOnShow(groupId: number): boolean {
    return [this.group(), this.nextGroup()].every((group) => group?.groupId === groupId);
  }

  /** The group's call goes on without whoever is out of the group. */
  private leaveCall(groupId: number): void {
    const roomId = this.openCall();
    if (roomId?.startsWith(`${groupId}-`)) {
      this.store.dispatch(AppActions.groupVideoChatLeave({ roomId }));
    }
  }

  private async tellAboutOnlyAdmin(): Promise<void> {
    const { InfoDialogComponent } = await import('../../../shared/dialogs/ready-made/info-dialog.component');
    this.dialog.open(InfoDialogComponent, {
      data: { dialogTitleKey: 'OnlyOneAdmin', dialogContentKey: 'AssignNewAdmin' },
    });
  }

  private placeAfterLeaving(): string {
    const place = this.group()?.isInitiative ? '/volunteer/initiatives' : '/groups';
    return this.hasPage(place) && (!this.isVolunteer() || this.group()?.isInitiative) ? place : '/feed';
  }

  private leadsToPage(path: string): boolean {
    return this.hasPage(`${this.address()}/${path}`);
  }
}

const statusIn = ({ groupMemberStatus }: GroupHeader): GroupMemberStatus | null => groupMemberStatus ?? null;
