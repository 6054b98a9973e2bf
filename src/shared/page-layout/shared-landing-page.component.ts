import { Component, input, output } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatIcon } from '@angular/material/icon';
import { SafeHtmlPipe } from '../pipes/safe-html.pipe';
import { TranslatePipe } from '../pipes/translate.pipe';
import { AnimationComponent } from '../widgets/animation.component';

/** Introduces a feature, or says that it is still empty, with one way to go on. */
@Component({
  selector: 'zn-landing-page',
  imports: [AnimationComponent, MatButton, MatIcon, SafeHtmlPipe, TranslatePipe],
  template: `
    @if (pageTitle(); as key) {
      <h2 id="zn-landing-page-page-title">{{ key | translate }}</h2>
    }
    <div class="empty">
      <h2 id="zn-landing-page-title">{{ title() | translate }}</h2>
      @if (subtitle(); as key) {
        <p [innerHTML]="key | translate | safeHtml"></p>
      }
      @if (imgRoute(); as address) {
        <img alt="" loading="lazy" [src]="address" />
      }
      @if (animationRoute(); as address) {
        <zn-animation
          [path]="address"
          [loop]="isLoop()"
          [style.block-size.px]="animationContainerHeight()"
          [style.inline-size.px]="animationWidth()"
        />
      }
      <ng-content />
      <button matButton="filled" id="landingPageBtn" type="button" (click)="notifyOnClick.emit()">
        @if (buttonIcon(); as icon) {
          <mat-icon>{{ icon }}</mat-icon>
        }
        {{ buttonText() | translate }}
      </button>
    </div>
  `,
  host: { '[class.card]': '!isInOtherComponent()' },
})
export class SharedLandingPageComponent {
  /** Without a card around it. */
  readonly isInOtherComponent = input(false);
  readonly pageTitle = input<string>();
  readonly title = input<string>();
  readonly subtitle = input<string>();
  readonly imgRoute = input<string>();
  readonly animationRoute = input<string>();
  readonly animationWidth = input(205);
  readonly animationContainerHeight = input(130);
  readonly isLoop = input(false);
  readonly buttonText = input<string>();
  readonly buttonIcon = input<string>();
  readonly notifyOnClick = output();
}
