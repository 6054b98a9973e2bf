/*
 * Shows a banner with the date and time of the next digest, formatted by ZnDateTimeService and
 * labelled as UTC whatever the reader's own time zone is.
 */
import { Component, inject, input } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { ZnDateTimeService } from '../../core/dates/zn-date-time.service';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';

/** Says when the next digest goes out. */
@Component({
  selector: 'next-digest',
  imports: [MatIcon, TranslatePipe],
  template: `
    <mat-icon class="i">schedule</mat-icon>
    <p>
      {{ 'TheNextDigestIsScheduledToSendOn' | translate }}
      <b class="strong">{{ znDateTimeService.getFormattedDateTimeUtc(date()) }} (UTC)</b>
    </p>
  `,
  host: { class: 'banner ok' },
})
export class NextDigestComponent {
  /**
   * Protected and not private, because the template calls it.
   */
  protected readonly znDateTimeService = inject(ZnDateTimeService);

  /** In UTC. */
  readonly date = input.required<string>();
}
