import type { ValidatorFn } from '@angular/forms';

/** For a group with both passwords: marks the confirmation while it differs, and leaves its other errors alone. */
export const PasswordMatchValidator = {
  getMatchingPasswordValidation(): ValidatorFn {
    return (group) => {
      const confirmation = group.get('confirmPassword');
      const isDifferent = confirmation?.value !== group.get('password')?.value;
      if (confirmation && confirmation.hasError('matchPassword') !== isDifferent) {
        const errors = Object.entries(confirmation.errors ?? {}).filter(([name]) => name !== 'matchPassword');
        if (isDifferent) {
          errors.push(['matchPassword', true]);
        }
        confirmation.setErrors(errors.length > 0 ? Object.fromEntries(errors) : null);
      }
      return null;
    };
  },
};
