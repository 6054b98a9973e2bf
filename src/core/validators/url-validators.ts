import { type AbstractControl, type ValidationErrors } from '@angular/forms';

const STRICT_URL = /^(https?:\/\/(www\.)?)?[a-z0-9]+([-.][a-z0-9]+)*\.[a-z]{2,9}(:[0-9]{1,5})?(\/.*)?$/;
const LENIENT_URL = /^https?:\/\/[^\s/?.#]+(\.[^\s/?.#]+)*\.?(\/\S*)?$/;
const SCHEMES = ['http://', 'https://'];
const URL_ERROR: ValidationErrors = { url: 'The url you entered is not valid' };

/** Checks of web addresses that a person typed. */
export class UrlValidators {
  /** Lower case only. The empty text is valid, an absent value is not. */
  static urlValidator(control: AbstractControl): ValidationErrors | null {
    const value = control.value as string | null;
    return value === '' || (value != null && STRICT_URL.test(value)) ? null : URL_ERROR;
  }

  /** For feed addresses, which may be typed without their scheme. */
  static lenientUrlValidator(control: AbstractControl | null): ValidationErrors | null {
    const value = (control?.value ?? '') as string;
    // Half a scheme is not taken for a host.
    const hasScheme = SCHEMES.some((scheme) => value.includes(scheme) || scheme.includes(value));
    return !value || LENIENT_URL.test(hasScheme ? value : `https://${value}`) ? null : URL_ERROR;
  }
}
