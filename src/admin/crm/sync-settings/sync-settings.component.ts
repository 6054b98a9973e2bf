import { Component, computed, inject } from '@angular/core';
import { rxResource, toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { MatOption } from '@angular/material/core';
import { MatIcon } from '@angular/material/icon';
import { MatSelect } from '@angular/material/select';
import { type Observable, switchMap, tap } from 'rxjs';
import { CrmExecutionType } from '../../../core/crm/crm-execution-type';
import { CrmType } from '../../../core/crm/crm-type';
import { ZnCrmService } from '../../../core/crm/zn-crm.service';
import { ZnLoadingService } from '../../../core/feedback/zn-loading.service';
import { FORM_FIELD } from '../../../shared/form-field/form-field';
import { settle } from '../../../shared/form-field/settle';
import { valuesOver } from '../../../shared/form-field/values-over';
import { FormattedDatePipe } from '../../../shared/pipes/formatted-date.pipe';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { protectChanges } from '../../../shared/unsaved-changes/protect-changes';
import type { AutoCompleteUserFilters } from '../../../shared/user-picker/auto-complete-user-filters';
import { AutocompleteChipsExtendedComponent } from '../../../shared/user-picker/autocomplete-chips-extended.component';
import { GroupTaggableUsersType } from '../../../shared/user-picker/group-taggable-users-type';
import { SearchableUsersService } from '../../../shared/user-picker/searchable-users.service';
import { AwaitedComponent } from '../../../shared/widgets/awaited.component';
import { LoadFailureComponent } from '../../../shared/widgets/load-failure.component';
import { CrmService } from '../crm.service';
import { DescriptionNoteComponent } from '../issues/description-note.component';
import type { CrmSyncSettings, CrmSyncSettingsForPost, CrmTestUser } from '../model/crm-settings';
import { getProviderStatusOptionView } from '../provider-status';

const { Off, Test, On, Batch } = CrmExecutionType;

/** How the link to the CRM fares, when changes go there, and a trial with a few members. */
@Component({
  selector: 'sync-settings',
  imports: [
    AutocompleteChipsExtendedComponent,
    AwaitedComponent,
    DescriptionNoteComponent,
    FORM_FIELD,
    FormattedDatePipe,
    LoadFailureComponent,
    MatIcon,
    MatOption,
    MatSelect,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  templateUrl: './sync-settings.component.html',
  host: { class: 'stack narrow' },
})
export class SyncSettingsComponent {
  private readonly crmService = inject(CrmService);
  private readonly znCrmService = inject(ZnCrmService);
  private readonly loadingService = inject(ZnLoadingService);

  protected readonly searchableUsers = inject(SearchableUsersService);
  protected readonly filters: AutoCompleteUserFilters = {
    autocompleteActionType: null,
    groupTaggableUsersType: GroupTaggableUsersType.UsersForFeed,
  };
  protected readonly modes = [
    { mode: Off, textKey: 'Off' },
    { mode: Test, textKey: 'Test' },
    { mode: On, textKey: 'hourly' },
    { mode: Batch, textKey: 'Batch' },
  ];
  protected readonly form = new FormGroup({
    syncMode: new FormControl(Off, { nonNullable: true }),
    testUsers: new FormControl<CrmTestUser[]>([], { nonNullable: true }),
  });
  protected readonly stored = rxResource({
    stream: () => this.crmService.getSyncSettings().pipe(tap((settings) => this.fill(settings))),
  });
  protected readonly status = computed(() => {
    const crmType = this.znCrmService.platformCrmType()?.crmType ?? CrmType.None;
    const settings = this.stored.value();
    return settings && getProviderStatusOptionView(settings.status, crmType);
  });
  /** By the stored mode: a choice counts once it is saved. */
  protected readonly areTestUsersShown = computed(() => [Test, On].includes(this.stored.value()?.syncMode ?? Off));
  protected readonly hasTestUsers = computed(() => this.testUsers().length > 0);

  private readonly testUsers = toSignal(this.form.controls.testUsers.valueChanges, { initialValue: [] });

  constructor() {
    protectChanges(() => this.form.dirty);
  }

  protected onSave(): void {
    this.send((settings) => this.crmService.saveSyncSettings(settings), 'yourChangesHaveBeenSaved');
  }

  protected onTestSync(): void {
    // The members on show are tried out, whoever is stored by now.
    this.form.controls.testUsers.markAsDirty();
    this.send((settings) => this.crmService.testSyncSettings(settings), 'syncedTestUsers');
  }

  /** Others change the same settings: only what was changed here is put into those that are stored by now. */
  private send(
    request: (settings: CrmSyncSettingsForPost) => Observable<CrmSyncSettings | null>,
    messageKey: string,
  ): void {
    let sent = {};
    this.loadingService.start();
    this.crmService
      .getSyncSettings()
      .pipe(
        switchMap((stored) => {
          sent = this.form.getRawValue();
          return request(this.mapCrmSyncSettingsForPost(stored ?? this.stored.value()!));
        }),
      )
      .subscribe({
        next: (settings) => {
          if (settings) {
            this.stored.set(settings);
            settle(this.form, sent);
            if (this.form.pristine) {
              this.fill(settings);
            }
            // The log and the tabs of these settings go by the mode in force.
            this.znCrmService.setExecutionType(settings.syncMode);
          }
          this.loadingService.stop(messageKey);
        },
        error: () => this.loadingService.stop(),
      });
  }

  private mapCrmSyncSettingsForPost(stored: CrmSyncSettings): CrmSyncSettingsForPost {
    const choices = choicesOf(stored);
    const { syncMode, testUsers } = { ...choices, ...valuesOver(choices, this.form) };
    return { ...stored, syncMode, testUsers, testUsersIds: testUsers.map(({ id }) => id) };
  }

  private fill(settings: CrmSyncSettings | null): void {
    this.form.reset(choicesOf(settings));
  }
}

/** What the form says of them. */
const choicesOf = (settings: CrmSyncSettings | null): { syncMode: CrmExecutionType; testUsers: CrmTestUser[] } => ({
  syncMode: settings?.syncMode ?? Off,
  testUsers: (settings?.testUsers ?? []).map(({ id, firstName, lastName, photoUrl }) => ({
    id,
    value: `${firstName} ${lastName}`,
    imageUrl: photoUrl,
  })),
});
