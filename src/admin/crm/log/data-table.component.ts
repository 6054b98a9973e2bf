/*
 * Lays out log entries as a table with member and status first, followed by the columns that the
 * parent passes. It keeps no state of its own: entries, columns and paging state come in, and a
 * scroll near the end goes out as an event. Header row and first column are sticky, and their
 * z-index values (3 for the corner, 2 for the header, 1 for the column) keep the corner cell above
 * both when they slide past each other.
 */
import { Component, input, output } from '@angular/core';
import type { PagesState } from '../../../shared/lists/paging';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { ScrollTriggerComponent } from '../../../shared/lists/scroll-trigger.component';
import type { CrmColumn } from '../list-controls/crm-column';
import { CrmMemberComponent } from '../list-controls/crm-member.component';
import type { CrmSyncLogEntry } from '../model/crm-log';
import { SyncStatusComponent } from './sync-status.component';

/** The log on a wide screen: it scrolls both ways in its own frame, where names and titles stay in sight. */
@Component({
  selector: 'data-table',
  imports: [CrmMemberComponent, ScrollTriggerComponent, SyncStatusComponent, TranslatePipe],
  template: `
    <zn-scroll-trigger [pages]="pages()" [scroll]="true" [scrollWindow]="false" (scrolled)="loadingTable.emit()">
      <table class="table plain">
        <thead>
          <tr>
            <th>{{ 'userName' | translate }}</th>
            <th>{{ 'status' | translate }}</th>
            @for (column of columns(); track column.titleKey) {
              <th>{{ column.titleKey | translate }}</th>
            }
          </tr>
        </thead>
        <tbody>
          @for (entry of entries(); track entry) {
            <tr>
              <td><crm-member [update]="entry" /></td>
              <td><sync-status [status]="entry.status" /></td>
              @for (column of columns(); track column.titleKey) {
                @let text = column.text(entry);
                <td>
                  @if (text) {
                    <span class="cut2" dir="auto" [title]="column.hint?.(entry) ?? text">{{ text }}</span>
                  } @else {
                    <span class="soft">–</span>
                  }
                </td>
              }
            </tr>
          }
        </tbody>
      </table>
    </zn-scroll-trigger>
  `,
  styles: `
    :host {
      display: block;
    }

    zn-scroll-trigger {
      display: flex;
      flex-direction: column;
      max-block-size: 620px;
    }

    .table {
      inline-size: max-content;
      min-inline-size: 100%;
      border-collapse: separate;
      border-spacing: 0;
    }

    th {
      position: sticky;
      inset-block-start: 0;
      z-index: 2;
    }

    :is(th, td):first-child {
      position: sticky;
      inset-inline-start: 0;
      z-index: 1;
      border-inline-end: 1px solid var(--line);
    }

    td:first-child {
      background: var(--surface);
    }

    th:first-child {
      z-index: 3;
    }

    .cut2 {
      max-inline-size: 230px;
      white-space: pre-line;
    }
  `,
})
export class DataTableComponent {
  /**
   * Rows are tracked by the entry object itself, so a new object gets a new row even if its values
   * are the same.
   */
  readonly entries = input.required<readonly CrmSyncLogEntry[]>();
  /**
   * The titleKey tracks both the header cells and the cells of a row, so it has to be unique among
   * the columns. An empty text is drawn as a dash. Any other text gets a tooltip with the column's
   * hint or, without one, the text itself.
   */
  readonly columns = input.required<readonly CrmColumn<CrmSyncLogEntry>[]>();
  /**
   * Handed straight on to the scroll trigger, which is told to follow this frame and not the
   * window.
   */
  readonly pages = input.required<PagesState>();
  /** The reader comes near the end. */
  readonly loadingTable = output();
}
