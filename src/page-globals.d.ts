/** Set by the build; the production build drops what depends on it. */
declare const ngDevMode: unknown;

// What the script in index.html sets up before the client runs.
interface Window {
  /** Reloads the client at the address it was started with. */
  restartApp?: () => void;
}
