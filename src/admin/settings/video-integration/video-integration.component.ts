/*
 * Loads the stored account into a form of three text fields and sends the whole set back on
 * saving. `outcome` follows a save from "saving" to "verified" or "rejected". An answer counts as
 * verified only if `isStored` finds all three ids in it; a failed request is treated like a
 * refusal. The form can be typed in while a save is under way, so `save` and `keep` take care not
 * to overwrite newer text.
 */
import { Component, inject, signal } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import type { ErrorStateMatcher } from '@angular/material/core';
import { MatIcon } from '@angular/material/icon';
import { MatInput } from '@angular/material/input';
import { tap } from 'rxjs';
import { AppConstants } from '../../../core/environment/app-constants';
import { NoticesService } from '../../../core/feedback/notices.service';
import { settle } from '../../../core/saving/settle';
import { EventLogService } from '../../../core/usage-events/event-log.service';
import { FORM_FIELD } from '../../../shared/form-field/form-field';
import { FoldCardComponent } from '../../../shared/page-layout/fold-card.component';
import { SafeHtmlPipe } from '../../../shared/pipes/safe-html.pipe';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { protectChanges } from '../../../shared/unsaved-changes/protect-changes';
import { AwaitedComponent } from '../../../shared/widgets/awaited.component';
import { textErrorKey } from '../text-error-key';
import { isStored, type VideoIntegration } from './video-integration';
import { VideoIntegrationService } from './video-integration.service';

/**
 * A function, because each field needs a control of its own. With `nonNullable`, a reset without a
 * value gives an empty string instead of null.
 */
const text = () =>
  new FormControl('', { nonNullable: true, validators: [Validators.required, Validators.maxLength(4000)] });

/** The platform's account with the provider of video meetings. Every save is tried out. */
@Component({
  selector: 'video-integration',
  imports: [
    AwaitedComponent,
    FORM_FIELD,
    FoldCardComponent,
    MatIcon,
    MatInput,
    ReactiveFormsModule,
    SafeHtmlPipe,
    TranslatePipe,
  ],
  templateUrl: './video-integration.component.html',
})
export class VideoIntegrationComponent {
  private readonly videoIntegrationService = inject(VideoIntegrationService);
  private readonly eventLogService = inject(EventLogService);
  private readonly notices = inject(NoticesService);

  protected readonly textErrorKey = textErrorKey;
  protected readonly form = new FormGroup({ account: text(), client: text(), secret: text() });
  /**
   * The form is filled as a side effect of loading. `reset` also marks it pristine and untouched,
   * so loading does not count as a change.
   */
  protected readonly integration = rxResource({
    stream: () =>
      this.videoIntegrationService.getVideoIntegration().pipe(tap((integration) => this.form.reset(integration))),
  });
  protected readonly outcome = signal<'verified' | 'rejected' | 'saving' | null>(null);
  /**
   * A leftover mask is flagged at once, even in an untouched field. An empty field is flagged only
   * after it was touched.
   */
  protected readonly secretState: ErrorStateMatcher = {
    isErrorState: (control) =>
      Boolean(control?.value && this.isSecretMissing()) || Boolean(control?.touched && control.invalid),
  };

  constructor() {
    protectChanges(() => this.form.dirty);
  }

  /** The back end keeps no secret that it could try out with another account: each change needs it again. */
  protected isSecretMissing(): boolean {
    // `startsWith` covers the full mask, a mask with its last characters deleted, and the empty
    // string, since every string starts with an empty one.
    return this.form.dirty && AppConstants.emptyPassword.startsWith(this.form.controls.secret.value);
  }

  protected save(): void {
    // Kept as it was when sent, because the fields may hold other text by the time the answer
    // arrives.
    const sent = this.form.getRawValue();
    this.outcome.set('saving');
    // The ids come from the loaded value and the texts from the form. The `!` requires that
    // loading has succeeded before anything is saved.
    this.videoIntegrationService.setVideoIntegration({ ...this.integration.value()!, ...sent }).subscribe({
      next: (stored) => {
        if (isStored(stored)) {
          // Must run before `keep`, which looks at whether the form is pristine.
          settle(this.form, sent);
          // The answer carries only the mask, so the secret just sent is put back in its place.
          this.keep({ ...stored, secret: sent.secret });
        } else {
          this.outcome.set('rejected');
        }
      },
      error: () => this.outcome.set('rejected'),
    });
  }

  private keep(integration: VideoIntegration): void {
    this.integration.set(integration);
    // A form that is still dirty holds text written during the save, which a reset would wipe out.
    if (this.form.pristine) {
      this.form.reset(integration);
    }
    this.outcome.set('verified');
    this.notices.tell('updateSuccessful');
    this.eventLogService.log('adminend', 'zoom_api_key', { keywords: integration.account });
  }
}
