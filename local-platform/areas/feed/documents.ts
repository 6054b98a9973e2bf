import type { FeedFile } from '../../../src/feed/model/feed-item.ts';
import { storeFile, type UploadedFile } from '../../server/uploads.ts';
import { nextId } from './posts.ts';

const writers: Record<string, [type: string, write: (title: string) => string]> = {
  pdf: ['application/pdf', pdf],
  csv: ['text/csv', (title) => `${title}\nPart,Minutes,Price\nChain,20,34.50\nBrake cable,15,12.00\nBell,2,0.00\n`],
  doc: ['application/msword', (title) => `<html><body><h1>${title}</h1><p>Spoons, buttons, queues.</p></body></html>`],
};

/** A document with something in it to open. */
export function writeDocument(name: string): UploadedFile {
  const [, title = name, extension = 'pdf'] = /^(.*)\.(\w+)$/.exec(name) ?? [];
  const [type, write] = writers[extension]!;
  return { field: '', name, type, bytes: Buffer.from(write(title), 'latin1') };
}

/** One that the community's posts carry. */
export const documentOf = (name: string): FeedFile => keepDocument(writeDocument(name));

export function keepDocument(file: UploadedFile): FeedFile {
  return { id: nextId(), name: file.name, originalUrl: storeFile(file), size: file.bytes.length };
}

/** One page with one line. */
function pdf(title: string): string {
  const text = `BT /F1 20 Tf 60 760 Td (${title.replace(/[()\\]/g, '\\$&')}) Tj ET`;
  const objects = [
    '<</Type/Catalog/Pages 2 0 R>>',
    '<</Type/Pages/Kids[3 0 R]/Count 1>>',
    '<</Type/Page/Parent 2 0 R/MediaBox[0 0 595 842]/Contents 4 0 R/Resources<</Font<</F1 5 0 R>>>>>>',
    `<</Length ${text.length}>>stream\n${text}\nendstream`,
    '<</Type/Font/Subtype/Type1/BaseFont/Helvetica>>',
  ];
  let body = '%PDF-1.4\n';
  const offsets = objects.map((object, index) => {
    const offset = body.length;
    body += `${index + 1} 0 obj${object}endobj\n`;
    return `${String(offset).padStart(10, '0')} 00000 n \n`;
  });
  const table = `xref\n0 ${objects.length + 1}\n0000000000 65535 f \n${offsets.join('')}`;
  return `${body}${table}trailer<</Size ${objects.length + 1}/Root 1 0 R>>\nstartxref\n${body.length}\n%%EOF`;
}
