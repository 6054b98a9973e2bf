import { Component, computed, inject, signal } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { RouterLink } from '@angular/router';
import { MobileService } from '../../core/device/mobile.service';
import type { Group } from '../../core/groups/group';
import { GroupsService } from '../../core/groups/groups.service';
import { hasWords } from '../../core/helpers/has-words';
import { LabelRelatedEntityType } from '../../core/labels/label';
import { keepChoice } from '../../core/navigation/keep-choice';
import { RightsService } from '../../core/permissions/rights.service';
import { ZnAuthService } from '../../core/sign-in/zn-auth.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { LabelsFilterComponent } from '../../shared/labels/labels-filter.component';
import { PageHeadComponent } from '../../shared/page-layout/page-head.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { SearchComponent } from '../../shared/lists/search.component';
import { LoadFailureComponent } from '../../shared/widgets/load-failure.component';
import { GroupCardsListComponent } from './group-cards-list.component';
import { GroupsListComponent } from './groups-list.component';

/** Every group that the member may see: the own ones first, then those to discover. */
@Component({
  selector: 'groups-board',
  imports: [
    GroupCardsListComponent,
    GroupsListComponent,
    LabelsFilterComponent,
    LoadFailureComponent,
    MatIcon,
    PageHeadComponent,
    RouterLink,
    SearchComponent,
    TranslatePipe,
  ],
  templateUrl: './groups-board.component.html',
  host: { class: 'stack' },
})
export class GroupsBoardComponent {
  private readonly groupsService = inject(GroupsService);
  private readonly eventLogService = inject(EventLogService);
  private readonly znAuthService = inject(ZnAuthService);
  private readonly rights = inject(RightsService);
  private readonly isNarrow = inject(MobileService).isNarrow;

  protected readonly entityTypes = [LabelRelatedEntityType.Groups];
  protected readonly searchText = keepChoice('searchText', signal(''));
  protected readonly labelId = keepChoice('labelId', signal<number | null>(null));
  protected readonly hasFailed = signal(false);

  /** The sections stand as long as there is anything to filter in them. */
  protected readonly hasMyGroups = computed(() => Boolean(this.groupsService.myGroupsCount()));
  protected readonly hasOtherGroups = computed(() => Boolean(this.groupsService.otherGroupsCount()));
  protected readonly isEmpty = computed(() => this.groupsService.groups()?.length === 0);
  protected readonly myGroups = computed(() => this.filteredGroups().filter(({ isGroupMember }) => isGroupMember));
  protected readonly otherGroups = computed(() => this.filteredGroups().filter(({ isGroupMember }) => !isGroupMember));
  protected readonly mayCreate = computed(
    () => !this.isNarrow() && (this.znAuthService.isSchoolAdmin() || this.rights.may('creategroup')),
  );

  private readonly filteredGroups = computed(() =>
    filterGroups(this.groupsService.groups() ?? [], this.searchText(), this.labelId()),
  );

  constructor() {
    this.load();
  }

  protected load(): void {
    this.hasFailed.set(false);
    this.groupsService.getGroups().subscribe({ error: () => this.hasFailed.set(true) });
  }

  protected logCreation(): void {
    this.eventLogService.log('userend', 'group_create');
  }
}

function filterGroups(groups: readonly Group[], text: string, labelId: number | null): Group[] {
  return groups.filter(
    ({ name, labels }) => hasWords(name, text) && (!labelId || (labels ?? []).some(({ id }) => id === labelId)),
  );
}
