/*
 * Draws a link to /directory, as far as the znIfPage directive lets it show, and passes on in the
 * navigation state how the profile was reached.
 */
import { Component, inject } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { RouterLink } from '@angular/router';
import { IfPageDirective } from '../../shared/directives/if-page.directive';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { ProfilePage } from './profile-page';

/** The way back from a profile on smaller screens. The directory then shows the search that led here. */
@Component({
  selector: 'back-to-directory',
  imports: [IfPageDirective, MatIcon, RouterLink, TranslatePipe],
  template: `
    <a
      *znIfPage="'/directory'"
      class="btn quiet touch"
      routerLink="/directory"
      [state]="{ cancelDirectoryResetState: page.isFromDirectory }"
    >
      <mat-icon class="i flip">arrow_back</mat-icon>{{ 'back' | translate }}
    </a>
  `,
  styles: `
    :host {
      display: contents;
    }

    a {
      justify-self: start;
    }
  `,
})
export class BackToDirectoryComponent {
  /**
   * Its isFromDirectory goes out as cancelDirectoryResetState with the click; router state travels
   * beside the address and does not show in it.
   */
  protected readonly page = inject(ProfilePage);
}
