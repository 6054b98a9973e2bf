/*
 * Turns the callbacks of the phone's Google plugin into promises; a missing plugin rejects them
 * too, because the executor throws.
 */
import { Service } from '@angular/core';
import { phone } from '../native-app';
import type { GoogleSignIn } from '../phone-bridge';

/**
 * Shared by the silent and the visible login, so both ask for the same scopes.
 */
const OPTIONS = { scopes: 'profile email', offline: false };

/** Google's sign-in plugin. */
@Service()
export class ZnNativeGoogleService {
  trySilentLogin(): Promise<GoogleSignIn> {
    return new Promise((resolve, reject) => phone.plugins!.googleplus!.trySilentLogin(OPTIONS, resolve, reject));
  }

  login(): Promise<GoogleSignIn> {
    return new Promise((resolve, reject) => phone.plugins!.googleplus!.login(OPTIONS, resolve, reject));
  }

  logout(): Promise<unknown> {
    return new Promise((resolve, reject) => phone.plugins!.googleplus!.logout(resolve, reject));
  }
}
