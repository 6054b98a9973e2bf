/**
 * Leads to the first field that is missing or wrong; controls of our own hold the element that takes the focus.
 * The list of countries beside a phone number is not the field, nor are the buttons of a text editor, whose text is in a
 * frame, or those that remove what is chosen.
 */
export function focusFirstError(page: HTMLElement): void {
  const field = page.querySelector<HTMLElement>(
    ':is(input, textarea, mat-select).ng-invalid, ' +
      '.ng-invalid:not(form, :has(.ng-invalid)) :is(input:not([hidden]), iframe, button:not(.tox *, mat-chip-row *)):not(.iti__country-container *)',
  );
  (field instanceof HTMLIFrameElement ? field.contentDocument?.body : field)?.focus();
}
