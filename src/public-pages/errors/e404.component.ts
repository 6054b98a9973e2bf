/*
 * Shows the page for an address not found, with its own title and text when the query says that a
 * post was deleted.
 */
import { Component, inject } from '@angular/core';
import { ActivatedRoute, RouterLink } from '@angular/router';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { ErrorPageComponent } from './error-page.component';

/** For an address that leads nowhere, or to something that was deleted. */
@Component({
  selector: 'e404',
  imports: [ErrorPageComponent, RouterLink, TranslatePipe],
  template: `
    <zn-error-page
      [textKey]="isPostGone ? 'postIsGone_Text' : 'brokenLinkOrPageRemoved'"
      [titleKey]="isPostGone ? 'postIsGone' : 'pageCouldNotBeFound'"
    >
      <a class="btn primary" routerLink="/">{{ 'home' | translate }}</a>
    </zn-error-page>
  `,
})
export class E404Component {
  /**
   * Read once, on creation: "?gone=post" chooses the texts about the post, while a missing or
   * different value leaves the general ones.
   */
  protected readonly isPostGone = inject(ActivatedRoute).snapshot.queryParamMap.get('gone') === 'post';
}
