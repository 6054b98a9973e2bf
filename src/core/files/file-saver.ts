/** Hands a file to the member as a download. */
export function saveFile(file: Blob, name: string): void {
  const address = URL.createObjectURL(file);
  saveAddress(address, name);
  // The browser reads the address a little later.
  setTimeout(() => URL.revokeObjectURL(address), 60_000);
}

/** The same for a file that has an address of its own, such as a data address. */
export function saveAddress(address: string, name: string): void {
  const link = document.createElement('a');
  link.href = address;
  link.download = name;
  link.click();
}
