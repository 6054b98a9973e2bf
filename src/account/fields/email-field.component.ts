import { Component, input } from '@angular/core';
import { type FormControl, ReactiveFormsModule } from '@angular/forms';
import { MatInput } from '@angular/material/input';
import { FORM_FIELD } from '../../shared/form-field/form-field';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';

/** An e-mail address with its errors. */
@Component({
  selector: 'zn-email-field',
  imports: [FORM_FIELD, MatInput, ReactiveFormsModule, TranslatePipe],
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
