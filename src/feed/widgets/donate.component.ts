import { Component, computed, inject, input } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { AppActions } from '../../core/app-state/app.actions';
import { LogIdDirective } from '../../shared/directives/log-id.directive';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { FeedWidgetsService } from '../services/feed-widgets.service';
import type { DonateWidget } from './model/donate-widget';
import { WidgetBonesComponent } from './widget-bones.component';

/** Invites members to give: on the platform's donation page or in a form of an outside service. */
@Component({
  selector: 'donate',
  imports: [LogIdDirective, TranslatePipe, WidgetBonesComponent],
  template: `
    @if (widget(); as widget) {
      <section class="card stack">
        <h2 dir="auto">{{ widget.header }}</h2>
        <p class="soft" dir="auto">{{ widget.subHeader }}</p>
        @if (widget.hasEmbedForm && widget.embedFormHtml) {
          <button
            type="button"
            class="btn primary wide"
            _type="embed_form"
            log-id="donate_widget_click"
            (click)="openForm(widget.embedFormHtml)"
          >
            {{ 'DonateNow' | translate }}
          </button>
        } @else if (widget.link) {
          <a class="btn primary wide" log-id="donate_widget_click" target="_blank" [href]="address()">
            {{ 'DonateNow' | translate }}
          </a>
        }
      </section>
    } @else if (answer.isLoading()) {
      <widget-bones />
    }
  `,
  styles: ':host { display: contents; }',
})
export class DonateComponent {
  private readonly widgetsService = inject(FeedWidgetsService);
  private readonly store = inject(Store);

  readonly groupId = input<number>();
  /** Without it the widget is fetched. */
  readonly donateWidget = input<DonateWidget>();

  protected readonly answer = rxResource({
    params: () => (this.donateWidget() ? undefined : { groupId: this.groupId() }),
    stream: ({ params: { groupId } }) => this.widgetsService.getDonateWidget(groupId),
  });
  protected readonly widget = computed(() => this.donateWidget() ?? (this.answer.hasValue() && this.answer.value()));
  protected readonly address = computed(() => {
    const { link } = this.widget() || { link: '' };
    return /^https?:/i.test(link) ? link : `https://${link}`;
  });

  protected openForm(html: string): void {
    this.store.dispatch(AppActions.setEmbedFormHtml({ html }));
  }
}
