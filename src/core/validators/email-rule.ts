const EMAIL = /^.+@(\[\d{1,3}(\.\d{1,3}){3}\]|([a-zA-Z\d-]+\.)+[a-zA-Z]{2,})$/;

/** Whether a text is an e-mail address. No text is fine: whether one is required is another question. */
export function isEmail(text: string | null | undefined): boolean {
  return !text || EMAIL.test(text);
}
