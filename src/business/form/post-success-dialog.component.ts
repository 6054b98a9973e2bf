import { Component, inject } from '@angular/core';
import { MAT_DIALOG_DATA, MatDialogModule } from '@angular/material/dialog';
import { MatIcon } from '@angular/material/icon';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';

/** Says that a business is in the directory. Closes with true to be led there. */
@Component({
  selector: 'post-success-dialog',
  imports: [MatDialogModule, MatIcon, TranslatePipe],
  template: `
    <div class="empty">
      <mat-icon class="i">celebration</mat-icon>
      <h2>{{ 'congratulations' | translate }}</h2>
      <p>{{ 'buisnessWasAddedToBusinessList' | translate }}</p>
      @if (data.toPromote) {
        <p>{{ 'adminWillContactYouToPromoteYourPost' | translate }}</p>
      }
      <button type="button" class="btn primary" [mat-dialog-close]="true">
        {{ 'takeMeThereAllCapitals' | translate }}
      </button>
    </div>
  `,
})
export class PostSuccessDialogComponent {
  protected readonly data = inject<{ toPromote: boolean }>(MAT_DIALOG_DATA);
}
