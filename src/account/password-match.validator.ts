import type { ValidatorFn } from '@angular/forms';

/** For a group with both passwords: marks the confirmation while it differs, and leaves its other errors alone. */
export const passwordMatchValidator: ValidatorFn = (group) => {
  const confirmation = group.get('confirmPassword');
  const isDifferent = confirmation?.value !== group.get('password')?.value;
  if (confirmation && confirmation.hasError('matchPassword') !== isDifferent) {
    const { matchPassword: _, ...others } = confirmation.errors ?? {};
    const errors = isDifferent ? { ...others, matchPassword: true } : others;
    confirmation.setErrors(Object.keys(errors).length > 0 ? errors : null);
  }
  return null;
};
