/*
 * Shows a button of its own in place of the help desk's and keeps the two from being visible
 * together. The service loads the widget and says when it is ready; an effect then registers the
 * event handlers and hides the widget. From there `open` and `hide` move the widget and the
 * `isOpen` signal in step. Each finished navigation passes the sign-in state on to the service.
 */
import { afterNextRender, Component, effect, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MatIcon } from '@angular/material/icon';
import { NavigationEnd, Router } from '@angular/router';
import { filter, fromEvent } from 'rxjs';
import { ZendeskService } from '../../core/help-desk/zendesk.service';
import { ZnAuthService } from '../../core/sign-in/zn-auth.service';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';

/** The button that opens the help desk, on every page of a wide screen. */
@Component({
  selector: 'zn-zendesk-widget',
  imports: [MatIcon, TranslatePipe],
  template: `
    @if (zendeskService.isLoaded()) {
      <button
        type="button"
        class="themed desk"
        [class.collapsible]="zendeskService.isUserLoggedIn()"
        [class.full-width]="!isScrolled() || !zendeskService.isUserLoggedIn()"
        [class.hide]="isOpen()"
        [style.--zn-primary]="zendeskService.color()"
        (click)="open()"
      >
        <mat-icon class="i">help_outline</mat-icon>
        <span class="cut">{{ 'zendesk_ButtonText' | translate }}</span>
      </button>
    }
  `,
  styleUrl: './zendesk-widget.component.scss',
})
export class ZendeskWidgetComponent {
  private readonly znAuthService = inject(ZnAuthService);

  protected readonly zendeskService = inject(ZendeskService);
  /**
   * Goes from false to true once and stays there, even when the visitor scrolls back to the top.
   */
  protected readonly isScrolled = signal(false);
  protected readonly isOpen = signal(false);

  constructor() {
    // Only the first movement counts: the others need not wake the page.
    fromEvent(window, 'scroll', { once: true })
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.isScrolled.set(true));
    // Waits for the first render, which also keeps the setup out of server rendering, where this
    // callback does not run.
    afterNextRender(() => this.zendeskService.setupWidget(this.isSignedIn()));
    inject(Router)
      .events.pipe(
        filter((event) => event instanceof NavigationEnd),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.zendeskService.setUserLoggedInStatus(this.isSignedIn()));
    // Runs again when a signal it has read changes. Signals read inside `takeOverWidget` count
    // too, so a new read there could register the handlers a second time.
    effect(() => {
      if (this.zendeskService.isLoaded()) {
        this.takeOverWidget();
      }
    });
  }

  protected open(): void {
    // `hide` has made the widget invisible, so it must be shown again before it is opened.
    this.zendeskService.send('webWidget', 'show');
    this.zendeskService.send('webWidget', 'open');
    this.isOpen.set(true);
  }

  /** The vendor's own button stays away: this one opens the widget, and comes back when it closes. */
  private takeOverWidget(): void {
    this.zendeskService.send('webWidget:on', 'userEvent', ({ action }: { action: string }) => {
      // The text must match exactly; other user events pass without effect.
      if (action === 'Web Widget Minimised') {
        this.hide();
      }
    });
    // Closing arrives as an event of its own, apart from minimising, and both have to bring the
    // button back.
    this.zendeskService.send('webWidget:on', 'close', () => this.hide());
    this.hide();
  }

  /**
   * The counterpart of `open`: sending the command without resetting `isOpen` would leave the
   * visitor with neither widget nor button.
   */
  private hide(): void {
    this.zendeskService.send('webWidget', 'hide');
    this.isOpen.set(false);
  }

  private isSignedIn(): boolean {
    return Boolean(this.znAuthService.isTokenExistAndNotExpired());
  }
}
