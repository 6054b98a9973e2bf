import { Component, computed, input } from '@angular/core';
import { injectPageAddress, pathOf } from '../../core/navigation/page-address';
import { TranslatePipe } from '../pipes/translate.pipe';

/** Administration pages that bring cards of their own. */
const multipleCardsAdminUrls: Record<string, RegExp> = {
  messageTemplates: /^\/admin\/mentoring\/templates/,
  news: /^\/admin\/news$/,
  analytics: /^\/admin\/analytics/,
  mentoringMatching: /^\/admin\/mentoring\/matching/,
  mentoringProgram: /^\/admin\/mentoring\/program/,
  badges: /^\/admin\/badges/,
  surveys: /^\/admin\/surveys/,
};

/** The frame of an administration or settings page: its title, and a card around the content. */
@Component({
  selector: 'zn-content',
  imports: [TranslatePipe],
  template: `
    @if (titleKey(); as key) {
      <h1 class="title" id="page-title">{{ key | translate }}</h1>
    }
    <div [class]="hasMultipleCards() ? 'stack' : 'card'"><ng-content /></div>
  `,
  host: { class: 'stack' },
})
export class ContentComponent {
  readonly titleKey = input<string>();

  private readonly address = injectPageAddress();
  protected readonly hasMultipleCards = computed(() => routeHasMultipleCards(this.address()));
}

function routeHasMultipleCards(address: string): boolean {
  const path = pathOf(address);
  return Object.values(multipleCardsAdminUrls).some((url) => url.test(path));
}
