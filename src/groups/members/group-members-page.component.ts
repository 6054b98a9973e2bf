import { Component, computed, effect, inject, linkedSignal, signal, untracked } from '@angular/core';
import { rxResource, toSignal } from '@angular/core/rxjs-interop';
import { MatIcon } from '@angular/material/icon';
import { ActivatedRoute } from '@angular/router';
import { Store } from '@ngrx/store';
import { injectGroupOfPage } from '../../core/groups/group-data';
import { GroupHeaderService } from '../../core/groups/group-header.service';
import { UsersService } from '../../core/member/users.service';
import { keepChoice } from '../../core/navigation/keep-choice';
import { HorizontalSettingsService } from '../../core/settings/horizontal-settings.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { TwoColLayoutComponent } from '../../shared/page-layout/two-col-layout.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { ScrollTriggerComponent } from '../../shared/lists/scroll-trigger.component';
import { SearchComponent } from '../../shared/lists/search.component';
import { DirectorySortType, type GroupDirectoryFilter } from './group-directory-filter';
import { GroupDirectoryFilterComponent } from './group-directory-filter.component';
import type { GroupDirectoryMember } from './group-directory-member';
import { selectGroupDirectories } from './group-directory-state';
import { GroupMembersActions } from './group-members.actions';
import { GroupMembersService } from './group-members.service';
import { GroupUserCardComponent } from './group-user-card.component';

/** Who is in a group, in the volunteer portal or in an initiative. */
@Component({
  selector: 'members',
  imports: [
    GroupDirectoryFilterComponent,
    GroupUserCardComponent,
    MatIcon,
    ScrollTriggerComponent,
    SearchComponent,
    TranslatePipe,
    TwoColLayoutComponent,
  ],
  templateUrl: './group-members-page.component.html',
})
export class GroupMembersPageComponent {
  private readonly store = inject(Store);
  private readonly groupMembersService = inject(GroupMembersService);
  private readonly eventLogService = inject(EventLogService);
  private readonly groupHeader = inject(GroupHeaderService).groupHeader;
  private readonly currentUser = inject(UsersService).currentUser;
  private readonly horizontalSettings = inject(HorizontalSettingsService).horizontalSettings;
  private readonly group = injectGroupOfPage();
  private readonly directories = this.store.selectSignal(selectGroupDirectories);
  private readonly parameters = toSignal(inject(ActivatedRoute).queryParamMap);

  protected readonly groupId = computed(() => this.group()?.groupId ?? 0);
  protected readonly recentlyOnlineEnabled = computed(() => Boolean(this.horizontalSettings()?.enableRecentlyOnline));
  protected readonly sortTypes = computed(() => [
    { type: DirectorySortType.Alphabetically, label: 'alphabetically' },
    { type: DirectorySortType.Recently, label: 'recentlyJoined' },
    ...(this.recentlyOnlineEnabled() ? [{ type: DirectorySortType.RecentlyOnline, label: 'recentlyOnline' }] : []),
  ]);
  /** Links to those who are online bring their order along. */
  private readonly firstSortType = computed(() => {
    const order = Number(this.parameters()?.get('order'));
    return this.recentlyOnlineEnabled() && order in DirectorySortType ? order : DirectorySortType.Alphabetically;
  });
  /** What is searched for belongs to one visit of one group. */
  protected readonly directoryFilter = keepChoice(
    'directoryFilter',
    linkedSignal<{ sortType: DirectorySortType }, GroupDirectoryFilter>({
      source: () => ({ groupId: this.groupId(), sortType: this.firstSortType() }),
      computation: ({ sortType }) => ({ sortType }),
    }),
  );
  protected readonly isFilterShown = signal(false);

  protected readonly members = computed(() => this.directories()[this.groupId()]?.members);
  protected readonly choices = rxResource({
    params: () => this.groupId() || undefined,
    stream: ({ params: groupId }) => this.groupMembersService.getFilterChoices(groupId),
  });
  protected readonly userTypes = computed(() => (this.choices.hasValue() ? this.choices.value().userTypes : []));
  private readonly isAdmin = computed(() => {
    const { id, isGroupAdmin } = this.groupHeader();
    return Boolean(this.currentUser()?.isSchoolAdmin || (isGroupAdmin && id === this.groupId()));
  });

  constructor() {
    effect(() => {
      const search = { groupId: this.groupId(), directoryFilter: this.directoryFilter() };
      if (search.groupId) {
        untracked(() => this.store.dispatch(GroupMembersActions.searchMembers(search)));
      }
    });
  }

  protected search(freeText: string): void {
    this.change({ freeText });
    this.eventLogService.log('userend', 'directory_search', { keywords: freeText, group_id: String(this.groupId()) });
  }

  protected change(changes: Partial<GroupDirectoryFilter>): void {
    this.directoryFilter.update((filter) => ({ ...filter, ...changes }));
  }

  protected getMore(): void {
    this.store.dispatch(GroupMembersActions.getMoreMembers({ groupId: this.groupId() }));
  }

  protected canRemove({ isGroupAdmin }: GroupDirectoryMember): boolean {
    return this.isAdmin() && !isGroupAdmin;
  }

  protected remove(userId: number): void {
    this.store.dispatch(GroupMembersActions.removeMemberFromGroup({ groupId: this.groupId(), userId }));
  }
}
