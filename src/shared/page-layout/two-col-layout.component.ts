import { Component, inject, input } from '@angular/core';
import { PageFocusService } from '../../core/navigation/page-focus.service';
import { StickyDivDirective } from './sticky-div.directive';

/** A main column (`section`) with a side column (`side-bar`) that stays in sight, or follows below on narrow screens. */
@Component({
  selector: 'zn-two-col-layout',
  imports: [StickyDivDirective],
  template: `
    @if (sideName(); as name) {
      <button class="btn primary skip desk" type="button" (click)="pageFocus.enter(side)">{{ name }}</button>
    }
    <div class="stack main" [class.away]="emphasisSideBar()" [inert]="emphasisSideBar()">
      <ng-content select="[section]" />
    </div>
    <div #side class="stack" znStickyDiv><ng-content select="[side-bar]" /></div>
  `,
  styles: `
    .main {
      transition: translate var(--normal) ease-in;
    }

    .main.away {
      visibility: hidden;
      block-size: 0;
      overflow: clip;
      translate: -100%;
      transition:
        translate 100ms ease-in,
        visibility 0s 100ms,
        block-size 0s 100ms;
    }

    .main.away:dir(rtl) {
      translate: 100%;
    }
  `,
  host: { class: 'cols' },
})
export class TwoColLayoutComponent {
  /** Offers the keyboard a way past a main column that has no end. */
  readonly sideName = input<string>();
  /** Only the side column is seen. */
  readonly emphasisSideBar = input(false);

  protected readonly pageFocus = inject(PageFocusService);
}
