/** Why the back end refused to hand out a token. */
export const TokenErrorCode = {
  INVALID_REQUEST: 'invalid_request',
  INVALID_CLIENT: 'invalid_client',
  INVALID_GRANT: 'invalid_grant',
  UNSUPPORTED_RESPONSE_TYPE: 'unsupported_response_type',
  UNSUPPORTED_GRANT_TYPE: 'unsupported_grant_type',
  UNAUTHORIZED_CLIENT: 'unauthorized_client',
  EMAIL_UNCONFIRMED: 'email_unconfirmed',
  LOCKEDOUT_USER: 'lockedout_user',
  UNREGISTERED_USER: 'unregistered_user',
  UNAPPROVED_USER: 'unapproved_user',
  LEGACY_USER: 'legacy_user',
  SYNCED_USER: 'synced_user',
  UNREGISTERED_PROVIDER: 'unregistered_provider',
} as const;

export interface TokenResponse {
  access_token: string;
  /** When the token expires, as a date text. */
  '.expires': string;
  userName?: string;
  userRoles?: string[];
}

export interface TokenErrorBody {
  error?: string;
  error_description?: string;
}
