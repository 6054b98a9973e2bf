import { Component, computed, input, output } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { TranslatePipe } from '../pipes/translate.pipe';
import { coverImageIconNames, coverImagePalette } from './cover-choices';
import { paintOf } from './metals';

let nextId = 0;

/** Offers the colours and icons of covers and badges. The host keeps what is chosen and passes it in again. */
@Component({
  selector: 'zn-color-and-icon',
  imports: [MatIcon, TranslatePipe],
  template: `
    <div class="swatches" role="radiogroup" [attr.aria-label]="'colour' | translate">
      @for (swatch of swatches; track swatch.color; let index = $index) {
        <label [style.background]="swatch.paint">
          <input
            class="hidden"
            type="radio"
            [attr.aria-label]="('colour' | translate) + ' ' + (index + 1)"
            [checked]="swatch.color === color()"
            [name]="name + '-color'"
            (change)="changeColor.emit(swatch.color)"
          />
          @if (swatch.color === color()) {
            <mat-icon class="i small">check</mat-icon>
          }
        </label>
      }
    </div>
    <div class="glyphs" role="radiogroup" [attr.aria-label]="'icon' | translate">
      @for (icon of icons; track icon) {
        <label [style.background]="icon === iconName() ? paint() : null" [title]="icon.replaceAll('_', ' ')">
          <input
            class="hidden"
            type="radio"
            [attr.aria-label]="icon.replaceAll('_', ' ')"
            [checked]="icon === iconName()"
            [name]="name + '-icon'"
            (change)="changeIcon.emit(icon)"
          />
          <span class="material-icons-outlined any-icon" aria-hidden="true">{{ icon }}</span>
        </label>
      }
    </div>
  `,
  styleUrl: './color-and-icon.component.scss',
})
export class ColorAndIconComponent {
  readonly color = input<string | null>(null);
  readonly iconName = input<string | null>(null);
  readonly changeColor = output<string>();
  readonly changeIcon = output<string>();

  protected readonly name = `color-and-icon-${nextId++}`;
  protected readonly icons = coverImageIconNames;
  protected readonly swatches = [...coverImagePalette, 'url(#b)', 'url(#g)', 'url(#s)'].map((color) => ({
    color,
    paint: paintOf(color),
  }));
  protected readonly paint = computed(() => paintOf(this.color() ?? 'var(--primary)'));
}
