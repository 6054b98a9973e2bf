export interface AddressToken {
  accessToken: string;
  expires: string;
}

/** The token that an outside sign-in leaves in the page address; both values are taken as they stand. */
export function takeTokenFromFragment(fragment: string): AddressToken | null {
  const accessToken = /access_token=([^&]*)/.exec(fragment)?.[1];
  const expires = /expires=([^&]*)/.exec(fragment)?.[1];
  return accessToken !== undefined && expires !== undefined ? { accessToken, expires: decodeDate(expires) } : null;
}

/** The back end writes a plain date; browsers hand its blanks back percent-encoded. */
function decodeDate(text: string): string {
  return text.replace(/%20/g, ' ');
}
