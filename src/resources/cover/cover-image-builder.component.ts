import { Component, computed, input, output } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { coverImageIconNames, coverImagePalette } from '../../shared/badges/cover-choices';
import { paintOf } from '../../shared/badges/metals';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';

let nextId = 0;

/** Composes a cover of a colour and an icon, and shows how it looks. */
@Component({
  selector: 'cover-image-builder',
  imports: [MatIcon, TranslatePipe],
  template: `
    <div class="tile-pic" [style.background]="paint()">
      <mat-icon class="i">{{ iconName() }}</mat-icon>
    </div>
    <div class="choices">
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
            <span class="material-icons-outlined" aria-hidden="true">{{ icon }}</span>
          </label>
        }
      </div>
    </div>
  `,
  styleUrl: './cover-image-builder.component.scss',
})
export class CoverImageBuilderComponent {
  readonly color = input.required<string>();
  readonly iconName = input.required<string>();
  readonly changeColor = output<string>();
  readonly changeIcon = output<string>();

  protected readonly name = `cover-builder-${nextId++}`;
  protected readonly icons = coverImageIconNames;
  protected readonly swatches = [...coverImagePalette, 'url(#b)', 'url(#g)', 'url(#s)'].map((color) => ({
    color,
    paint: paintOf(color),
  }));
  protected readonly paint = computed(() => paintOf(this.color()));
}
