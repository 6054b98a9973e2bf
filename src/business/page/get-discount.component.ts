/*
 * Lists the ways to make use of a business: its offer headline, a button to the offer, and links
 * for phone, email and website. Each block is drawn only when its value is there, so a business
 * with none of them leaves an empty card. Both web addresses pass through UrlHelper before they
 * reach a link, while phone and email are put behind their tel: and mailto: schemes as they are.
 * Each link logs its own id with the business id as target.
 */
import { Component, computed, input } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { UrlHelper } from '../../core/helpers/url-helper';
import { LogIdDirective } from '../../shared/directives/log-id.directive';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import type { Business } from '../model/business';

/** What a business offers to members, and how they reach it. */
@Component({
  selector: 'get-discount',
  imports: [LogIdDirective, MatIcon, TranslatePipe],
  template: `
    @let one = business();
    @let target = one.id.toString();
    @if (one.offerHeadline) {
      <h2 class="center" dir="auto">{{ one.offerHeadline }}</h2>
    }
    @if (offerUrl(); as address) {
      <a
        class="btn primary wide"
        log-id="business_directory_get_discount_click"
        rel="noopener"
        target="_blank"
        [_target]="target"
        [href]="address"
        ><span class="cut" dir="auto">{{ one.offerUrlText || 'seeOfferAllCapitals' | translate }}</span></a
      >
    }
    <ul class="points soft">
      @if (one.phone) {
        <li>
          <mat-icon class="i small">call</mat-icon>
          <a dir="ltr" log-id="business_directory_phone_link_click" [_target]="target" [href]="'tel:' + one.phone">{{
            one.phone
          }}</a>
        </li>
      }
      @if (one.email) {
        <li>
          <mat-icon class="i small">mail_outline</mat-icon>
          <a
            class="cut"
            dir="ltr"
            log-id="business_directory_email_link_click"
            [_target]="target"
            [href]="'mailto:' + one.email"
            >{{ one.email }}</a
          >
        </li>
      }
      @if (website(); as address) {
        <li>
          <mat-icon class="i small">open_in_new</mat-icon>
          <a
            log-id="business_directory_website_link_click"
            rel="noopener"
            target="_blank"
            [_target]="target"
            [href]="address"
            >{{ 'visitWebsite' | translate }}</a
          >
        </li>
      }
    </ul>
  `,
  host: { class: 'card stack' },
})
export class GetDiscountComponent {
  /**
   * The template and both computed addresses read from this one input, so a new business redraws
   * the whole card.
   */
  readonly business = input.required<Business>();

  /**
   * The template tests the formatted result and not the raw field: a falsy answer from the helper
   * hides the button.
   */
  protected readonly offerUrl = computed(() => UrlHelper.getFormattedUrl(this.business().offerUrl, true));
  /**
   * Goes through the same helper with the same flag as the offer, so both links follow one form.
   */
  protected readonly website = computed(() => UrlHelper.getFormattedUrl(this.business().website, true));
}
