/*
 * Looks up the product named in the route and shows its page, with either a link to a
 * demonstration or a button that asks for contact. `request` goes from "none" to "sending" to
 * "sent", and back to "none" after an error or when another product is opened.
 */
import { Component, computed, inject, linkedSignal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { MatIcon } from '@angular/material/icon';
import { ActivatedRoute } from '@angular/router';
import { map } from 'rxjs';
import { deploymentSettings } from '../../core/environment/deployment-settings';
import { ZnEnvironment } from '../../core/environment/zn-environment';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { landingProduct, type LandingProduct } from './landing-product';

/** What a product would bring that the platform does not have, and how to learn more about it. */
@Component({
  selector: 'landing-page',
  imports: [MatIcon, TranslatePipe],
  template: `
    @if (product(); as product) {
      <h1 class="title">{{ product.titleKey | translate }}</h1>
      <p class="lead soft">{{ product.descriptionKey | translate }}</p>
      <img alt="" [src]="environment.cdnUrl + product.picture" />
      <p>{{ product.contactUsKey | translate }}</p>
      @if (demoAddress(); as address) {
        <a class="btn primary big" rel="noopener" target="_blank" [href]="address">
          {{ 'learnMoreCapitals' | translate }}
        </a>
      } @else {
        <button
          class="btn primary big"
          type="button"
          [disabled]="request() !== 'none'"
          (click)="askForContact(product)"
        >
          {{ 'landingContactAccountManagerButton' | translate }}
        </button>
        @if (request() === 'sent') {
          <p class="banner ok" role="status">
            <mat-icon class="i">check_circle</mat-icon>{{ 'requestSuccessfullySent' | translate }}
          </p>
        }
      }
    }
  `,
  styles: `
    :host {
      display: grid;
      justify-items: center;
      gap: var(--s-4);
      max-inline-size: 612px;
      margin-inline: auto;
      padding-block: var(--s-6);
      text-align: center;
    }

    img {
      inline-size: 100%;
      aspect-ratio: 612 / 300;
      border-radius: var(--r-l);
      object-fit: cover;
    }
  `,
})
export class LandingPageComponent {
  private readonly znApiService = inject(ZnApiService);
  protected readonly environment = inject(ZnEnvironment);

  /**
   * The parameters are followed as a stream because the router reuses the component when only
   * `:product` changes. An unknown name gives undefined, and the template then stays empty.
   */
  protected readonly product = toSignal(
    inject(ActivatedRoute).paramMap.pipe(map((params) => landingProduct(params.get('product') ?? ''))),
  );
  /** A maker without a site of its own is asked in person. */
  protected readonly demoAddress = computed(() => {
    // Both the path and the base are needed; without either the result is falsy and the button
    // appears. A path with a leading slash replaces the path of the base: `/demo-quorix/` against
    // a base ending in `/en/` leads to `/demo-quorix/`, not `/en/demo-quorix/`.
    const path = this.product()?.demoPath;
    return path && deploymentSettings.poweredByUrl && new URL(path, deploymentSettings.poweredByUrl).href;
  });
  /**
   * Starts again at "none" whenever `product` changes, so one product's confirmation is not shown
   * under another.
   */
  protected readonly request = linkedSignal<LandingProduct | undefined, 'none' | 'sending' | 'sent'>({
    source: this.product,
    computation: () => 'none',
  });

  protected askForContact(product: LandingProduct): void {
    // An answer may arrive after the reader has moved on to another product, and is then dropped.
    // Comparing by identity works because the lookup returns the same object for the same name.
    const tell = (state: 'none' | 'sent') => this.product() === product && this.request.set(state);
    // Set before the request goes out, as the button is enabled only at "none": this stops a
    // second click.
    this.request.set('sending');
    this.znApiService
      .post('/account/product-request', product.type)
      .subscribe({ next: () => tell('sent'), error: () => tell('none') });
  }
}
