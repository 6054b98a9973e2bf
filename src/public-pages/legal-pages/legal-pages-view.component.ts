/*
 * Shows the legal text that the resolver left in the route's data under `result`. The text gets
 * the community's names first, is then sanitised, and only then goes into the page as HTML. The
 * title and the jump to the cookies come from the static data of the route. The back button
 * appears only when a previous address is known.
 */
import { DOCUMENT } from '@angular/common';
import { afterNextRender, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { MatIcon } from '@angular/material/icon';
import { DomSanitizer } from '@angular/platform-browser';
import { ActivatedRoute, Router } from '@angular/router';
import { map } from 'rxjs';
import { RegistrationState } from '../../account/registration/registration-state';
import { sanitiseHtml } from '../../core/browser/sanitise-html';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import { StringHelper } from '../../core/helpers/string-helper';
import { UsersService } from '../../core/member/users.service';
import { RoutingStateService } from '../../core/navigation/routing-state.service';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import type { LegalPage } from './legal-pages.service';

/** A legal text with the community's names in it. */
@Component({
  selector: 'legal-pages-view',
  imports: [MatIcon, TranslatePipe],
  template: `
    @if (previousUrl()) {
      <button class="btn quiet" type="button" (click)="back()">
        <mat-icon class="i flip">arrow_back</mat-icon>{{ 'back' | translate }}
      </button>
    }
    <h1 class="title">{{ titleKey | translate }}</h1>
    <article class="card pad" dir="auto"><div class="written" [innerHTML]="content()"></div></article>
  `,
  styleUrl: './legal-pages-view.component.scss',
  host: { class: 'stack narrow' },
})
export class LegalPagesViewComponent {
  private readonly route = inject(ActivatedRoute);
  private readonly router = inject(Router);
  private readonly usersService = inject(UsersService);
  private readonly registrationState = inject(RegistrationState);
  private readonly routingStateService = inject(RoutingStateService);
  private readonly znApiService = inject(ZnApiService);
  private readonly sanitizer = inject(DomSanitizer);

  /** Known once this page itself has been noted. */
  protected readonly previousUrl = computed(() => this.routingStateService.tryGetPreviousUrl());
  /**
   * Read once when the component is built, while `content` below follows the route's data.
   */
  protected readonly titleKey = this.route.snapshot.data['titleKey'] as string;
  /** Its numbers hang on classes, and the way to its part on cookies on an id. */
  protected readonly content = toSignal(
    this.route.data.pipe(
      map(({ result }) => sanitiseHtml(this.fillNames((result as LegalPage).content), { keepClasses: true })),
      map((text) => this.sanitizer.bypassSecurityTrustHtml(text)),
    ),
  );

  constructor() {
    const document = inject(DOCUMENT);
    if (this.route.snapshot.data['isCookies']) {
      // The element with this id is part of the text put in by `innerHTML`, so it can be found
      // only after a render. A text without such an id leaves the page at its top.
      afterNextRender(() => document.getElementById('cookies')?.scrollIntoView({ block: 'center' }));
    }
  }

  /** A visitor who has begun to register goes on with it; members go back to where they were. */
  protected back(): void {
    // The draft's address counts only while nobody is signed in: a member with an old draft still
    // goes back in the ordinary way. When `tryGoBack` reports that it could not go back, the home
    // page is the last resort.
    const registrationUrl = this.registrationState.draft().url;
    if (registrationUrl && !this.usersService.currentUser()?.id) {
      void this.router.navigateByUrl(registrationUrl);
    } else if (!this.routingStateService.tryGoBack()) {
      void this.router.navigateByUrl('/');
    }
  }

  /**
   * Runs before `sanitiseHtml`, so the names put in are sanitised together with the text. Two of
   * the markers, `#HorizontalName#` and `#SchoolName#`, stand for the same school name.
   */
  private fillNames(text: string): string {
    const { schoolName, websiteName } = this.znApiService;
    return StringHelper.replaceAll(text, [
      { replace: '#HorizontalName#', with: schoolName },
      { replace: '#SchoolName#', with: schoolName },
      { replace: '#SiteName#', with: websiteName },
    ]);
  }
}
