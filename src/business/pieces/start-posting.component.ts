import { Component } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { RouterLink } from '@angular/router';
import { LogIdDirective } from '../../shared/directives/log-id.directive';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';

/** Invites a member to show a business here. */
@Component({
  selector: 'start-posting',
  imports: [LogIdDirective, MatIcon, RouterLink, TranslatePipe],
  template: `
    <mat-icon class="i">storefront</mat-icon>
    <h3>{{ 'doYouHaveBusinessToPromote' | translate }}</h3>
    <a class="btn" log-id="business_directory_offer_post_widget" routerLink="/business-hub/add">{{
      'startPosting' | translate
    }}</a>
  `,
  host: { class: 'card empty' },
})
export class StartPostingComponent {}
