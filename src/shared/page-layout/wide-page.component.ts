import { Component, inject, linkedSignal } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { RouterOutlet } from '@angular/router';
import { MobileService } from '../../core/device/mobile.service';
import { TranslatePipe } from '../pipes/translate.pipe';

/** Stands in a route around pages that need a wide window, and says so in a narrow one. */
@Component({
  selector: 'zn-wide-page',
  imports: [MatIcon, RouterOutlet, TranslatePipe],
  template: `
    @if (isOpen()) {
      <router-outlet />
    } @else {
      <section class="card empty">
        <mat-icon class="i">open_in_full</mat-icon>
        <h1>{{ 'needsWiderWindow' | translate }}</h1>
        <p>{{ 'needsWiderWindowText' | translate }}</p>
      </section>
    }
  `,
  styles: `
    :host {
      display: block;
    }
  `,
})
export class WidePageComponent {
  private readonly isMobileModeOn = inject(MobileService).isMobileModeOn;

  /** A page that has opened stays, with what was typed there, when the window gets narrow. */
  protected readonly isOpen = linkedSignal<boolean, boolean>({
    source: () => !this.isMobileModeOn(),
    computation: (isWide, previous) => isWide || Boolean(previous?.value),
  });
}
