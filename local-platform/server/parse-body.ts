/*
 * Turns a request into a body, form fields and files, choosing the way by its content type.
 * Multipart bodies are streamed through busboy; the others are first collected whole by `readAll`
 * and then decoded. A request can be read only once, so the multipart case has to branch off
 * before `readAll`.
 */
import busboy from 'busboy';
import type { Request } from 'express';
import type { UploadedFile } from './uploads.ts';

interface ParsedBody {
  body: unknown;
  fields: Record<string, string>;
  files: UploadedFile[];
}

/** What a request carries, whatever form it has. */
export async function parseBody(request: Request): Promise<ParsedBody> {
  const type = request.headers['content-type'] ?? '';
  if (type.startsWith('multipart/form-data')) {
    return parseMultipart(request);
  }
  const bytes = await readAll(request);
  if (type.startsWith('application/x-www-form-urlencoded')) {
    // When a name is repeated, its last value wins.
    const fields = Object.fromEntries(new URLSearchParams(bytes.toString()));
    return { body: fields, fields, files: [] };
  }
  if (type.startsWith('application/octet-stream')) {
    return { body: bytes, fields: {}, files: [] };
  }
  // An empty body becomes null, since `JSON.parse` would throw on an empty text.
  return { body: bytes.length > 0 ? JSON.parse(bytes.toString()) : null, fields: {}, files: [] };
}

async function readAll(request: Request): Promise<Buffer> {
  const chunks: Buffer[] = [];
  for await (const chunk of request) {
    chunks.push(chunk as Buffer);
  }
  // Joined before decoding, because a letter of several bytes may be split between two chunks.
  return Buffer.concat(chunks);
}

function parseMultipart(request: Request): Promise<ParsedBody> {
  return new Promise((resolve, reject) => {
    const fields: Record<string, string> = {};
    const files: UploadedFile[] = [];
    const parser = busboy({ headers: request.headers, defParamCharset: 'utf8', preservePath: true });
    parser.on('field', (name, value) => (fields[name] = value));
    parser.on('file', (field, stream, info) => {
      const chunks: Buffer[] = [];
      stream.on('data', (chunk: Buffer) => chunks.push(chunk));
      stream.on('close', () =>
        files.push({ field, name: info.filename, type: info.mimeType, bytes: Buffer.concat(chunks) }),
      );
    });
    // JSON parts serve as the body and are kept out of `files`.
    parser.on('close', () =>
      resolve({ body: jsonPart(fields, files), fields, files: files.filter((f) => !isJson(f)) }),
    );
    parser.on('error', reject);
    request.pipe(parser);
  });
}

const isJson = (file: UploadedFile): boolean => file.type === 'application/json';

/** The client sends a record as one JSON part beside the files, as a field or as a blob. */
function jsonPart(fields: Record<string, string>, files: UploadedFile[]): unknown {
  // A JSON file goes before any field; otherwise the first field that begins with "[" or "{"
  // counts. Fields a = "3" and b = "[4]" give the body [4]; with a alone, the body is the fields
  // themselves.
  const text = files.find(isJson)?.bytes.toString() ?? Object.values(fields).find((value) => /^[[{]/.test(value));
  return text ? JSON.parse(text) : fields;
}
