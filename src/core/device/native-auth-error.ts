/** Why a sign-in inside the phone app failed. */
export enum AuthErrorType {
  Generic = 0,
  UserCancelled = 1,
  InvalidLoginRequest = 2,
  UserNotRegistered = 3,
  ProviderNotRegistered = 4,
  EmailUnconfirmed = 5,
  UserUnapproved = 6,
  SyncedUser = 7,
}

export interface NativeAuthError {
  errorCode: AuthErrorType;
  /** What the failing step gave: a plugin's error, the body of a refused token request, or a text. */
  originalError: unknown;
}
