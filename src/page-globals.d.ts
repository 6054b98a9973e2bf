/* What the script in index.html sets up before the client runs. */
interface Window {
  initialHref?: string;
  /** Reloads the client at the address it was started with. */
  restartApp?: () => void;
}
