import { ApiErrorCode } from '../../core/gateway/api-response';

/** A translation key, and the English text for when the platform's texts are not there. */
export type ErrorText = readonly [key: string, english: string];

const signInFailed: ErrorText = ['ErrorMessageUnsupportedGrantType', 'Could not login user. Please try later.'];

/** Texts of refused sign-ins. Every other refusal comes with a description of its own. */
export const tokenErrorTexts: Readonly<Record<string, ErrorText>> = {
  invalid_request: signInFailed,
  invalid_client: signInFailed,
  unsupported_response_type: signInFailed,
  unsupported_grant_type: signInFailed,
  unauthorized_client: signInFailed,
  invalid_grant: ['ErrorMessageInvalidGrant', 'Incorrect user name or password.'],
  email_unconfirmed: ['ErrorMessageEmailUnconfirmed', 'The email is unconfirmed.'],
  lockedout_user: ['ErrorMessageLockedOutUser', 'This account has been locked out, please try again later.'],
};

/** The sign-in and registration pages answer these themselves. */
export const silentTokenErrors: readonly string[] = ['unregistered_user', 'unregistered_provider', 'synced_user'];

export const genericErrorText: ErrorText = ['ErrorMessageGenericError', 'Generic error.'];

export const apiErrorTexts: Readonly<Partial<Record<ApiErrorCode, ErrorText>>> = {
  [ApiErrorCode.EmptyFile]: ['errorMessageEmptyFile', 'This file is empty.'],
  [ApiErrorCode.GenericSqlError]: ['ErrorMessageGenericSqlError', 'Generic SQL error.'],
  [ApiErrorCode.DuplicatedKey]: ['ErrorMessageDuplicatedKey', 'Duplicated key error.'],
  [ApiErrorCode.UnsupportedFileType]: ['ErrorMessageUnsupportedFileType', 'This file type is not supported.'],
};

/** For requests that no server answered. */
export const unreachableText: ErrorText = [
  'errorMessageUnreachable',
  'We cannot reach the server right now. Please check your connection and try again in a moment.',
];

/** For a part of the page that a newer version of the client has taken away, or that the connection did not bring. */
export const missingCodeText: ErrorText = [
  'errorMessageMissingCode',
  'This part of the page could not be loaded. Finish what you are writing, then reload the page.',
];
export const reloadText: ErrorText = ['reloadPage', 'Reload'];

/** For everything that cannot be fetched while the browser is offline. */
export const offlineText: ErrorText = ['noConnection', 'There is no connection right now.'];
/** Below it on the page that stands in for those which cannot be opened. */
export const offlinePageText: ErrorText = [
  'pageOpensOnceOnline',
  'This page opens by itself once you are online again.',
];
