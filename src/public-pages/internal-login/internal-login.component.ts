import { Component } from '@angular/core';
import { LoginFormComponent } from '../../shared/login/login-form.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';

/** The sign-in form alone, without the community's frame. */
@Component({
  selector: 'internal-login',
  imports: [LoginFormComponent, TranslatePipe],
  template: `
    <main>
      <h1 class="hidden">{{ 'signIn' | translate }}</h1>
      <zn-login-form />
    </main>
  `,
  styles: `
    main {
      inline-size: min(250px, 100% - 2 * var(--gutter));
      margin-inline: auto;
      padding-block-start: 20vh;
    }
  `,
})
export class InternalLoginComponent {}
