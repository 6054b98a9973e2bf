import { Component } from '@angular/core';
import { LogoComponent } from '../../shared/people/logo.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';

/** Where outside providers send people whose sign-in they refused. */
@Component({
  selector: 'login-fail',
  imports: [LogoComponent, TranslatePipe],
  template: `
    <header class="header"><zn-logo /></header>
    <main class="empty">
      <svg viewBox="0 0 320 160" aria-hidden="true">
        <g fill="var(--sunken)" stroke="var(--line-strong)" stroke-width="2">
          <rect x="112" y="40" width="56" height="80" rx="8" />
          <rect x="176" y="40" width="56" height="80" rx="8" />
          <rect x="240" y="40" width="56" height="80" rx="8" />
        </g>
        <g fill="var(--primary-line)">
          <circle cx="140" cy="68" r="10" />
          <circle cx="204" cy="68" r="10" />
          <circle cx="268" cy="68" r="10" />
        </g>
        <circle cx="52" cy="56" r="18" fill="var(--text-soft)" />
        <path d="M20 136c0-28 14-48 32-48s32 20 32 48z" fill="var(--primary)" />
        <path d="M192 104v-8a12 12 0 0 1 24 0v8" fill="none" stroke="var(--text)" stroke-width="5" />
        <rect x="184" y="104" width="40" height="32" rx="6" fill="var(--text)" />
      </svg>
      <h1 class="title">{{ 'loginErrorPage_LoginUnsuccessful' | translate }}</h1>
      <p>{{ 'loginErrorPage_TryDifferentLoginMethod' | translate }}</p>
    </main>
  `,
  styles: `
    main {
      padding-block-start: calc(var(--main-header-height) + var(--s-16));
    }

    svg {
      inline-size: min(320px, 80vw);
    }

    p {
      max-inline-size: 360px;
    }
  `,
})
export class LoginFailComponent {}
