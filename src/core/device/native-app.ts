import type { PhoneGlobals } from './phone-bridge';

/** The page's global object, on which the phone app's bridge and plugins hang. */
export const phone = globalThis as PhoneGlobals;

/** Whether the client runs inside the phone app. */
export function isNativeApp(): boolean {
  return phone.cordova !== undefined;
}

/** Resolves once the plugins may be used; in a browser at once. */
export function deviceReady(): Promise<void> {
  return isNativeApp()
    ? new Promise((resolve) => document.addEventListener('deviceready', () => resolve(), { once: true }))
    : Promise.resolve();
}
