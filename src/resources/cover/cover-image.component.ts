import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { MatDialog } from '@angular/material/dialog';
import { MatIcon } from '@angular/material/icon';
import { fontOfIcon } from '../../shared/badges/font-of-icon';
import { paintOf } from '../../shared/badges/metals';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { type CoverImage, CoverImageType } from '../model/cover-image';
import { ResourceDialogComponent } from './resource-dialog.component';

/**
 * The picture of a folder or a resource, with what stands on it. Give it the class `shade` to darken it for white text,
 * and `s` where it is small.
 */
@Component({
  selector: 'cover-image',
  imports: [MatIcon, TranslatePipe],
  template: `
    @if (picture(); as address) {
      <img alt="" loading="lazy" [src]="address" (error)="picture.set(null)" />
    } @else {
      @let icon = isCustom() ? coverImage().iconName : defaultIcon();
      <mat-icon class="i" [style.font-family]="fontOfIcon(icon)">{{ icon }}</mat-icon>
    }
    @if (openOnClick() && picture()) {
      <button type="button" [attr.aria-label]="'showPicture' | translate" (click)="open()"></button>
    }
    <ng-content />
  `,
  styleUrl: './cover-image.component.scss',
  host: { class: 'tile-pic', '[class.custom]': 'isCustom()', '[style.background]': 'background()' },
})
export class CoverImageComponent {
  private readonly dialog = inject(MatDialog);

  readonly coverImage = input.required<CoverImage>();
  /** Stands where there is no picture. */
  readonly defaultIcon = input('perm_media');
  /** The small picture is enough. */
  readonly useThumb = input(false);
  /** Shows the whole picture. */
  readonly openOnClick = input(false);

  protected readonly fontOfIcon = fontOfIcon;
  protected readonly isCustom = computed(() => this.coverImage().type === CoverImageType.Custom);
  protected readonly background = computed(() => (this.isCustom() ? paintOf(this.coverImage().color) : null));
  protected readonly picture = linkedSignal(() => {
    const { imageUrl, imageUrlThumb } = this.coverImage();
    return this.isCustom() ? null : (this.useThumb() && imageUrlThumb) || imageUrl;
  });

  protected open(): void {
    ResourceDialogComponent.open(this.dialog, this.coverImage().imageUrl!);
  }
}
