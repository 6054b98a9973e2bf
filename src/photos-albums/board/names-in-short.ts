/** One name, two names, or the first one and how many others there are. */
export function namesInShort([first = '', ...others]: readonly string[], translate: (key: string) => string): string {
  const and = translate('and').toLowerCase();
  return others.length > 1
    ? `${first} ${and} ${others.length} ${translate('others').toLowerCase()}`
    : [first, ...others].join(` ${and} `);
}
