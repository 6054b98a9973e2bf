import { type AbstractControl, FormControl, FormGroup, type ValidatorFn, Validators } from '@angular/forms';
import { ZnValidators } from '../../core/validators/zn-validators';

const password = (...rules: ValidatorFn[]) =>
  new FormControl('', { nonNullable: true, validators: [Validators.required, ...rules] });

/** The present password, unless there is none yet, and twice the new one. */
export function buildPasswordForm() {
  // Whatever was valid when it was chosen.
  const currentPassword = password();
  const isNew = ({ value }: AbstractControl<string>) =>
    value && currentPassword.enabled && value === currentPassword.value ? { noChangeInNewPassword: true } : null;
  const newPassword = password(ZnValidators.znPassword, isNew);
  currentPassword.valueChanges.subscribe(() => newPassword.updateValueAndValidity());
  return new FormGroup({
    currentPassword,
    match: new FormGroup(
      { newPassword, confirmPassword: password() },
      ZnValidators.znPasswordMatchFn('newPassword', 'confirmPassword'),
    ),
  });
}
