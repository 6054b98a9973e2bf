import { Pipe, type PipeTransform } from '@angular/core';

/** Characters that turn round the order of others: with them a program passes for a document, "…exe.pdf". */
const TURNS = /[\u202a-\u202e\u2066-\u2069]/g;

/** The name of a file that somebody else has uploaded, as it ends. */
@Pipe({ name: 'fileName' })
export class FileNamePipe implements PipeTransform {
  transform(name: string | null | undefined): string {
    return (name ?? '').replace(TURNS, '');
  }
}
