/*
 * Draws a search box, a group of status buttons and two action buttons, and leaves the work to the
 * parent. Search text and status are two-way models, the counts come in, and the two actions go
 * out as events. ZnCrmService only decides how the second action button is labelled.
 */
import { Component, inject, input, model, output } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { ZnCrmService } from '../../../core/crm/zn-crm.service';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { SearchComponent } from '../../../shared/lists/search.component';
import { CrmSyncFilter } from '../model/crm-log';

/** Stands over what was sent to the CRM: finds a member's changes, chooses a result, and acts on what failed. */
@Component({
  selector: 'issues-logs-actions',
  imports: [MatIcon, SearchComponent, TranslatePipe],
  template: `
    <zn-search
      fieldId="search_input_users"
      placeholderKey="findAUser"
      [freeText]="searchText()"
      (changeSearch)="searchText.set($event)"
    />
    <div class="toggle" role="group" [attr.aria-label]="'status' | translate">
      @for (choice of choices; track choice.status) {
        @let isChosen = choice.status === status();
        <button type="button" [attr.aria-pressed]="isChosen" [class.on]="isChosen" (click)="status.set(choice.status)">
          @if (choice.icon) {
            <mat-icon class="i small">{{ choice.icon }}</mat-icon>
          }
          {{ choice.textKey | translate }}
          @let count = counts()[choice.status];
          @if (count !== undefined) {
            <span>({{ count }})</span>
          }
        </button>
      }
    </div>
    <button type="button" class="btn push" (click)="downloadFile.emit()">
      <mat-icon class="i">mail</mat-icon>{{ 'sendMeTheList' | translate }}
    </button>
    <button type="button" class="btn primary" (click)="sync.emit()">
      <mat-icon class="i">sync</mat-icon>{{ (isInBatchMode() ? 'sendToBatch' : 'reSyncLog') | translate }}
    </button>
  `,
  styles: `
    zn-search {
      flex: 0 1 320px;
    }

    @media (max-width: 600px) {
      zn-search,
      .toggle {
        flex: 1 1 100%;
      }

      .btn {
        flex: 1;
        padding-inline: var(--s-2);
      }
    }
  `,
  host: { class: 'toolbar' },
})
export class IssuesLogsActionsComponent {
  /**
   * Bound both ways: a search is reported to the parent, and a text that the parent sets, such as
   * an empty one to show everything, goes back into the box.
   */
  readonly searchText = model('');
  readonly status = model(CrmSyncFilter.All);
  /** How many changes succeeded and failed, once that is known. */
  readonly counts = input<Partial<Record<CrmSyncFilter, number>>>({});
  readonly downloadFile = output();
  /**
   * One event for both modes. Only the label follows the batch flag, so the parent has to pick the
   * matching request by the same flag.
   */
  readonly sync = output();

  protected readonly isInBatchMode = inject(ZnCrmService).isInBatchMode;
  /**
   * The status is also the key into counts: a 5 stored for Success shows as (5). A count of 0 is
   * shown too, because the template tests for undefined, and a status without an entry gets no
   * number. An empty icon leaves the mat-icon out.
   */
  protected readonly choices = [
    { status: CrmSyncFilter.All, textKey: 'all', icon: '' },
    { status: CrmSyncFilter.Success, textKey: 'success', icon: 'check' },
    { status: CrmSyncFilter.Failed, textKey: 'failed', icon: 'warning' },
  ];
}
