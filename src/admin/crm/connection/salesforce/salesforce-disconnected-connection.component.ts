/*
 * Stores the Salesforce parameters and then sends the administrator to the sign-in page, in that
 * order, so that the sign-in starts with the parameters already saved. The form starts from the
 * stored settings apart from the environment. The outcome of the sign-in is not handled here,
 * since the whole page leaves.
 */
import { Component, inject, signal } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { MatInput } from '@angular/material/input';
import { finalize, switchMap } from 'rxjs';
import { failureIsTold } from '../../../../core/feedback/failure-is-told';
import { emptyRefuses } from '../../../../core/gateway/request-options';
import { FORM_FIELD } from '../../../../shared/form-field/form-field';
import { FieldErrorPipe } from '../../../../shared/form-field/field-error.pipe';
import { SendingDirective } from '../../../../shared/form-field/sending.directive';
import { TranslatePipe } from '../../../../shared/pipes/translate.pipe';
import { protectChanges } from '../../../../shared/unsaved-changes/protect-changes';
import { CrmService } from '../../crm.service';
import type { PlatformCrmSettingsUpdate } from '../../model/crm-settings';
import { CrmAuthorizationService } from '../crm-authorization.service';

/** Stores the parameters of the link, then leads to the CRM's sign-in page. */
@Component({
  selector: 'salesforce-disconnected-connection',
  imports: [FORM_FIELD, FieldErrorPipe, MatInput, ReactiveFormsModule, SendingDirective, TranslatePipe],
  templateUrl: './salesforce-disconnected-connection.component.html',
})
export class SalesforceDisconnectedConnectionComponent {
  private readonly crmService = inject(CrmService);
  private readonly crmAuthorizationService = inject(CrmAuthorizationService);
  /**
   * Read once at creation, to fill the form; later changes of the settings leave the fields alone.
   */
  private readonly stored = this.crmService.platformSettings();

  /**
   * The environment is not among these names, though it is a control of the form and is sent with
   * the others.
   */
  protected readonly names = ['constituentObject', 'version', 'idFieldName', 'customLoginUrl'] as const;
  protected readonly formSalesforceDisconnected = new FormGroup({
    constituentObject: new FormControl(this.stored.constituentObject ?? '', {
      nonNullable: true,
      validators: Validators.required,
    }),
    version: new FormControl(this.stored.version ?? '', { nonNullable: true, validators: Validators.required }),
    idFieldName: new FormControl(this.stored.idFieldName ?? '', { nonNullable: true }),
    customLoginUrl: new FormControl(this.stored.customLoginUrl ?? '', { nonNullable: true }),
    // Whatever was chosen last time: a sandbox is the exception.
    connectionEnvironment: new FormControl<'Live' | 'Sandbox'>('Live', { nonNullable: true }),
  });
  protected readonly isConnecting = signal(false);

  constructor() {
    protectChanges(() => this.formSalesforceDisconnected.dirty);
  }

  /**
   * A failed save never reaches the sign-in: switchMap is skipped, the error is told and the form
   * stays dirty.
   */
  protected onConnect(): void {
    this.isConnecting.set(true);
    this.crmService
      .savePlatformCrmSettings(this.mapPlatformCrmSettings(), emptyRefuses)
      .pipe(
        switchMap(() => {
          // The values are stored by now, so they no longer count as unsaved. This has to happen
          // before the redirect, as the guard from the constructor looks at dirty when the page is
          // left.
          this.formSalesforceDisconnected.markAsPristine();
          return this.crmAuthorizationService.loadingUrlRedirectToApi();
        }),
        finalize(() => this.isConnecting.set(false)),
      )
      .subscribe({ error: failureIsTold });
  }

  /**
   * Renames the controls to the capitalised keys of the update. Optional fields left blank go out
   * as empty strings, not as missing keys.
   */
  private mapPlatformCrmSettings(): PlatformCrmSettingsUpdate {
    const { constituentObject, version, idFieldName, customLoginUrl, connectionEnvironment } =
      this.formSalesforceDisconnected.getRawValue();
    return {
      ConstituentObject: constituentObject,
      Version: version,
      IdFieldName: idFieldName,
      CustomLoginUrl: customLoginUrl,
      ConnectionEnvironment: connectionEnvironment,
    };
  }
}
