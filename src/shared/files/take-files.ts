/** What was chosen in a file input. The input is emptied: choosing the same file again has to count as a change. */
export function takeFiles(input: HTMLInputElement): File[] {
  const files = [...(input.files ?? [])];
  input.value = '';
  return files;
}
