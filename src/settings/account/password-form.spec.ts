/*
 * Fills in the three passwords of a fresh form for each row and checks which error the new one and
 * its confirmation end up with.
 */
import { buildPasswordForm } from './password-form';

describe('the password form', () => {
  it.each([
    ['takes a present password that new ones may not be like', 'larkmoor', 'Secret12', 'Secret12', null, null],
    ['refuses the present password as the new one', 'Secret12', 'Secret12', 'Secret12', 'noChangeInNewPassword', null],
    ['refuses a weak one', 'larkmoor', 'harbour!', 'harbour!', 'znPassword', null],
    ['refuses two that differ', 'larkmoor', 'Secret12', 'Secret1', null, 'znPasswordMatchConfirmPasswordNoMatch'],
  ])('%s', (_, currentPassword, newPassword, confirmPassword, newError, confirmError) => {
    const form = buildPasswordForm();
    const { match } = form.controls;
    // The present password is what changes last.
    match.setValue({ newPassword, confirmPassword });
    // Has the new password checked again through valueChanges. In the second row it was compared
    // with an empty field until now, and only here becomes the same as the present one.
    form.controls.currentPassword.setValue(currentPassword);
    // Compares the first error key alone, with null for no error.
    expect(Object.keys(match.controls.newPassword.errors ?? {})[0] ?? null).toBe(newError);
    expect(Object.keys(match.controls.confirmPassword.errors ?? {})[0] ?? null).toBe(confirmError);
    expect(form.valid).toBe(!newError && !confirmError);
  });
});
