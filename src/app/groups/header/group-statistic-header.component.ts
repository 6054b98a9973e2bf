import { Component, inject, Injector, input } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { Router } from '@angular/router';
import { saveFile } from '../../../core/files/file-saver';
import { failureIsTold } from '../../../core/feedback/failure-is-told';
import { openSnackBar } from '../../../core/feedback/open-snack-bar';
import { ZnApiService } from '../../../core/gateway/zn-api.service';
import { membershipScope } from '../../../core/groups/group-scope';
import { LanguageService } from '../../../core/translations/language.service';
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
  private readonly languageService = inject(LanguageService);
  private readonly injector = inject(Injector);
  private readonly router = inject(Router);

  readonly groupId = input.required<number>();

  protected download(): void {
    void openSnackBar(this.injector, this.languageService.translate('DownloadStartShortly'));
    this.znApiService
      .downloadFile(`/${membershipScope(this.router.url)}/${this.groupId()}/admin/premium/statistic/`)
      .subscribe({ next: (file) => saveFile(file, 'Group-report.csv'), error: failureIsTold });
  }
}
