import { Component, inject } from '@angular/core';
import { MatDialogModule, MatDialogRef } from '@angular/material/dialog';
import { ZnGoogleAuthService } from '../../core/google/zn-google-auth.service';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';

/** Asks the member to open their Google Calendar, whose window only comes up on a click. Answers true once it is open. */
@Component({
  selector: 'zn-google-dialog',
  imports: [MatDialogModule, TranslatePipe],
  template: `
    <h2 mat-dialog-title>{{ 'googleDialog_ToContinueInvitation' | translate }}</h2>
    <mat-dialog-actions align="end">
      <button class="btn quiet" mat-dialog-close type="button">{{ 'close' | translate }}</button>
      <button class="btn primary" type="button" (click)="signInWithGoogle()">
        {{ 'googleDialog_SignInWithGoogle' | translate }}
      </button>
    </mat-dialog-actions>
  `,
})
export class GoogleDialogComponent {
  private readonly dialogRef = inject<MatDialogRef<GoogleDialogComponent, boolean>>(MatDialogRef);
  private readonly googleAuthService = inject(ZnGoogleAuthService);

  /** After a refusal the member can try again. */
  protected signInWithGoogle(): void {
    this.googleAuthService.getToken().then(
      () => this.dialogRef.close(true),
      () => undefined,
    );
  }
}
