/** Takes away what the server showed in place of the page. */
export const removeOutline = (): void => document.querySelector('app-shell')?.remove();
