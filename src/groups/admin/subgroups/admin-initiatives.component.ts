/*
 * Shows the initiatives of the portal and lets an administrator open, create or delete them. The
 * group of the page supplies the id that drives both the loading of the list and the record of the
 * visit. A deletion is confirmed first, then sent, and on success the row is taken out of the
 * loaded list without another request.
 */
import { Component, computed, effect, inject, untracked } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { MatIcon } from '@angular/material/icon';
import { RouterLink } from '@angular/router';
import { failureIsTold } from '../../../core/feedback/failure-is-told';
import { injectGroupOfPage } from '../../../core/groups/group-data';
import { GroupHeaderService } from '../../../core/groups/group-header.service';
import { GroupsService } from '../../../core/groups/groups.service';
import { LanguageService } from '../../../core/translations/language.service';
import { EventLogService } from '../../../core/usage-events/event-log.service';
import { injectAsk } from '../../../shared/dialogs/ready-made/ask';
import { PageHeadComponent } from '../../../shared/page-layout/page-head.component';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { AwaitedComponent } from '../../../shared/widgets/awaited.component';
import type { SubgroupItem } from '../../subgroups/subgroups.service';
import { InitiativeService } from '../../volunteers/initiative.service';
import { SubgroupRowsComponent } from './subgroup-rows.component';
import { injectSubgroupsLog } from './subgroups-log';

/** The initiatives of the volunteer portal, for those who look after them. */
@Component({
  selector: 'admin-initiatives',
  imports: [AwaitedComponent, MatIcon, PageHeadComponent, RouterLink, SubgroupRowsComponent, TranslatePipe],
  template: `
    <zn-page-head [heading]="'allInitiatives' | translate">
      <a class="btn primary" routerLink="create">
        <mat-icon class="i">add</mat-icon>{{ 'createInitiativeCapital' | translate }}
      </a>
    </zn-page-head>
    @if (!initiatives.hasValue()) {
      <zn-awaited class="card" [of]="initiatives" />
    } @else if (initiatives.value().length) {
      <subgroup-rows
        place="/volunteer/initiatives"
        removeKey="delete"
        [groups]="initiatives.value()"
        (edited)="log('edit_group', $event.id)"
        (removed)="delete($event)"
      />
    } @else {
      <div class="card empty">
        <mat-icon class="i">volunteer_activism</mat-icon>
        <h2>{{ 'noInitiativesWereFound' | translate }}</h2>
      </div>
    }
  `,
  host: { class: 'stack narrow' },
})
export class AdminInitiativesComponent {
  private readonly initiativeService = inject(InitiativeService);
  private readonly groupsService = inject(GroupsService);
  private readonly groupHeaderService = inject(GroupHeaderService);
  private readonly eventLogService = inject(EventLogService);
  private readonly languageService = inject(LanguageService);
  private readonly ask = injectAsk();
  private readonly group = injectGroupOfPage();
  /**
   * Compares by id, so a new group object with the same id neither loads the list again nor counts
   * as another visit.
   */
  private readonly groupId = computed(() => this.group()?.groupId);

  protected readonly log = injectSubgroupsLog();
  /**
   * Without a group id the params are undefined, and the resource stays idle instead of sending a
   * request.
   */
  protected readonly initiatives = rxResource({
    params: this.groupId,
    stream: ({ params: groupId }) => this.initiativeService.getInitiatives(groupId),
  });

  constructor() {
    effect(() => {
      if (this.groupId()) {
        // The log function reads the group signal itself. Untracked keeps that signal from
        // becoming a dependency of the effect, which would otherwise record a view at each change
        // of the group.
        untracked(() => this.log('view'));
      }
    });
  }

  protected async delete({ id, name }: SubgroupItem): Promise<void> {
    // The names go in through functions because replace() gives a meaning to dollar signs in a
    // plain string: a name containing $& would put the placeholder back into the text.
    const isSure = await this.ask({
      id: 'adminSubgroupsPageSubgroupDeleteConfirmationDialog',
      dialogContent: this.languageService
        .translate('okToDeleteInitiative')
        .replace('#SubgroupName', () => name)
        .replace('#ParentGroupName', () => this.groupHeaderService.groupHeader().name ?? ''),
      dialogCaptionKey: 'ThisActionCannotBeUndone',
      approveButtonTextKey: 'delete',
      isWarning: true,
    });
    if (isSure) {
      // Recorded before the request, so this event stands for a confirmed deletion, even one that
      // fails. The initiative_delete event below follows only on success.
      this.log('delete_group', id);
      this.groupsService.deleteGroup(id).subscribe({
        next: () => {
          // Deleting 5 from 3, 5 and 8 leaves 3 and 8. Once the last one goes, the length is 0 and
          // the template turns to the empty card.
          this.initiatives.update((initiatives) => initiatives?.filter((initiative) => initiative.id !== id));
          this.eventLogService.log('userend', 'initiative_delete', { target: String(id) });
        },
        error: failureIsTold,
      });
    }
  }
}
