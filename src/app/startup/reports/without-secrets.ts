const SECRET = /([?&#;]|%3F|%26|%23)(code|access_token|jwt)(=|%3D)[^&#;"'\s%]*/gi;

/** Takes sign-in codes and tokens out of every address in what is about to be reported. */
export function withoutSecrets<T>(value: T): T {
  if (typeof value === 'string') {
    return value.replace(SECRET, '$1$2$3-') as T;
  }
  if (Array.isArray(value)) {
    return value.map((entry: unknown) => withoutSecrets(entry)) as T;
  }
  if (value && Object.getPrototypeOf(value) === Object.prototype) {
    return Object.fromEntries(Object.entries(value).map(([name, entry]) => [name, withoutSecrets(entry)])) as T;
  }
  return value;
}
