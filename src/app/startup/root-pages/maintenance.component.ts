/*
 * Shows a fixed notice over the background picture of ErrorPictureService and sets up the Zendesk
 * widget on creation. StartupService returns this page before it calls initLanguages, so the text
 * stands here in plain English and must not come to depend on translations loaded by the start.
 */
import { Component, inject } from '@angular/core';
import { ZendeskService } from '../../../core/help-desk/zendesk.service';
import { ErrorPictureService } from '../../../public-pages/errors/error-picture.service';

/** Shown while the platform is under maintenance, or cannot be reached. */
@Component({
  selector: 'app',
  template: `
    <main [style.background-image]="'url(' + errorPicture.backgroundImgUrl + ')'">
      <div class="card empty">
        <h1 class="title">The platform is currently undergoing maintenance.</h1>
        <p>Please try again shortly.</p>
      </div>
    </main>
  `,
  styles: `
    main {
      display: grid;
      place-items: start center;
      min-block-size: 100dvh;
      padding: 12vh var(--gutter) var(--gutter);
      background: bottom center / 100% auto no-repeat;
    }
  `,
})
export class MaintenanceComponent {
  protected readonly errorPicture = inject(ErrorPictureService);

  constructor() {
    inject(ZendeskService).setupWidget(false);
  }
}
