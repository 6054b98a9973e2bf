/*
 * Frames the list of subscriptions with a card and a title, and hands it the member's id from the
 * route data. Loading and saving are left to the list.
 */
import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { SubscriptionsListComponent } from './subscriptions-list.component';

/** The subscriptions tab of the settings. */
@Component({
  selector: 'subscriptions',
  imports: [SubscriptionsListComponent, TranslatePipe],
  template: `
    <section class="card stack">
      <h2>{{ 'subscriptions' | translate }}</h2>
      <subscriptions-list [userId]="userId()" />
    </section>
  `,
})
export class SettingsSubscriptionsComponent {
  private readonly routeData = toSignal(inject(ActivatedRoute).data, { requireSync: true });
  /**
   * When the route data changes, the list gets the new id as its input.
   */
  protected readonly userId = computed(() => this.routeData()['userId'] as number);
}
