/*
 * Edits the mapping list in rows that each hold a signal, and saves it by merging the page's
 * changes into what is stored at that moment. Rows and saved both start from the same loaded
 * objects, so a comparison by reference tells what was edited. After a save, keep() brings the two
 * together again. Sending failed changes once more runs apart from this: it marks settings in sent
 * and leaves saved alone.
 */
import { Component, computed, inject, linkedSignal, signal, type WritableSignal } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { MatDialog } from '@angular/material/dialog';
import { MatIcon } from '@angular/material/icon';
import { map } from 'rxjs';
import { ZnCrmService } from '../../../core/crm/zn-crm.service';
import { NoticesService } from '../../../core/feedback/notices.service';
import { ZnLoadingService } from '../../../core/feedback/zn-loading.service';
import { SavedWhole } from '../../../core/saving/saved-whole';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { BulkActionsComponent } from '../../../shared/tables/bulk-actions.component';
import { ChooseRowComponent } from '../../../shared/tables/choose-row.component';
import { Selection } from '../../../shared/tables/selection';
import { protectChanges } from '../../../shared/unsaved-changes/protect-changes';
import { AwaitedComponent } from '../../../shared/widgets/awaited.component';
import { CrmCommandsService } from '../crm-commands.service';
import { CrmService } from '../crm.service';
import type { PlatformCrmFieldSetting } from '../model/crm-fields';
import { FieldMappingDialogComponent } from './field-mapping-dialog.component';
import { FieldMappingRowComponent } from './field-mapping-row.component';
import { changedMapping, findField, nameOfField, readFieldSetting, writeFieldSetting } from './field-setting';

/** Two new fields may look alike: a row is told by itself, and holds its own setting. */
interface FieldRow {
  /**
   * An edit sets this signal and leaves the row object alone, so a ticked row stays ticked.
   */
  setting: WritableSignal<PlatformCrmFieldSetting>;
}

/** Which fields of members are sent to the CRM. The list is stored as a whole. */
@Component({
  selector: 'field-mapping',
  imports: [
    AwaitedComponent,
    BulkActionsComponent,
    ChooseRowComponent,
    FieldMappingRowComponent,
    MatIcon,
    TranslatePipe,
  ],
  templateUrl: './field-mapping.component.html',
})
export class FieldMappingComponent {
  private readonly crmService = inject(CrmService);
  private readonly crmCommands = inject(CrmCommandsService);
  private readonly loadingService = inject(ZnLoadingService);
  private readonly notices = inject(NoticesService);
  private readonly dialog = inject(MatDialog);

  private readonly mapping = new SavedWhole<readonly PlatformCrmFieldSetting[]>(
    () => this.crmService.getPlatformFieldsSettings().pipe(map((settings) => settings.map(readFieldSetting))),
    (settings) => this.crmService.savePlatformFieldsSettings(settings.map(writeFieldSetting)),
  );
  /**
   * Empty until the list has arrived. Without the check, value() would throw after a failed load.
   */
  private readonly loaded = computed(() => (this.stored.hasValue() ? this.stored.value() : []));
  /** Every change makes a new setting, so these tell whether one is as it was last saved, or sent again. */
  private readonly saved = linkedSignal<readonly PlatformCrmFieldSetting[]>(() => this.loaded());
  private readonly sent = signal<readonly PlatformCrmFieldSetting[]>([]);

  protected readonly isInBatchMode = inject(ZnCrmService).isInBatchMode;
  protected readonly stored = rxResource({ stream: () => this.mapping.load() });
  protected readonly rows = linkedSignal<readonly FieldRow[]>(() =>
    this.loaded().map((setting) => ({ setting: signal(setting) })),
  );
  protected readonly selection = new Selection({ rows: this.rows, idOf: (row: FieldRow) => row });
  /**
   * The lengths catch a deletion, which leaves no edited row behind: 4 saved and 3 shown differ
   * although the 3 are unchanged. An edit that is undone by hand still counts, as it made a new
   * object.
   */
  protected readonly hasChanges = computed(
    () =>
      this.rows().length !== this.saved().length ||
      this.rows().some(({ setting }) => !this.saved().includes(setting())),
  );
  protected readonly isSaving = signal(false);
  protected readonly nameOfField = nameOfField;

  constructor() {
    protectChanges(() => this.hasChanges());
  }

  /**
   * Unlike in hasChanges, a setting that was sent again no longer counts here, though it is still
   * unsaved.
   */
  protected isChanged({ setting }: FieldRow): boolean {
    return !this.saved().includes(setting()) && !this.sent().includes(setting());
  }

  /**
   * The new row is saved at once, and with it whatever else was changed on the page.
   */
  protected addField(): void {
    FieldMappingDialogComponent.open(this.dialog, this.settingsOf(this.rows())).subscribe((field) => {
      if (field) {
        this.rows.update((rows) => [...rows, { setting: signal(field) }]);
        this.selection.clear();
        void this.saveNow();
      }
    });
  }

  /** The CRM stops getting them once the list is saved. */
  protected deleteFields(): void {
    // Has to come before clear(), as the selection decides which rows go.
    this.rows.update((rows) => rows.filter((row) => !this.selection.has(row)));
    this.selection.clear();
  }

  protected async saveNow(): Promise<void> {
    let sent: readonly PlatformCrmFieldSetting[] = [];
    let changed = sent;
    this.isSaving.set(true);
    this.loadingService.start();
    // The rows are read in the callback, so an edit made while the stored list is being fetched
    // still goes along. Both lists are kept for keep(), as rows may change again before the
    // answer.
    const isSaved = await this.mapping.change((stored) => {
      sent = this.settingsOf(this.rows());
      changed = changedMapping(stored, { known: this.saved(), shown: sent });
      return changed;
    });
    this.isSaving.set(false);
    this.loadingService.stop();
    // After a failure rows and saved stay as they are, so the changes still show as unsaved.
    if (isSaved) {
      this.keep(changed, sent);
      this.notices.tell('yourChangesHaveBeenSaved');
    }
  }

  /** Shows what is stored now, what others have added too. Rows that were changed since the list was sent stay. */
  private keep(saved: readonly PlatformCrmFieldSetting[], sent: readonly PlatformCrmFieldSetting[]): void {
    // An untouched row takes over the stored setting, or goes if others removed the field. A row
    // edited since then stays in both cases, and still counts as changed because its setting is
    // not among the saved objects.
    const rows = this.rows().filter(({ setting }) => {
      const stored = findField(saved, setting());
      const isUntouched = sent.includes(setting());
      if (isUntouched && stored) {
        setting.set(stored);
      }
      return stored ?? !isUntouched;
    });
    // Compared with sent, not with the rows: a field deleted while the save ran must not come
    // back.
    const added = saved.filter((field) => !findField(sent, field));
    this.rows.set([...rows, ...added.map((setting) => ({ setting: signal(setting) }))]);
    this.saved.set(saved);
  }

  /** Sends failed changes of these fields once more, as the fields stand on the page; that does not save them. */
  protected sync(rows: readonly FieldRow[]): void {
    // Taken before the request, so an edit made while it runs is not marked as sent.
    const settings = this.settingsOf(rows);
    const filter = { fields: settings.map(writeFieldSetting) };
    const [request$, done] = this.isInBatchMode()
      ? [this.crmService.resetBatchByFilter(filter), 'DataHasBeenSynced']
      : [this.crmService.resyncFailedByFilter(filter), 'DataHasBeenResynced'];
    this.crmCommands.run(request$, { done, refused: 'SyncUnsuccessfulCheckYourSyncSettings' }, () =>
      this.sent.update((sent) => [...sent, ...settings]),
    );
  }

  private settingsOf(rows: readonly FieldRow[]): PlatformCrmFieldSetting[] {
    return rows.map(({ setting }) => setting());
  }
}
