/*
 * Offers a button that fetches the member report of one group and hands it to the browser as a
 * file. A click announces the download, builds the address from the current route and the group's
 * id, and then either saves the answer or reports the failure.
 */
import { Component, inject, input } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { Router } from '@angular/router';
import { saveFile } from '../../../core/files/file-saver';
import { failureIsTold } from '../../../core/feedback/failure-is-told';
import { NoticesService } from '../../../core/feedback/notices.service';
import { ZnApiService } from '../../../core/gateway/zn-api.service';
import { membershipScope } from '../../../core/groups/group-scope';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';

/** The group's report on its members, as a file. */
@Component({
  selector: 'group-statistic-header',
  imports: [MatIcon, TranslatePipe],
  template: `
    <button type="button" class="btn quiet" (click)="download()">
      {{ 'downloadMemberList' | translate }}<mat-icon class="i">file_download</mat-icon>
    </button>
  `,
})
export class GroupStatisticHeaderComponent {
  private readonly znApiService = inject(ZnApiService);
  private readonly notices = inject(NoticesService);
  private readonly router = inject(Router);

  /**
   * Has no value until the parent binds it, and reading it earlier throws. It is read on a click,
   * by which time the binding is set.
   */
  readonly groupId = input.required<number>();

  protected download(): void {
    // Told before the request starts, so the click has a visible effect even when the report takes
    // long to arrive.
    this.notices.tell('DownloadStartShortly');
    // The scope comes from the URL at the moment of the click, so the same button serves whichever
    // area it is shown in. The subscription is not tied to the component: leaving the page does
    // not cancel a running download.
    this.znApiService
      .downloadFile(`/${membershipScope(this.router.url)}/${this.groupId()}/admin/premium/statistic/`)
      .subscribe({ next: (file) => saveFile(file, 'Group-report.csv'), error: failureIsTold });
  }
}
