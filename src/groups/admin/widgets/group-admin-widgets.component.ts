import { Component, computed, inject } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { injectGroupOfPage } from '../../../core/groups/group-data';
import { EventLogService } from '../../../core/usage-events/event-log.service';
import { NewsComponent } from '../../../news/news.component';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { SwitchComponent } from '../../../shared/small-controls/switch.component';
import { GroupAdminService } from '../group-admin.service';

/** What stands beside the feed of a group: its newest members, and its own news. */
@Component({
  selector: 'group-admin-widgets',
  imports: [NewsComponent, SwitchComponent, TranslatePipe],
  template: `
    <section class="card">
      <zn-switch
        id="showMembersWidget"
        labelPosition="before"
        [isChecked]="isShown()"
        [isDisabled]="!stored.hasValue()"
        (onChanged)="toggle($event)"
      >
        {{ 'showNewMembersWidget' | translate }}
      </zn-switch>
    </section>
    <news-widgets />
  `,
  host: { class: 'stack' },
})
export class GroupAdminWidgetsComponent {
  private readonly groupAdminService = inject(GroupAdminService);
  private readonly eventLogService = inject(EventLogService);
  private readonly group = injectGroupOfPage();

  protected readonly stored = rxResource({
    params: () => this.group()?.groupId,
    stream: ({ params: groupId }) => this.groupAdminService.getIsShowNewMembers(groupId),
  });
  protected readonly isShown = computed(() => this.stored.hasValue() && this.stored.value());

  /** The switch follows the finger and goes back when the change was refused. */
  protected toggle(isShown: boolean): void {
    const { groupId } = this.group()!;
    this.stored.set(isShown);
    this.groupAdminService.updateShowNewMembersWidget(isShown, groupId).subscribe({
      next: () =>
        this.eventLogService.log('userend', 'group_recent_members_widget_toggle', { type: isShown ? 'show' : 'hide' }),
      error: () => this.stored.set(!isShown),
    });
  }
}
