import type { Signal } from '@angular/core';

/** A file that goes with what a member writes. It is listed from the moment it is chosen. */
export interface Attachment {
  readonly name: string;
  readonly type: string;
  /** What is sent; null until a picture has been made smaller. */
  readonly prepared: Signal<File | null>;
}

/** The files to send. While one of them is being prepared there are none: what was sent now would lack it. */
export function preparedFiles(attachments: readonly Attachment[]): readonly File[] | null {
  const files = attachments.flatMap(({ prepared }) => prepared() ?? []);
  return files.length === attachments.length ? files : null;
}
