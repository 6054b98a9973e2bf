import { Component, computed, input, signal } from '@angular/core';
import { NG_VALUE_ACCESSOR } from '@angular/forms';
import { MatIcon } from '@angular/material/icon';
import { BadgeComponent } from '../../../shared/badges/badge.component';
import { ColorAndIconComponent } from '../../../shared/badges/color-and-icon.component';
import { coverImagePalette } from '../../../shared/badges/cover-choices';
import { ValueAccessor } from '../../../shared/form-field/value-accessor';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { type BadgePicture, isComplete, isReadyMade, noPicture, readyMadePictures } from './badge-picture';

let nextId = 0;

/** Chooses a ready-made picture for a badge, or composes one of a colour and an icon. */
@Component({
  selector: 'badge-picture',
  imports: [BadgeComponent, ColorAndIconComponent, MatIcon, TranslatePipe],
  templateUrl: './badge-picture.component.html',
  styleUrl: './badge-picture.component.scss',
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: BadgePictureComponent, multi: true }],
})
export class BadgePictureComponent extends ValueAccessor<BadgePicture> {
  /** A missing choice is told from then on. */
  readonly touched = input(false);

  protected readonly name = `badge-picture-${nextId++}`;
  protected readonly readyMade = readyMadePictures;
  protected readonly isOwn = signal(false);
  protected readonly isMissing = computed(() => this.touched() && !isComplete(this.picture()));
  protected readonly picture = computed(() => (this.isOwn() ? this.own() : this.chosen()));

  /** Each way keeps its picture while the other one is tried. */
  private readonly chosen = signal(noPicture);
  private readonly own = signal(noPicture);

  writeValue(picture: BadgePicture | null): void {
    const stored = picture && isComplete(picture) ? picture : null;
    this.isOwn.set(stored !== null && !isReadyMade(stored));
    this.chosen.set(stored && isReadyMade(stored) ? stored : noPicture);
    this.own.set(stored ?? { color: coverImagePalette[0]!, iconName: null });
  }

  protected choose(picture: BadgePicture): void {
    this.chosen.set(picture);
    this.report(picture);
  }

  protected compose(change: Partial<BadgePicture>): void {
    this.own.update((picture) => ({ ...picture, ...change }));
    this.report(this.own());
  }

  protected chooseWay(isOwn: boolean): void {
    this.isOwn.set(isOwn);
    this.report(this.picture());
  }
}
