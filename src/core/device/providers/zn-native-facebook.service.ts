/*
 * Turns the callbacks of the phone's Facebook plugin into promises and keeps no state between
 * calls.
 */
import { Service } from '@angular/core';
import { phone } from '../native-app';
import type { FacebookSignIn } from '../phone-bridge';

/** Facebook's sign-in plugin. */
@Service()
export class ZnNativeFacebookService {
  /**
   * Needs the plugin: without it the access throws inside the executor, which rejects the promise.
   */
  getLoginStatus(): Promise<FacebookSignIn> {
    return new Promise((resolve, reject) => phone.facebookConnectPlugin!.getLoginStatus(resolve, reject));
  }

  login(): Promise<FacebookSignIn> {
    return new Promise((resolve, reject) =>
      phone.facebookConnectPlugin!.login(['public_profile', 'email'], resolve, reject),
    );
  }

  logout(): Promise<unknown> {
    return new Promise((resolve, reject) => phone.facebookConnectPlugin!.logout(resolve, reject));
  }
}
