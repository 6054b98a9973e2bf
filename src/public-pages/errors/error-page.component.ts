import { Component, inject, input } from '@angular/core';
import { ErrorPictureService } from './error-picture.service';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';

/** A whole window that says what went wrong, and what to do next. */
@Component({
  selector: 'zn-error-page',
  imports: [TranslatePipe],
  template: `
    <main [style.--picture]="'url(' + errorPicture.backgroundImgUrl + ')'">
      <h1 class="title">{{ titleKey() | translate }}</h1>
      <p class="soft">{{ textKey() | translate }}</p>
      <ng-content />
    </main>
  `,
  styles: `
    main {
      display: grid;
      justify-items: center;
      align-content: start;
      gap: var(--s-4);
      min-block-size: 100svh;
      padding: 16vh var(--gutter) 40vh;
      text-align: center;
      /* Whatever the picture shows, the words stand on the page's own colour. */
      background:
        linear-gradient(var(--page) calc(16vh + 9rem), transparent calc(16vh + 20rem)),
        var(--picture) bottom / cover no-repeat;
    }

    h1 {
      font: var(--t-display);
    }
  `,
})
export class ErrorPageComponent {
  protected readonly errorPicture = inject(ErrorPictureService);

  readonly titleKey = input.required<string>();
  readonly textKey = input.required<string>();
}
