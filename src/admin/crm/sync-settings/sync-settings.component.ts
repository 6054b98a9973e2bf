/*
 * Reads the sync settings, lets an administrator choose a mode and test users in a form, and sends
 * the choices back to be saved or tried out. Both actions go through one method that merges the
 * form with the settings as stored at that moment. The answer then becomes the new stored value,
 * and its mode is passed on to the shared CRM service. What the page shows of state and test users
 * follows the stored settings, not the unsaved form.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { rxResource, toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { MatOption } from '@angular/material/core';
import { MatIcon } from '@angular/material/icon';
import { MatSelect } from '@angular/material/select';
import { finalize, type Observable, tap } from 'rxjs';
import { CrmExecutionType } from '../../../core/crm/crm-execution-type';
import { CrmType } from '../../../core/crm/crm-type';
import { ZnCrmService } from '../../../core/crm/zn-crm.service';
import { NoticesService } from '../../../core/feedback/notices.service';
import { ZnLoadingService } from '../../../core/feedback/zn-loading.service';
import { SharedForm } from '../../../core/saving/shared-form';
import { FORM_FIELD } from '../../../shared/form-field/form-field';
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
  private readonly notices = inject(NoticesService);

  protected readonly searchableUsers = inject(SearchableUsersService);
  protected readonly filters: AutoCompleteUserFilters = {
    autocompleteActionType: null,
    groupTaggableUsersType: GroupTaggableUsersType.UsersForFeed,
  };
  /**
   * The text keys do not follow the names of the modes: On is shown with the text for 'hourly'.
   */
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
  /**
   * The form is filled as a side effect of the read. It is reset rather than set, so that it
   * counts as pristine afterwards.
   */
  protected readonly stored = rxResource({
    stream: () => this.crmService.getSyncSettings().pipe(tap((settings) => this.form.reset(choicesOf(settings)))),
  });
  /**
   * Gets the form, a way to read the settings again and the values the form would have for them.
   * With these a control that nobody touched can go out with what is stored by now, not with what
   * was loaded when the page opened.
   */
  private readonly shared = new SharedForm(
    () => this.form,
    () => this.crmService.getSyncSettings(),
    choicesOf,
  );
  protected readonly isSaving = signal(false);
  /**
   * Undefined until the settings have arrived. CrmType.None stands in while the type of CRM is not
   * known, which only costs the hint of a configuration error.
   */
  protected readonly status = computed(() => {
    const crmType = this.znCrmService.platformCrmType()?.crmType ?? CrmType.None;
    const settings = this.stored.value();
    return settings && getProviderStatusOptionView(settings.status, crmType);
  });
  /** By the stored mode: a choice counts once it is saved. */
  protected readonly areTestUsersShown = computed(() => [Test, On].includes(this.stored.value()?.syncMode ?? Off));
  protected readonly hasTestUsers = computed(() => this.testUsers().length > 0);

  /**
   * `hasTestUsers` above reads this field only when it is evaluated, after all fields are set, so
   * the order of the two does not matter. The reset after loading emits as well, which brings in
   * the stored users.
   */
  private readonly testUsers = toSignal(this.form.controls.testUsers.valueChanges, { initialValue: [] });

  constructor() {
    protectChanges(() => this.form.dirty);
  }

  protected onSave(): void {
    this.send((settings) => this.crmService.saveSyncSettings(settings), 'yourChangesHaveBeenSaved');
  }

  /** The members on show are tried out, whoever is stored by now. */
  protected onTestSync(): void {
    // Taken at the click, before the settings are read again. `send` puts the merged list into the
    // settings, and `withTestUsers` then replaces it, ids included, with this one.
    const { testUsers } = this.form.getRawValue();
    this.send((settings) => this.crmService.testSyncSettings(withTestUsers(settings, testUsers)), 'syncedTestUsers');
  }

  private send(request: (settings: CrmSyncSettingsForPost) => Observable<CrmSyncSettings>, messageKey: string): void {
    if (this.form.invalid) {
      return;
    }
    this.loadingService.start();
    // `finalize` clears this on success and on failure, while the loading indicator is stopped in
    // each handler.
    this.isSaving.set(true);
    this.shared
      .save(({ syncMode, testUsers }, stored) => request(withTestUsers({ ...stored, syncMode }, testUsers)))
      .pipe(finalize(() => this.isSaving.set(false)))
      .subscribe({
        next: (settings) => {
          // Setting the value sends no request, so the `tap` that fills the form after a read does
          // not run; the reset below does it instead.
          this.stored.set(settings);
          // A form that is dirty by now was changed while the request was under way, and a reset
          // would throw that choice away.
          if (this.form.pristine) {
            this.form.reset(choicesOf(settings));
          }
          // The log and the tabs of these settings go by the mode in force.
          this.znCrmService.setExecutionType(settings.syncMode);
          this.loadingService.stop();
          this.notices.tell(messageKey);
        },
        // Neither the form nor the stored settings are touched, so the same choice can be sent
        // again.
        error: () => this.loadingService.stop(),
      });
  }
}

/**
 * Both lists come from the same users and so cannot disagree: a user with id 8 gives
 * `testUsersIds` of [8].
 */
const withTestUsers = (
  settings: Omit<CrmSyncSettings, 'testUsers'>,
  testUsers: CrmTestUser[],
): CrmSyncSettingsForPost => ({
  ...settings,
  crmCompanySettings: [...settings.crmCompanySettings],
  testUsers,
  testUsersIds: testUsers.map(({ id }) => id),
});

/** What the form says of them. */
const choicesOf = (settings: CrmSyncSettings | null): { syncMode: CrmExecutionType; testUsers: CrmTestUser[] } => ({
  syncMode: settings?.syncMode ?? Off,
  testUsers: (settings?.testUsers ?? []).map(({ id, firstName, lastName, photoUrl }) => ({
    id,
    value: `${firstName} ${lastName}`,
    imageUrl: photoUrl,
  })),
});
