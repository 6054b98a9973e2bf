import { afterNextRender, Component, type ElementRef, input, signal, viewChild } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { RouterLink } from '@angular/router';
import { rateLimit } from '../../core/browser/rate-limiter';
import { IfPageDirective } from '../../shared/directives/if-page.directive';
import { LogIdDirective } from '../../shared/directives/log-id.directive';
import { AvatarComponent } from '../../shared/people/avatar.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { fullName } from '../../core/member/full-name';
import type { ClassmatesWidget } from './model/classmates-widget';

/** A card and the space beside it, in pixels. */
const SCROLL_STEP = 236;

/** The member's classmates, side by side. */
@Component({
  selector: 'classmates',
  imports: [IfPageDirective, AvatarComponent, LogIdDirective, MatIcon, RouterLink, TranslatePipe],
  templateUrl: './classmates.component.html',
  styleUrl: './classmates.component.scss',
})
export class ClassmatesComponent {
  readonly classmatesWidget = input.required<ClassmatesWidget>();

  protected readonly fullName = fullName;
  protected readonly isMoreBefore = signal(false);
  protected readonly isMoreAfter = signal(false);
  private readonly strip = viewChild.required<ElementRef<HTMLElement>>('strip');

  /** Clicks in quick succession count as one: the strip is still moving. */
  protected readonly scroll = rateLimit(
    (direction: 1 | -1) => {
      const strip = this.strip().nativeElement;
      const sign = getComputedStyle(strip).direction === 'rtl' ? -direction : direction;
      strip.scrollBy({ left: sign * SCROLL_STEP, behavior: 'smooth' });
    },
    500,
    { leading: true, trailing: false },
  );

  constructor() {
    afterNextRender(() => this.updateArrows());
  }

  protected updateArrows(): void {
    const { scrollLeft, scrollWidth, clientWidth } = this.strip().nativeElement;
    this.isMoreBefore.set(Math.abs(scrollLeft) > 1);
    this.isMoreAfter.set(Math.abs(scrollLeft) + clientWidth < scrollWidth - 1);
  }
}
