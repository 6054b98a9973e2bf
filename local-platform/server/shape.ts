import { Failure } from './answers.ts';

/** What a value from outside must look like. Gives it back, or refuses it with a reason. */
export type Shape<T> = (value: unknown, name: string) => T;

const refuse = (name: string, what: string): never => {
  throw new Failure(400, `${name} must be ${what}.`, { [name]: [`It must be ${what}.`] });
};

export const number: Shape<number> = (value, name) => {
  const read = typeof value === 'string' && value.trim() ? Number(value) : value;
  return typeof read === 'number' && Number.isFinite(read) ? read : refuse(name, 'a number');
};

export const flag: Shape<boolean> = (value, name) =>
  typeof value === 'boolean' ? value : refuse(name, 'true or false');

/** A text of any length up to the limit, also an empty one. */
export const text =
  (longest = 20_000): Shape<string> =>
  (value, name) =>
    typeof value === 'string' && value.length <= longest ? value : refuse(name, `a text of up to ${longest} letters`);

/** A text that says something. */
export const words =
  (longest = 4000): Shape<string> =>
  (value, name) =>
    text(longest)(value, name).trim() || refuse(name, 'filled in');

export const email: Shape<string> = (value, name) =>
  typeof value === 'string' && /^\S+@\S+\.\S+$/.test(value.trim()) ? value.trim() : refuse(name, 'an e-mail address');

/** A day or a moment, as text. */
export const date: Shape<string> = (value, name) =>
  typeof value === 'string' && !Number.isNaN(Date.parse(value)) ? value : refuse(name, 'a date');

/** A moment as calendar files write it. */
export const calendarDate: Shape<string> = (value, name) =>
  typeof value === 'string' && /^\d{8}T\d{6}Z$/.test(value) ? value : refuse(name, 'like 20240501T130000Z');

export const oneOf =
  <const T extends string | number>(...values: readonly T[]): Shape<T> =>
  (value, name) =>
    values.find((known) => known === value) ?? refuse(name, `one of ${values.join(', ')}`);

/** A member of a numeric enum. */
export const kindOf =
  <T extends number>(kinds: Record<string, string | T>): Shape<T> =>
  (value, name) =>
    Object.values(kinds).includes(value as T) && typeof value === 'number'
      ? (value as T)
      : refuse(name, 'a known kind');

export const list =
  <T>(entry: Shape<T>): Shape<T[]> =>
  (value, name) =>
    Array.isArray(value) ? value.map((item, index) => entry(item, `${name} ${index + 1}`)) : refuse(name, 'a list');

/** May be null or missing. */
export const optional =
  <T>(shape: Shape<T>): Shape<T | null | undefined> =>
  (value, name) =>
    value == null ? value : shape(value, name);

type Optional<T> = { [K in keyof T]: undefined extends T[K] ? K : never }[keyof T];
type Checked<T> = Omit<T, Optional<T>> & Partial<Pick<T, Optional<T>>>;

/** The named fields are checked; others pass as they are. */
export const record =
  <T extends object>(fields: { [K in keyof T]-?: Shape<T[K]> }): Shape<Checked<T>> =>
  (value, name) => {
    if (typeof value !== 'object' || value === null || Array.isArray(value)) {
      return refuse(name, 'a record');
    }
    const known = Object.entries<Shape<unknown>>(fields).map(([field, shape]) => [
      field,
      shape((value as Record<string, unknown>)[field], field),
    ]);
    return { ...value, ...Object.fromEntries(known) } as Checked<T>;
  };

/** For records that the client sends back as it got them: an object, whatever it holds. */
export const whole = <T extends object>(): Shape<T> => record({}) as unknown as Shape<T>;
