/*
 * Shows a card that greets the member by first name above a message handed in by the parent; the
 * browser picks the message's writing direction from its text.
 */
import { Component, input } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import type { CurrentUser } from '../../core/member/current-user';
import { SafeHtmlPipe } from '../../shared/pipes/safe-html.pipe';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';

/** Thanks a new member who still needs the platform's approval. */
@Component({
  selector: 'pending-user',
  imports: [MatIcon, SafeHtmlPipe, TranslatePipe],
  template: `
    <div class="card empty">
      <mat-icon class="i">hourglass_top</mat-icon>
      <h1 id="hello-container" class="title">{{ 'hello' | translate }} {{ currentUser()?.firstName }}</h1>
      <div class="lead written" dir="auto" [innerHTML]="pendingUserMsg() | safeHtml"></div>
    </div>
  `,
})
export class PendingUserComponent {
  /**
   * Bound as HTML, so markup in the message is rendered and not shown as text.
   */
  readonly pendingUserMsg = input.required<string>();
  /**
   * May be missing or null; the greeting then stands without a name.
   */
  readonly currentUser = input<CurrentUser | null>();
}
