import { Component, inject, input } from '@angular/core';
import { ErrorsService } from '../../core/feedback/errors.service';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';

/** A whole window that says what went wrong, and what to do next. */
@Component({
  selector: 'zn-error-page',
  imports: [TranslatePipe],
  template: `
    <main [style.background-image]="'url(' + errorsService.backgroundImgUrl + ')'">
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
      background: bottom / 100% auto no-repeat;
    }

    h1 {
      font: var(--t-display);
    }
  `,
})
export class ErrorPageComponent {
  protected readonly errorsService = inject(ErrorsService);

  readonly titleKey = input.required<string>();
  readonly textKey = input.required<string>();
}
