import { Component, computed, DestroyRef, inject, output, signal } from '@angular/core';
import { finalize } from 'rxjs';
import { DateHelper } from '../../../core/dates/date-helper';
import { dayjs } from '../../../core/dates/dayjs';
import { failureIsTold } from '../../../core/feedback/failure-is-told';
import { NoticesService } from '../../../core/feedback/notices.service';
import { LanguageService } from '../../../core/translations/language.service';
import type { DateRange } from '../../../shared/date-range/date-range';
import { DateRangePickerComponent } from '../../../shared/date-range/date-range-picker.component';
import { DialogComponent } from '../../../shared/dialogs/dialog.component';
import { ButtonOptionListComponent } from '../../../shared/menus/button-option-list.component';
import type { MenuItem } from '../../../shared/menus/menu-item';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { ListToolsService } from './list-tools.service';

/** Has the list of members mailed: all of them, or those who registered within a period. */
@Component({
  selector: 'registered-users-export',
  imports: [ButtonOptionListComponent, DateRangePickerComponent, DialogComponent, TranslatePipe],
  template: `
    <zn-button-option-list
      buttonMaterialIconName="file_download"
      [buttonTitle]="'download' | translate"
      [menuItems]="options()"
      (menuItemClick)="choose($event)"
    />
    <zn-dialog
      [footerTemplate]="footer"
      [size]="500"
      [title]="'manageUsersTools_ChooseDatesForUserData' | translate"
      [(shouldShow)]="isChoosingDates"
    >
      <zn-date-range-picker [dateRange]="dateRange" [showAllTime]="false" />
    </zn-dialog>
    <ng-template #footer>
      <button type="button" class="btn quiet" (click)="isChoosingDates.set(false)">
        {{ 'cancelCapitals' | translate }}
      </button>
      <button type="button" class="btn primary" (click)="send(dateRange)">{{ 'download' | translate }}</button>
    </ng-template>
  `,
})
export class RegisteredUsersExportComponent {
  private readonly listToolsService = inject(ListToolsService);
  private readonly languageService = inject(LanguageService);
  private readonly notices = inject(NoticesService);
  private readonly destroyRef = inject(DestroyRef);

  /** The file comes by e-mail. */
  readonly mailed = output();

  private readonly isAskingForFile = signal(false);
  protected readonly options = computed<readonly MenuItem[]>(() => [
    {
      key: 'all',
      title: this.languageService.translate('all'),
      materialIconName: 'list',
      isDisabled: this.isAskingForFile(),
    },
    {
      key: 'specificDate',
      title: this.languageService.translate('manageUsersTools_BySpecificDate'),
      materialIconName: 'event',
      isDisabled: this.isAskingForFile(),
    },
  ]);
  /** The picker writes into it; it begins with the last six months. */
  protected readonly dateRange: DateRange = {
    startDate: DateHelper.toUtcDate(dayjs().subtract(6, 'month').toDate()),
    endDate: DateHelper.toUtcDate(new Date()),
  };
  protected readonly isChoosingDates = signal(false);

  protected choose(key: string): void {
    if (key === 'all') {
      this.send();
    } else {
      this.isChoosingDates.set(true);
    }
  }

  protected send(range?: DateRange): void {
    this.isChoosingDates.set(false);
    this.notices.tell('DownloadStartShortly');
    this.isAskingForFile.set(true);
    this.listToolsService
      .getActiveUsersListFileByEmail(range)
      .pipe(finalize(() => this.isAskingForFile.set(false)))
      .subscribe({
        next: () => {
          if (!this.destroyRef.destroyed) {
            this.mailed.emit();
          }
        },
        error: failureIsTold,
      });
  }
}
