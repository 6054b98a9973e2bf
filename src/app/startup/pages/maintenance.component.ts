import { Component, inject } from '@angular/core';
import { ErrorsService } from '../../../core/platform-services/errors.service';
import { ZendeskService } from '../../../core/platform-services/zendesk.service';

/** Shown while the platform is under maintenance, or cannot be reached. */
@Component({
  selector: 'app',
  template: `
    <main class="empty" [style.background-image]="'url(' + errorsService.backgroundImgUrl + ')'">
      <h1>The platform is currently undergoing maintenance.</h1>
      <p>Please try again shortly.</p>
    </main>
  `,
  styles: `
    main {
      min-block-size: 100dvh;
      background: bottom center / 100% auto no-repeat;
    }
  `,
})
export class MaintenanceComponent {
  protected readonly errorsService = inject(ErrorsService);

  constructor() {
    inject(ZendeskService).setupWidget(false);
  }
}
