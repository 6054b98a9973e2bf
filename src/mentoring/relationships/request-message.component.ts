/*
 * Shows a heading that names the kind of mentoring and, below it, the message sent with the
 * request. The heading's wording depends on whether the relationship counts as an offer and on
 * whether it is pending or declined. The message is left out when it is empty or when the
 * direction is Admin.
 */
import { Component, computed, input } from '@angular/core';
import { RequestStatus } from '../../profile/model/request-status';
import { SafeHtmlPipe } from '../../shared/pipes/safe-html.pipe';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { isOffer, type MentoringRelationship } from './mentoring-relationship';
import { RequestDirection } from './request-direction';

/** What a relationship is about, and the words with which somebody asked for it. */
@Component({
  selector: 'request-message',
  imports: [SafeHtmlPipe, TranslatePipe],
  template: `
    <h3>
      @if (isPendingOrDeclined()) {
        {{ (isOffer() ? 'mentoringOffer' : 'mentoringRequest') | translate }}:
      } @else {
        {{ (isOffer() ? 'offerMentoringEmailBodyTitle' : 'requestMentoringEmailBodyTitle') | translate }}
      }
      {{ request().mentoringTypeTranslationKey | translate }}
    </h3>
    @if (request().requestMessage && request().requestDirection !== RequestDirection.Admin) {
      <div class="comment-body" dir="auto">
        <div class="written" [innerHTML]="request().requestMessage | safeHtml"></div>
      </div>
    }
  `,
  styleUrl: './said.scss',
})
export class RequestMessageComponent {
  readonly request = input.required<MentoringRelationship>();

  protected readonly RequestDirection = RequestDirection;
  /**
   * Inside the arrow function the bare name means the imported function. The signal of the same
   * name is reached only through the instance, so this does not call itself.
   */
  protected readonly isOffer = computed(() => isOffer(this.request()));
  protected readonly isPendingOrDeclined = computed(() =>
    [RequestStatus.Pending, RequestStatus.Declined].includes(this.request().requestStatus),
  );
}
