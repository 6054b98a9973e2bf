/*
 * Leaves a plain link to the account in place and hands the component's element to the widget
 * script once that has loaded. The address is the track key, so a changed address brings a fresh
 * link.
 */
import { Component, input } from '@angular/core';
import { deploymentSettings } from '../../../core/environment/deployment-settings';
import { socialPlugin } from './social-plugin';

/**
 * Defined by the loaded script, so it may be touched only in the callback.
 */
declare const twttr: { widgets: { load(part: Element): void } };

/** The newest posts of an account in Twitter. */
@Component({
  selector: 'twitter',
  template: `
    <!-- The timeline takes the link's place, so each address gets a new one. -->
    @for (address of [pageUrl()]; track address) {
      <a class="twitter-timeline" data-height="500" rel="noopener" target="_blank" [href]="address">{{ address }}</a>
    }
  `,
})
export class TwitterComponent {
  readonly pageUrl = input.required<string>();

  constructor() {
    socialPlugin(this.pageUrl, deploymentSettings.twitterWidgetsUrl, (element) => twttr.widgets.load(element));
  }
}
