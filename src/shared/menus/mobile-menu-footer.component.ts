/*
 * Lists the entries of all groups in one sheet and reports through a single output both a choice
 * and a dismissal, the latter as the key `close`. The close button, Escape, a click beside the
 * sheet and the layers service all end in `close()`. Nothing here hides the sheet, so the parent
 * must remove it when a key arrives.
 */
import { CdkTrapFocus } from '@angular/cdk/a11y';
import { Component, DestroyRef, inject, input, output } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { LayersService } from '../../core/navigation/layers.service';
import { TranslatePipe } from '../pipes/translate.pipe';
import type { MenuItem } from './menu-item';

/** Actions in a sheet at the lower edge of a phone. The page takes it away once one of them, or "close", was chosen. */
@Component({
  selector: 'zn-mobile-menu-footer',
  imports: [CdkTrapFocus, MatIcon, TranslatePipe],
  template: `
    <div class="scrim">
      <div cdkTrapFocus cdkTrapFocusAutoCapture class="sheet">
        <div class="menu" role="menu">
          @for (group of menuOptions(); track $index) {
            @for (option of group; track option.key) {
              <button
                type="button"
                role="menuitem"
                [class.danger]="option.key === 'delete'"
                (click)="notifyOptionSelected.emit(option.key)"
              >
                @if (option.materialIconName) {
                  <mat-icon class="i">{{ option.materialIconName }}</mat-icon>
                }
                {{ option.title }}
              </button>
            }
          }
          <hr />
          <button type="button" role="menuitem" (click)="close()">
            <mat-icon class="i">close</mat-icon>{{ 'close' | translate }}
          </button>
        </div>
      </div>
    </div>
  `,
  host: { '(keydown.escape)': 'close()', '(click)': 'closeBeside($event)' },
})
export class MobileMenuFooterComponent {
  readonly menuOptions = input<readonly (readonly MenuItem[])[]>([]);
  readonly notifyOptionSelected = output<string>();

  /**
   * `add` returns the function that ends the layer. It runs on destruction, so the layer does not
   * outlive the sheet, however that was closed.
   */
  constructor() {
    inject(DestroyRef).onDestroy(inject(LayersService).add(() => this.close()));
  }

  protected closeBeside({ target }: Event): void {
    // Clicks inside the sheet bubble up to the host as well, but their target is not the scrim, so
    // they do not dismiss it.
    if ((target as HTMLElement).classList.contains('scrim')) {
      this.close();
    }
  }

  protected close(): void {
    this.notifyOptionSelected.emit('close');
  }
}
