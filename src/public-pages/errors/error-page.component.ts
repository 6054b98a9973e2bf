import { Component, inject } from '@angular/core';
import { ActivatedRoute, RouterLink } from '@angular/router';
import { ErrorsService } from '../../core/platform-services/errors.service';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';

/** A whole window that says what went wrong; the route gives the words. */
@Component({
  selector: 'zn-error-page',
  imports: [RouterLink, TranslatePipe],
  template: `
    <main [style.background-image]="'url(' + errorsService.backgroundImgUrl + ')'">
      <h1 class="title">{{ data['titleKey'] | translate }}</h1>
      <p class="soft">{{ data['textKey'] | translate }}</p>
      @if (data['hasHomeLink']) {
        <a class="btn primary" routerLink="/">{{ 'home' | translate }}</a>
      }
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
  protected readonly data = inject(ActivatedRoute).snapshot.data;
}
