/*
 * Shows the groups inside the page's group as a list that grows while the member scrolls. Once the
 * group is known, its id goes to the store and the first page is asked for; scrolling dispatches
 * the same request again for the next page. The component holds no list itself and reads the
 * result from the store's signal.
 */
import { Component, effect, inject, untracked } from '@angular/core';
import { Store } from '@ngrx/store';
import { injectGroupOfPage } from '../../core/groups/group-data';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { ScrollTriggerComponent } from '../../shared/lists/scroll-trigger.component';
import { GroupCardsListComponent } from '../board/group-cards-list.component';
import { subgroupsFeature } from './subgroups-state';
import { SubgroupsActions } from './subgroups.actions';

/** The groups inside a group. */
@Component({
  selector: 'subgroups',
  imports: [GroupCardsListComponent, ScrollTriggerComponent],
  template: `
    <zn-scroll-trigger [pages]="subgroups()" (scrolled)="getMore()">
      @if (subgroups().items.length || subgroups().hasEnded) {
        <group-cards-list testIdValue="click_groups_on_subgroups" [groups]="subgroups().items" />
      }
    </zn-scroll-trigger>
  `,
})
export class SubgroupsPageComponent {
  private readonly store = inject(Store);
  private readonly eventLogService = inject(EventLogService);

  protected readonly subgroups = this.store.selectSignal(subgroupsFeature.selectSubgroups);

  constructor() {
    const group = injectGroupOfPage();
    // Runs again when the group of the page changes, and does nothing as long as there is none.
    effect(() => {
      const groupId = group()?.groupId;
      if (groupId) {
        // Without untracked, signals read while dispatching or logging would become dependencies
        // of the effect, and their changes would open the list again.
        untracked(() => this.open(groupId));
      }
    });
  }

  protected getMore(): void {
    this.store.dispatch(SubgroupsActions.getListOfSubgroups());
  }

  private open(groupId: number): void {
    // Has to come before getMore(): it empties the list, and the request takes its parent group
    // from the state.
    this.store.dispatch(SubgroupsActions.setParentGroupId({ groupId }));
    this.getMore();
    this.eventLogService.log('userend', 'view_subgroups', { group_id: String(groupId) });
  }
}
