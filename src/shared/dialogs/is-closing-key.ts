/**
 * Whether Escape is meant for a dialog. Whatever lies above it (a list of options, another dialog) prevents the default
 * of an Escape it used. A field with suggestions does so even while it shows none.
 */
export function isClosingKey({ defaultPrevented, isComposing, key }: KeyboardEvent): boolean {
  const isUsed = defaultPrevented && !document.activeElement?.matches('input[aria-expanded="false"]');
  return key === 'Escape' && !isComposing && !isUsed;
}
