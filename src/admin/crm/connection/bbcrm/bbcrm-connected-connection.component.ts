/*
 * Shows the stored BBCRM credentials as plain facts and lets the parameters beside them be edited
 * and saved. The facts read the service's settings signal, so they follow it, while the form is
 * built once from the value the signal holds at creation. Saving passes the form through
 * SharedForm, which hands the values to updateOf and on to the CRM service.
 */
import { Component, inject, signal } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { finalize } from 'rxjs';
import { failureIsTold } from '../../../../core/feedback/failure-is-told';
import { NoticesService } from '../../../../core/feedback/notices.service';
import { ZnLoadingService } from '../../../../core/feedback/zn-loading.service';
import { emptyRefuses } from '../../../../core/gateway/request-options';
import { SharedForm } from '../../../../core/saving/shared-form';
import { TranslatePipe } from '../../../../shared/pipes/translate.pipe';
import { protectChanges } from '../../../../shared/unsaved-changes/protect-changes';
import { CrmService } from '../../crm.service';
import { bbcrmCredentials } from './bbcrm-credentials';
import { BbcrmParamsComponent, bbcrmParams, updateOf } from './bbcrm-params.component';

/** With which user the platform is connected, and the parameters, which can be changed while it is. */
@Component({
  selector: 'bbcrm-connected-connection',
  imports: [BbcrmParamsComponent, MatIcon, TranslatePipe],
  template: `
    <h3>{{ 'crmParameters' | translate }}</h3>
    <dl class="facts across">
      @for (field of credentials; track field.name) {
        <div>
          <dt>{{ field.labelKey | translate }}</dt>
          <dd dir="auto">{{ field.name === 'password' ? '********' : platformSettings()[field.name] || '-' }}</dd>
        </div>
      }
    </dl>
    <hr />
    <bbcrm-params [params]="params" />
    <div>
      <button class="btn" type="button" [disabled]="params.invalid || isSaving()" (click)="saveParamsSettings()">
        <mat-icon class="i">save</mat-icon>{{ 'save' | translate }}
      </button>
    </div>
  `,
  styles: `
    /* The address. */
    .facts > :first-child {
      grid-column: 1 / -1;
    }
  `,
  host: { class: 'stack' },
})
export class BbcrmConnectedConnectionComponent {
  private readonly crmService = inject(CrmService);
  private readonly loadingService = inject(ZnLoadingService);
  private readonly notices = inject(NoticesService);

  protected readonly platformSettings = this.crmService.platformSettings;
  /**
   * Drives the list of facts. The template prints eight asterisks for the password whatever is
   * stored, and a dash for any other field that is empty.
   */
  protected readonly credentials = bbcrmCredentials;
  /**
   * Reads the signal a single time: a later change of the settings does not reach this form by
   * itself. It must stand below platformSettings, because field initialisers run in order.
   */
  protected readonly params = bbcrmParams(this.platformSettings());
  /**
   * Gets the form through a function, together with the way to read the settings afresh and the
   * builder that turns such settings into a form of the same shape.
   */
  private readonly shared = new SharedForm(
    () => this.params,
    () => this.crmService.getPlatformCrmSettings(),
    bbcrmParams,
  );
  protected readonly isSaving = signal(false);

  constructor() {
    protectChanges(() => this.params.dirty);
  }

  protected saveParamsSettings(): void {
    this.isSaving.set(true);
    this.loadingService.start();
    this.shared
      .save((params) => this.crmService.savePlatformCrmSettings(updateOf(params), emptyRefuses))
      .pipe(
        finalize(() => {
          // Runs on success and on failure alike, so the button is freed and the loading sign ends
          // either way.
          this.isSaving.set(false);
          this.loadingService.stop();
        }),
      )
      .subscribe({ next: () => this.notices.tell('yourChangesHaveBeenSaved'), error: failureIsTold });
  }
}
