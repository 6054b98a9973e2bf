import { Component, input, output } from '@angular/core';
import { RouterLink, RouterLinkActive, RouterOutlet } from '@angular/router';
import { UppercaseLocalePipe } from '../pipes/uppercase-locale.pipe';
import { TabBarDirective } from './tab-bar.directive';

export interface TabLink {
  /** Relative to the page's route. */
  path: string;
  label: string;
}

/** Tabs that lead to the child pages of a page, with the chosen one below. */
@Component({
  selector: 'zn-tabs',
  imports: [RouterLink, RouterLinkActive, RouterOutlet, TabBarDirective, UppercaseLocalePipe],
  template: `
    <nav class="tabs">
      @for (link of navLinks(); track link.path) {
        <a
          class="tab"
          ariaCurrentWhenActive="page"
          routerLinkActive="on"
          [routerLink]="link.path"
          (click)="tabItemClick.emit(link.path)"
          >{{ link.label | uppercaseLocale }}</a
        >
      }
    </nav>
    <router-outlet />
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--gap);
      align-content: start;
    }
  `,
})
export class TabsComponent {
  readonly navLinks = input.required<readonly TabLink[]>();
  readonly tabItemClick = output<string>();
}
