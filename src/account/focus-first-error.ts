/** Leads to the first field that is missing or wrong; controls of our own hold the element that takes the focus. */
export function focusFirstError(page: HTMLElement): void {
  page
    .querySelector<HTMLElement>(':is(input, mat-select).ng-invalid, :not(form).ng-invalid :is(input, button)')
    ?.focus();
}
