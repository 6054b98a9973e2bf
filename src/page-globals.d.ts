/** Set by the build; the production build drops what depends on it. */
declare const ngDevMode: unknown;

// What the script in index.html sets up before the client runs.
interface Window {
  /** Reloads the client at the address it was started with. */
  restartApp?: () => void;
  /** What it has asked for in a member's name already, by the same keys as the client's own answers. */
  earlyAnswers?: Readonly<Record<string, Promise<import('./core/gateway/answers-ahead').AnswerAhead>>>;
}
