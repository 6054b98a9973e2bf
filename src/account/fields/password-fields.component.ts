import { Component, input } from '@angular/core';
import { type FormControl, ReactiveFormsModule } from '@angular/forms';
import { MatIcon } from '@angular/material/icon';
import { MatInput } from '@angular/material/input';
import { FORM_FIELD } from '../../shared/form-field/form-field';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';

/** A new password, twice. */
@Component({
  selector: 'zn-password-fields',
  imports: [FORM_FIELD, MatIcon, MatInput, ReactiveFormsModule, TranslatePipe],
  templateUrl: './password-fields.component.html',
  host: { class: 'fields' },
})
export class PasswordFieldsComponent {
  readonly password = input.required<FormControl<string>>();
  readonly confirmPassword = input.required<FormControl<string>>();
}
