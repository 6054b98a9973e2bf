import { Component, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';

/** Leads administrators from the members' pages to their own, and back. */
@Component({
  selector: 'zn-view-switch',
  imports: [RouterLink, TranslatePipe],
  template: `
    <a routerLink="/feed" [class.on]="!isInAdminView()" [attr.aria-current]="isInAdminView() ? null : true">
      {{ 'userView' | translate: 'tabs' }}
    </a>
    <a routerLink="/admin" [class.on]="isInAdminView()" [attr.aria-current]="isInAdminView() || null">
      {{ 'adminView' | translate: 'tabs' }}
    </a>
  `,
  // Both words have to fit beside each other in the drawer.
  styles: `
    :host(.wide) a {
      padding-inline: var(--s-1);
    }
  `,
  host: { class: 'toggle', role: 'group' },
})
export class ViewSwitchComponent {
  readonly isInAdminView = input.required<boolean>();
}
