/**
 * Leads to the first field that is missing or wrong; controls of our own hold the element that takes the focus.
 * The country button of a phone number is not the field.
 */
export function focusFirstError(page: HTMLElement): void {
  page
    .querySelector<HTMLElement>(
      ':is(input, mat-select).ng-invalid, ' +
        '.ng-invalid:not(form, :has(.ng-invalid)) :is(input, button:not(.iti__selected-country))',
    )
    ?.focus();
}
