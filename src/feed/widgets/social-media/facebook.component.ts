import { Component, input } from '@angular/core';
import { AppConstants } from '../../../core/environment/app-constants';
import { socialPlugin } from './social-plugin';

declare const FB: { XFBML: { parse(part: Element): void } };

/** The newest posts of a page in Facebook. */
@Component({
  selector: 'facebook',
  template: `
    <!-- The plugin changes the element for good, so each address gets a new one. -->
    @for (address of [pageUrl()]; track address) {
      <div
        class="fb-page"
        data-adapt-container-width="true"
        data-height="500"
        data-hide-cover="false"
        data-show-facepile="true"
        data-show-posts="true"
        data-small-header="false"
        data-width="500"
        [attr.data-href]="address"
      >
        <a rel="noopener" target="_blank" [href]="address">{{ address }}</a>
      </div>
    }
  `,
})
export class FacebookComponent {
  readonly pageUrl = input.required<string>();

  constructor() {
    socialPlugin(this.pageUrl, AppConstants.facebookSdkUrl, (element) => FB.XFBML.parse(element), {
      attributes: { nonce: AppConstants.facebookSdkNonce },
    });
  }
}
