import { decode } from '../helpers/decode';
import { paramFromHash } from '../helpers/param-from-hash';

export interface AddressToken {
  accessToken: string;
  expires: string;
}

/** The token that an outside sign-in leaves in the page address. Browsers encode the blanks of its date. */
export function takeTokenFromFragment(fragment: string): AddressToken | null {
  const accessToken = paramFromHash(fragment, 'access_token');
  const expires = decode(paramFromHash(fragment, 'expires'));
  return accessToken && expires ? { accessToken, expires } : null;
}
