import { Component, inject } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { catchError, filter, forkJoin, ignoreElements, map } from 'rxjs';
import { NoticesService } from '../../core/feedback/notices.service';
import { SavedWhole } from '../../core/saving/saved-whole';
import { SubscriptionService } from '../../core/settings/subscription.service';
import { PageHeadComponent } from '../../shared/page-layout/page-head.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { AwaitedComponent } from '../../shared/widgets/awaited.component';
import type { AutomaticEmailsSettings } from '../model/automatic-email-settings';
import type { SendToType } from '../model/send-to-type';
import { AutomaticEmailCardComponent } from './automatic-email-card.component';
import { type AutomaticEmail, automaticEmails } from './automatic-email';
import { AutomaticEmailsService } from './automatic-emails.service';

/** Switches the e-mails that the platform sends by itself. Each change is saved at once. */
@Component({
  selector: 'automatic-emails',
  imports: [AutomaticEmailCardComponent, AwaitedComponent, PageHeadComponent, TranslatePipe],
  template: `
    <zn-page-head [heading]="'automaticEmails_Title' | translate" [line]="'automaticEmails_Description' | translate" />
    @if (emails.hasValue()) {
      @for (email of emails.value(); track email.type) {
        <automatic-email-card
          [email]="email"
          [isSaving]="settings.isSaving()"
          [sendToType]="settings.value()![email.setting] ?? null"
          (sendToTypeChanged)="save(email, $event)"
        />
      }
    } @else {
      <zn-awaited class="card" [of]="emails" />
    }
  `,
  host: { class: 'stack narrow' },
})
export class AutomaticEmailsComponent {
  private readonly automaticEmailsService = inject(AutomaticEmailsService);
  private readonly subscriptionService = inject(SubscriptionService);
  private readonly notices = inject(NoticesService);

  protected readonly settings = new SavedWhole<AutomaticEmailsSettings>((options) =>
    this.automaticEmailsService.getAutomaticEmailsSettings(options),
  );
  /** Those that the platform has. */
  protected readonly emails = rxResource({
    stream: () =>
      forkJoin({
        settings: this.settings.load().pipe(filter(Boolean)),
        features: this.subscriptionService.getFeatureSettings(),
      }).pipe(map(({ features }) => automaticEmails.filter(({ feature }) => features[feature]))),
  });

  protected async save({ setting, settingKey }: AutomaticEmail, sendToType: SendToType | null): Promise<void> {
    const isSaved = await this.settings.change(
      (settings) => ({ ...settings, [setting]: sendToType }),
      () =>
        this.automaticEmailsService.updateAutomaticEmailsSettings(settingKey, sendToType).pipe(
          // It may be stored all the same, with only the answer lost.
          catchError(() => this.settings.load().pipe(ignoreElements())),
        ),
    );
    if (isSaved) {
      this.notices.tell('UpdateSuccessful');
    }
  }
}
