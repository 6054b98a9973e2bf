import { Component, computed, inject, signal } from '@angular/core';
import { MatDialogModule, MatDialogRef } from '@angular/material/dialog';
import { HorizontalSettingsService } from '../../core/settings/horizontal-settings.service';
import { LanguageService } from '../../core/translations/language.service';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';

export interface GenericImage {
  source: string;
  alt: string;
}

/** The platform's own pictures for events. Closes with the chosen one. */
@Component({
  selector: 'event-generic-images-gallery',
  imports: [MatDialogModule, TranslatePipe],
  template: `
    <h2 mat-dialog-title>{{ 'genericImages' | translate }}</h2>
    <mat-dialog-content>
      <img class="large" [alt]="active().alt" [src]="active().source" />
      <div class="chips" role="radiogroup" [attr.aria-label]="'genericImages' | translate">
        @for (image of images; track image.source) {
          <label>
            <input
              type="radio"
              class="hidden"
              name="genericImage"
              [attr.aria-label]="image.alt"
              [checked]="$index === selectedImageIndex()"
              (change)="selectedImageIndex.set($index)"
            />
            <img alt="" [src]="image.source" />
          </label>
        }
      </div>
    </mat-dialog-content>
    <mat-dialog-actions align="end">
      <button type="button" class="btn quiet" mat-dialog-close>{{ 'cancel' | translate }}</button>
      <button type="button" class="btn primary" (click)="setSelectedGenericImage()">
        {{ 'approve' | translate }}
      </button>
    </mat-dialog-actions>
  `,
  styles: `
    img {
      aspect-ratio: 575 / 320;
      border-radius: var(--r-m);
      object-fit: cover;
    }

    .large {
      inline-size: 100%;
      margin-block-end: var(--s-4);
    }

    label {
      position: relative;
      border-radius: var(--r-m);
      cursor: pointer;

      img {
        inline-size: 88px;
      }
    }

    label:has(:checked) {
      box-shadow:
        0 0 0 2px var(--surface),
        0 0 0 4px var(--primary-ink);
    }

    label:has(:focus-visible) {
      outline: 2px solid var(--focus);
      outline-offset: 5px;
    }
  `,
})
export class EventGenericImagesGalleryComponent {
  private readonly languageService = inject(LanguageService);
  private readonly settingsService = inject(HorizontalSettingsService);
  private readonly dialogRef = inject<MatDialogRef<unknown, GenericImage>>(MatDialogRef);

  protected readonly images: readonly GenericImage[] = Array.from({ length: 10 }, (_, index) => ({
    source: this.settingsService.getDefaultEventImage(index + 1),
    alt: `${this.languageService.translate('picture')} ${index + 1}`,
  }));
  protected readonly selectedImageIndex = signal(0);
  protected readonly active = computed(() => this.images[this.selectedImageIndex()]!);

  protected setSelectedGenericImage(): void {
    this.dialogRef.close(this.active());
  }
}
