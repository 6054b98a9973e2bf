import { FormControl, FormGroup, Validators } from '@angular/forms';
import { PasswordMatchValidator } from './password-match.validator';

it('marks the confirmation while the passwords differ, whichever of them changes', () => {
  const confirmPassword = new FormControl('', Validators.required);
  const form = new FormGroup(
    { password: new FormControl(''), confirmPassword },
    PasswordMatchValidator.getMatchingPasswordValidation(),
  );
  expect(confirmPassword.errors).toEqual({ required: true });

  form.controls.password.setValue('Secret12!');
  expect(confirmPassword.errors).toEqual({ required: true, matchPassword: true });
  confirmPassword.setValue('Secret12');
  expect(confirmPassword.errors).toEqual({ matchPassword: true });
  form.controls.password.setValue('Secret12');
  expect(form.valid).toBe(true);
});
