import { Component, DestroyRef, inject, input, output, signal } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { RouterLink } from '@angular/router';
import { finalize } from 'rxjs';
import { failureIsTold } from '../../../core/feedback/failure-is-told';
import { NoticesService } from '../../../core/feedback/notices.service';
import { ApiServerType } from '../../../core/gateway/api-server-type';
import type { HorizontalSettings } from '../../../core/settings/horizontal-settings';
import { HorizontalSettingsService } from '../../../core/settings/horizontal-settings.service';
import { EventLogService } from '../../../core/usage-events/event-log.service';
import { injectAskReplaceOrAdd } from '../../../shared/dialogs/ready-made/ask-replace-or-add';
import { IfPageDirective } from '../../../shared/directives/if-page.directive';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { SwitchComponent } from '../../../shared/small-controls/switch.component';
import { PeopleImport } from '../data-management/people-import';
import { PeopleImportComponent } from '../data-management/people-import.component';
import { tableFiles } from '../data-management/table-files';
import { CountedListComponent } from './counted-list.component';
import { type ListToolsCounts, ListToolsService } from './list-tools.service';

/** What the platform knows before members register: people who are expected, and companies. */
@Component({
  selector: 'prepopulated-lists',
  imports: [
    CountedListComponent,
    IfPageDirective,
    MatIcon,
    PeopleImportComponent,
    RouterLink,
    SwitchComponent,
    TranslatePipe,
  ],
  templateUrl: './prepopulated-lists.component.html',
  host: { class: 'stack' },
})
export class PrepopulatedListsComponent {
  private readonly listToolsService = inject(ListToolsService);
  private readonly horizontalSettingsService = inject(HorizontalSettingsService);
  private readonly eventLogService = inject(EventLogService);
  private readonly notices = inject(NoticesService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly askReplaceOrAdd = injectAskReplaceOrAdd();

  readonly counts = input.required<ListToolsCounts | null>();
  /** The list of expected people is another one now. */
  readonly changed = output();
  /** The file comes by e-mail. */
  readonly mailed = output();

  protected readonly tableFiles = tableFiles;
  protected readonly isAskingForList = signal(false);
  protected readonly import = new PeopleImport(() => this.listToolsService.cancelUpload());
  protected readonly settings = this.horizontalSettingsService.chosenSettings;

  protected downloadTemplate(): void {
    this.notices.tell('DownloadStartShortly');
    this.listToolsService.download('/PrepopulatedUsers/Template/', 'prepopulated.csv', ApiServerType.baseUrl);
  }

  protected downloadList(): void {
    this.notices.tell('DownloadStartShortly');
    this.isAskingForList.set(true);
    this.listToolsService
      .getPrepopulatedUsers()
      .pipe(finalize(() => this.isAskingForList.set(false)))
      .subscribe({
        next: () => {
          if (!this.destroyRef.destroyed) {
            this.mailed.emit();
          }
        },
        error: failureIsTold,
      });
  }

  protected async upload(file: File): Promise<void> {
    const target = await this.askReplaceOrAdd(file.name, 'AddOrReplacePrepopulatedList', {
      dialogContentKey: 'replacingExpectedMembers',
    });
    if (!target) {
      return;
    }
    this.eventLogService.log('adminend', 'prepop_list_upload', { status: 'upload', target });
    const upload$ = this.listToolsService.uploadPrepopulatedUsers(file, target === 'replace');
    const end = await this.import.run(file, upload$);
    // A failure was told by the gateway.
    if (end !== 'failed') {
      this.notices.tell(end === 'done' ? 'listIsUploaded' : 'uploadSuccessfullyCancelled');
    }
    // The upload goes on when the page is left.
    if (!this.destroyRef.destroyed) {
      this.changed.emit();
    }
  }

  /** What else the directory tells of these people is chosen anew each time. */
  protected showInDirectory(isPrepopulatedAppearInDirectory: boolean): void {
    this.save({
      isPrepopulatedAppearInDirectory,
      displayLostAlumni: false,
      displayPrepopulatedUserLocation: false,
    });
  }

  protected save(changes: Partial<HorizontalSettings>): void {
    void this.horizontalSettingsService.updateHorizontalSettings(changes);
  }
}
