/*
 * Collects the credentials and parameters for BBCRM in one form, stores them and then reads the
 * settings back to learn what came of it. The save alone does not tell the outcome: the status in
 * the settings read afterwards decides the notice and whether the refusal is shown. The form
 * starts from the stored settings, except for the password, and stays as typed after a refusal.
 */
import { Component, inject, signal } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { MatIcon } from '@angular/material/icon';
import { MatInput } from '@angular/material/input';
import { finalize, switchMap } from 'rxjs';
import { failureIsTold } from '../../../../core/feedback/failure-is-told';
import { NoticesService } from '../../../../core/feedback/notices.service';
import { ZnLoadingService } from '../../../../core/feedback/zn-loading.service';
import { emptyRefuses } from '../../../../core/gateway/request-options';
import { FORM_FIELD } from '../../../../shared/form-field/form-field';
import { FieldErrorPipe } from '../../../../shared/form-field/field-error.pipe';
import { SendingDirective } from '../../../../shared/form-field/sending.directive';
import { TranslatePipe } from '../../../../shared/pipes/translate.pipe';
import { protectChanges } from '../../../../shared/unsaved-changes/protect-changes';
import { CrmService } from '../../crm.service';
import type { CrmProviderStatusName, PlatformCrmSettingsUpdate } from '../../model/crm-settings';
import { bbcrmCredentials } from './bbcrm-credentials';
import { BbcrmParamsComponent, bbcrmParams, updateOf } from './bbcrm-params.component';

/**
 * The default also stands in for an undefined stored value, so a field never stored starts empty
 * and therefore invalid.
 */
const needed = (value = '') => new FormControl(value, { nonNullable: true, validators: Validators.required });

/**
 * Statuses missing here fall back to 'CrmConnectionFailed' in onConnect, as 'Unauthorized' does.
 */
const outcomeKeys: Partial<Record<CrmProviderStatusName, string>> = {
  Connected: 'CrmSuccessfullyConnected',
  ConfigurationError: 'CrmConnectedConfigurationError',
};

/** Connects with a user of the CRM. The back end tries the connection at once. */
@Component({
  selector: 'bbcrm-disconnected-connection',
  imports: [
    BbcrmParamsComponent,
    FORM_FIELD,
    FieldErrorPipe,
    MatIcon,
    MatInput,
    ReactiveFormsModule,
    SendingDirective,
    TranslatePipe,
  ],
  templateUrl: './bbcrm-disconnected-connection.component.html',
})
export class BbcrmDisconnectedConnectionComponent {
  private readonly crmService = inject(CrmService);
  private readonly loadingService = inject(ZnLoadingService);
  private readonly notices = inject(NoticesService);
  /**
   * A snapshot taken at creation. Settings read later, as after a refused attempt, do not
   * overwrite what was typed.
   */
  private readonly stored = this.crmService.platformSettings();

  protected readonly credentials = bbcrmCredentials;
  protected readonly bbcConnectedForm = new FormGroup({
    url: needed(this.stored.url),
    userName: needed(this.stored.userName),
    // It never comes back from the back end: each connection needs it again.
    password: needed(),
    domain: needed(this.stored.domain),
    dataBase: needed(this.stored.dataBase),
    params: bbcrmParams(this.stored),
  });
  protected readonly isConnecting = signal(false);
  protected readonly isRefused = signal(false);

  constructor() {
    protectChanges(() => this.bbcConnectedForm.dirty);
  }

  /**
   * Saves first and reads second; switchMap starts the read only once the save has answered, so a
   * failed save goes straight to failureIsTold.
   */
  protected onConnect(): void {
    this.isConnecting.set(true);
    // Clears the refusal of the attempt before, so that it does not stand beside a running one.
    this.isRefused.set(false);
    this.loadingService.start();
    this.crmService
      .savePlatformCrmSettings(this.mapBbcConnectedForm(), emptyRefuses)
      .pipe(
        switchMap(() => this.crmService.getPlatformCrmSettings()),
        finalize(() => {
          this.isConnecting.set(false);
          this.loadingService.stop();
        }),
      )
      .subscribe({
        next: (settings) => {
          // Only 'Unauthorized' counts as a refusal. With 'ConfigurationError' this stays false
          // and the notice is 'CrmConnectedConfigurationError'; without a status there is no
          // notice at all.
          this.isRefused.set(settings?.status === 'Unauthorized');
          if (settings?.status) {
            this.notices.tell(outcomeKeys[settings.status] ?? 'CrmConnectionFailed');
          }
        },
        error: failureIsTold,
      });
  }

  private mapBbcConnectedForm(): PlatformCrmSettingsUpdate {
    // The nested params group comes out as an object of its own, and updateOf lays its fields flat
    // beside the credentials.
    const { url, userName, password, domain, dataBase, params } = this.bbcConnectedForm.getRawValue();
    return {
      Url: url,
      UserName: userName,
      Password: password,
      Domain: domain,
      DataBase: dataBase,
      ...updateOf(params),
    };
  }
}
