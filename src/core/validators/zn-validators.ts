import type { AbstractControl, ValidationErrors, ValidatorFn } from '@angular/forms';
import { stripHtml } from '../helpers/strip-html';
import { isEmail } from './email-rule';

type TextControl = AbstractControl<string | null>;
type DateControl = AbstractControl<Date | string | null>;

const invalid = { valid: false } as const;

const URL_PATTERN = /^(https?:\/\/)?[a-zA-Z\d]+([-.][a-zA-Z\d]+)*\.[a-zA-Z]{2,12}(:\d{1,5})?(\/.*)?$/;
// Only letters, digits and these symbols, of three kinds at least.
const PASSWORD_PATTERN = /^[a-zA-Z\d!@#$%^&*]{8,}$/;
const PASSWORD_KINDS = [/[a-z]/, /[A-Z]/, /\d/, /[!@#$%^&*]/];

/** The platform's own form rules, and the keys of their errors. Each error is `{ valid: false }`. */
export class ZnValidators {
  static readonly ZN_EMAIL_ERROR = 'znEmail';
  static readonly ZN_PASSWORD_ERROR = 'znPassword';
  static readonly ZN_SPACES_ERROR = 'znSpaces';
  static readonly ZN_URL_ERROR = 'znUrl';
  static readonly ZN_DATE_RANGE_ERROR = 'znDateRange';
  static readonly ZN_DATE_RANGE_START_DATE_REQUIRED_ERROR = 'znDateRangeStartDateRequired';
  static readonly ZN_DATE_RANGE_END_DATE_OLDER_ERROR = 'znDateRangeEndDateOlder';
  static readonly ZN_PASSWORD_MATCH_ERROR = 'znPasswordMatch';
  static readonly ZN_PASSWORD_MATCH_PASSWORD_REQUIRED_ERROR = 'znPasswordMatchPasswordRequired';
  static readonly ZN_PASSWORD_MATCH_CONFIRM_PASSWORD_NO_MATCH_ERROR = 'znPasswordMatchConfirmPasswordNoMatch';

  static znEmail({ value }: TextControl): ValidationErrors | null {
    return isEmail(value) ? null : { [ZnValidators.ZN_EMAIL_ERROR]: invalid };
  }

  /** A place must have been chosen, not only typed. It may be stored without an address; no place has no fields. */
  static znLocation({ value }: AbstractControl<string | object | null>): ValidationErrors | null {
    const isPlace = typeof value === 'object' && value !== null && Object.keys(value).length > 0;
    return !value || isPlace ? null : { znLocation: invalid };
  }

  static znPassword({ value }: TextControl): ValidationErrors | null {
    const isStrong = (text: string) =>
      PASSWORD_PATTERN.test(text) && PASSWORD_KINDS.filter((kind) => kind.test(text)).length >= 3;
    return !value || isStrong(value) ? null : { [ZnValidators.ZN_PASSWORD_ERROR]: invalid };
  }

  static znSpaces({ value }: TextControl): ValidationErrors | null {
    return ZnValidators.isValid(value, /^ +$/) ? { [ZnValidators.ZN_SPACES_ERROR]: invalid } : null;
  }

  static znUrl({ value }: TextControl): ValidationErrors | null {
    return ZnValidators.isValid(value, URL_PATTERN, false) ? null : { [ZnValidators.ZN_URL_ERROR]: invalid };
  }

  /** For a group: the start must not lie after the end. Days are compared, and with both times given also these. */
  static znDateRangeFn(
    startKey = 'startDate',
    endKey = 'endDate',
    startTimeKey?: string,
    endTimeKey?: string,
  ): ValidatorFn {
    return (group) => {
      const start: DateControl | null = group.get(startKey);
      const end: DateControl | null = group.get(endKey);
      if (!start || !end) {
        return null;
      }
      const startTime = startTimeKey && (group.get(startTimeKey) as DateControl | null)?.value;
      const endTime = endTimeKey && (group.get(endTimeKey) as DateControl | null)?.value;
      const times = startTime && endTime ? [startTime, endTime] : [];
      const isStartMissing = !start.value && Boolean(end.value);
      const isEndOlder =
        Boolean(start.value && end.value) && momentOf(start.value!, times[0]) > momentOf(end.value!, times[1]);
      setError(start, ZnValidators.ZN_DATE_RANGE_START_DATE_REQUIRED_ERROR, isStartMissing);
      setError(end, ZnValidators.ZN_DATE_RANGE_END_DATE_OLDER_ERROR, isEndOlder);
      return isStartMissing || isEndOlder ? { [ZnValidators.ZN_DATE_RANGE_ERROR]: invalid } : null;
    };
  }

  /** For a group: both passwords must be the same. */
  static znPasswordMatchFn(passwordKey = 'password', confirmKey = 'confirmPassword'): ValidatorFn {
    return (group) => {
      const password: TextControl | null = group.get(passwordKey);
      const confirmation: TextControl | null = group.get(confirmKey);
      if (!password || !confirmation) {
        return null;
      }
      const isPasswordMissing = !password.value && Boolean(confirmation.value);
      const isDifferent = Boolean(password.value && confirmation.value) && password.value !== confirmation.value;
      setError(password, ZnValidators.ZN_PASSWORD_MATCH_PASSWORD_REQUIRED_ERROR, isPasswordMissing);
      setError(confirmation, ZnValidators.ZN_PASSWORD_MATCH_CONFIRM_PASSWORD_NO_MATCH_ERROR, isDifferent);
      return isPasswordMissing || isDifferent ? { [ZnValidators.ZN_PASSWORD_MATCH_ERROR]: invalid } : null;
    };
  }

  /** How many characters markup shows, line breaks and tabs not counted. */
  static getActualLength(text: string | null | undefined): number {
    return [...stripHtml(text).replace(/[\r\n\t]/g, '')].length;
  }

  static isActualLengthValid(max: number): ValidatorFn {
    return ({ value }: TextControl) => (ZnValidators.getActualLength(value) > max ? { isExceedLength: invalid } : null);
  }

  /** Whether a value matches a pattern, or is missing where it may be. */
  static isValid(value: string | null | undefined, pattern: RegExp, mustMatch = true): boolean {
    return (!mustMatch && !value) || pattern.test(value ?? '');
  }
}

/** Adds or removes one error and leaves those of other rules alone. */
function setError(control: AbstractControl, key: string, isSet: boolean): void {
  if (control.hasError(key) !== isSet) {
    const errors = { ...control.errors, [key]: invalid };
    const others = Object.entries(errors).filter(([name]) => name !== key);
    control.setErrors(isSet ? errors : others.length ? Object.fromEntries(others) : null);
  }
}

/** The time of day as "15:30", or that of another date. */
function momentOf(date: Date | string, time: Date | string = ''): number {
  const [hours, minutes] =
    time instanceof Date ? [time.getHours(), time.getMinutes()] : [Number(time.slice(0, 2)), Number(time.slice(3, 5))];
  return new Date(date).setHours(hours, minutes, 0, 0);
}
