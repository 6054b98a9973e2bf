/*
 * Shows a preview of the cover beside the pickers for its colour and icon. It keeps no choice of
 * its own: what is picked goes out through the two outputs, and the preview changes only when the
 * parent passes the new value back in through `color` or `iconName`.
 */
import { Component, computed, input, output } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { ColorAndIconComponent } from '../../shared/badges/color-and-icon.component';
import { fontOfIcon } from '../../shared/badges/font-of-icon';
import { paintOf } from '../../shared/badges/metals';

/** Composes a cover of a colour and an icon, and shows how it looks. */
@Component({
  selector: 'cover-image-builder',
  imports: [ColorAndIconComponent, MatIcon],
  template: `
    <div class="tile-pic" [style.background]="paint()">
      <mat-icon class="i" [style.font-family]="fontOfIcon(iconName())">{{ iconName() }}</mat-icon>
    </div>
    <zn-color-and-icon
      [color]="color()"
      [iconName]="iconName()"
      (changeColor)="changeColor.emit($event)"
      (changeIcon)="changeIcon.emit($event)"
    />
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: var(--s-4);
    }

    .tile-pic {
      flex: 0 1 260px;
      align-self: start;
      aspect-ratio: 260 / 168;
      border-radius: var(--r-l);
      color: #fff;
    }

    .tile-pic > .i {
      inline-size: 48px;
      block-size: 48px;
      font-size: 48px;
    }

    zn-color-and-icon {
      flex: 1 1 264px;
    }
  `,
})
export class CoverImageBuilderComponent {
  readonly color = input.required<string>();
  readonly iconName = input.required<string>();
  readonly changeColor = output<string>();
  readonly changeIcon = output<string>();

  /**
   * A template sees only members of its class, so the imported function needs this field to be
   * called there.
   */
  protected readonly fontOfIcon = fontOfIcon;
  /**
   * Turns the stored colour into the tile's CSS background, and does so again only when the colour
   * changes.
   */
  protected readonly paint = computed(() => paintOf(this.color()));
}
