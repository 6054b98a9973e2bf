import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { MatIcon } from '@angular/material/icon';
import { orElse } from '../../core/helpers/or-else';
import { UrlHelper } from '../../core/helpers/url-helper';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { ExternalJobService } from '../settings/external-job.service';
import { ExternalJobWidgetSvgComponent } from './external-job-widget-svg.component';

/** What administrators want to say beside the board, with a way to another site. */
@Component({
  selector: 'zn-external-job-widget',
  imports: [ExternalJobWidgetSvgComponent, MatIcon, TranslatePipe],
  template: `
    @if (widget(); as widget) {
      @if (widget.show) {
        <section class="card flush">
          @if (widget.imageUrl) {
            <img alt="" loading="lazy" [src]="widget.imageUrl" />
          } @else {
            <zn-external-job-widget-svg />
          }
          <div class="stack pad" dir="auto">
            <h2>{{ widget.title }}</h2>
            <p class="soft">{{ widget.description }}</p>
            @if (address(); as address) {
              <a class="btn wide" rel="noopener" target="_blank" [href]="address">
                {{ widget.buttonText || ('linkToExternalPage' | translate) }}<mat-icon class="i">open_in_new</mat-icon>
              </a>
            }
          </div>
        </section>
      }
    }
  `,
  styles: `
    :host {
      display: contents;
    }

    img {
      display: block;
      inline-size: 100%;
    }
  `,
})
export class ExternalJobWidgetComponent {
  protected readonly widget = toSignal(inject(ExternalJobService).getExternalJobWidget().pipe(orElse(null)));
  protected readonly address = computed(() => UrlHelper.getFormattedUrl(this.widget()?.link, true));
}
