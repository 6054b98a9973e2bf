/*
 * Shows a tag with an icon and a translated word for the sync status it is given. The status is
 * looked up in a fixed table, and the template draws the tag from the entry found.
 */
import { Component, computed, input } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { CrmFieldSyncStatus } from '../model/crm-log';

const signs: Partial<Record<CrmFieldSyncStatus, { kind: string; icon: string; textKey: string }>> = {
  [CrmFieldSyncStatus.Pending]: { kind: 'pending', icon: 'schedule', textKey: 'waiting' },
  [CrmFieldSyncStatus.Success]: { kind: 'approved', icon: 'check', textKey: 'success' },
  [CrmFieldSyncStatus.Failure]: { kind: 'failed', icon: 'warning', textKey: 'failed' },
};

/** Whether a change has reached the CRM. Says nothing of one that is not to go there any more. */
@Component({
  selector: 'sync-status',
  imports: [MatIcon, TranslatePipe],
  template: `
    @if (sign(); as sign) {
      <span class="tag" [class]="sign.kind">
        <mat-icon class="i">{{ sign.icon }}</mat-icon>{{ sign.textKey | translate }}
      </span>
    }
  `,
})
export class SyncStatusComponent {
  readonly status = input.required<CrmFieldSyncStatus>();

  protected readonly sign = computed(() => signs[this.status()]);
}
