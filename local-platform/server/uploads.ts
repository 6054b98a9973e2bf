import { Failure } from './answers.ts';
import { settings } from './settings.ts';

export interface UploadedFile {
  /** Name of the form part that carried the file. */
  field: string;
  name: string;
  type: string;
  bytes: Buffer;
}

const stored = new Map<string, UploadedFile>();
let nextFile = 1;

/** Keeps a file in memory and answers the address under which the server gives it back. */
export function storeFile(file: UploadedFile): string {
  const id = `${nextFile++}-${encodeURIComponent(file.name)}`;
  stored.set(id, file);
  return `${settings.url}/uploads/${id}`;
}

export function storePicture(file: UploadedFile | undefined): string {
  if (!file?.type.startsWith('image/')) {
    throw new Failure(400, 'This is not a picture.');
  }
  return storeFile(file);
}

export function storedFile(id: string): UploadedFile | undefined {
  return stored.get(id) ?? stored.get(encodeURIComponent(id));
}
