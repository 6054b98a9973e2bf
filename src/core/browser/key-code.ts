/** Codes of the keys that close, confirm or move on. */
export enum KeyCode {
  Escape = 27,
  Enter = 13,
  Tab = 9,
  Space = 32,
}
