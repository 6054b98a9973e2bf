/*
 * Shows a business in one of two layouts beside its logo, or the default logo when it has none.
 * Alone, it leads with the category and a "read more" link, whose hidden text adds the business
 * name for screen readers; among several, the name itself is the link and the category comes
 * below. Both layouts share one route.
 */
import { Component, computed, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { AvatarComponent } from '../../shared/people/avatar.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import type { Business } from '../model/business';
import { injectDefaultPictures } from './default-pictures';

/** A business in the card of a map. */
@Component({
  selector: 'marker-business-card',
  imports: [AvatarComponent, RouterLink, TranslatePipe],
  template: `
    @let one = business();
    <zn-avatar class="s" alt="" [imgSrc]="one.logoUrl || defaults.logo" />
    <div>
      @if (isAlone()) {
        <p class="cut" dir="auto">{{ one.category?.name }}</p>
        <a class="more" [routerLink]="page()"
          >{{ 'readMore' | translate }}<span class="hidden">: {{ one.name }}</span></a
        >
      } @else {
        <p class="cut" dir="auto">
          <a class="name" [routerLink]="page()">{{ one.name }}</a>
        </p>
        <p class="small soft cut" dir="auto">{{ one.category?.name }}</p>
      }
    </div>
  `,
  host: { class: 'row' },
})
export class MarkerBusinessCardComponent {
  readonly business = input.required<Business>();
  /** The only one at its address, which the map names above. */
  readonly isAlone = input(false);

  /**
   * Calls inject inside, so it has to run while the component is being created and not later from
   * the template.
   */
  protected readonly defaults = injectDefaultPictures();
  /**
   * Route segments for the links: id 5 leads to /business-hub/business/5.
   */
  protected readonly page = computed(() => ['/business-hub/business', this.business().id]);
}
