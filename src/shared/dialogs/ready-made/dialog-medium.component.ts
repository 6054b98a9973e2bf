import { Component, computed, inject, input } from '@angular/core';
import { MAT_DIALOG_DATA, MatDialogModule, MatDialogRef } from '@angular/material/dialog';
import { MatIcon } from '@angular/material/icon';
import { ImgDirective } from '../../directives/img.directive';
import { SafeHtmlPipe } from '../../pipes/safe-html.pipe';
import { TranslatePipe } from '../../pipes/translate.pipe';
import { AnimationComponent } from '../../widgets/animation.component';
import type { MediumDialogData } from './medium-dialog-data';

/**
 * A success or an announcement, opened by the dialog service. It closes with 1 or 2, the chosen button, or nothing.
 * A page may also place it in a template of its own, around more content, and hand it the data and the dialog.
 */
@Component({
  selector: 'zn-dialog-medium',
  imports: [AnimationComponent, ImgDirective, MatDialogModule, MatIcon, SafeHtmlPipe, TranslatePipe],
  templateUrl: './dialog-medium.component.html',
  styleUrl: './centred-dialog.scss',
  host: { class: 'wide' },
})
export class DialogMediumComponent {
  private readonly openedWith = inject<MediumDialogData | null>(MAT_DIALOG_DATA, { optional: true });
  private readonly openedAs = inject<MatDialogRef<unknown>>(MatDialogRef, { optional: true });

  readonly model = input<MediumDialogData>();
  readonly dialogReference = input<MatDialogRef<unknown>>();

  protected readonly data = computed(() => this.openedWith ?? this.model() ?? {});

  protected onClose(): void {
    this.close();
  }

  protected onClickButton(button: 1 | 2): void {
    this.close(button);
  }

  private close(result?: number): void {
    (this.openedAs ?? this.dialogReference())?.close(result);
  }
}
