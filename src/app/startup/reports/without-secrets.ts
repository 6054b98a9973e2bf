const NAMES = '(code|invitedCode|access_token|provider_key|check|jwt|k)';

/** Values in an address, and those in an address that is itself a value: there "%26" ends one, elsewhere it belongs to it. */
const SECRETS = [
  new RegExp(`([?&#;])${NAMES}(=)[^&#;"'\\s]*`, 'gi'),
  new RegExp(`(%3F|%26|%23|%3B)${NAMES}(=|%3D)(?:(?!%26|%23|%3B)[^&#;"'\\s])*`, 'gi'),
];

/** Takes sign-in codes and tokens out of every address in what is about to be reported. */
export function withoutSecrets<T>(value: T): T {
  if (typeof value === 'string') {
    return SECRETS.reduce<string>((text, secret) => text.replace(secret, '$1$2$3-'), value) as T;
  }
  if (Array.isArray(value)) {
    return value.map((entry: unknown) => withoutSecrets(entry)) as T;
  }
  if (value && Object.getPrototypeOf(value) === Object.prototype) {
    return Object.fromEntries(Object.entries(value).map(([name, entry]) => [name, withoutSecrets(entry)])) as T;
  }
  return value;
}
