import { Component, input } from '@angular/core';
import { type FormControl, ReactiveFormsModule } from '@angular/forms';
import { MatInputModule } from '@angular/material/input';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';

/** An e-mail address with its errors. */
@Component({
  selector: 'zn-email-field',
  imports: [MatInputModule, ReactiveFormsModule, TranslatePipe],
  template: `
    <mat-form-field>
      <mat-label>{{ 'email' | translate }}</mat-label>
      <input matInput id="basicProfileEmailNameInput" type="email" autocomplete="email" [formControl]="control()" />
      <mat-error>
        {{ (control().hasError('required') ? 'emailIsRequired' : 'emailFormatIsIncorrect') | translate }}
      </mat-error>
    </mat-form-field>
  `,
  styles: `
    :host {
      display: grid;
    }
  `,
})
export class EmailFieldComponent {
  readonly control = input.required<FormControl<string>>();
}
