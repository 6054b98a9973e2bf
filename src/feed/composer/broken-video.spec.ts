import { isBrokenVideo } from './broken-video';

/** A box of so many bytes, with a length that may be another. */
function box(name: string, size: number, length = size): Uint8Array<ArrayBuffer> {
  const bytes = new Uint8Array(size);
  new DataView(bytes.buffer).setUint32(0, length);
  bytes.set(new TextEncoder().encode(name), 4);
  return bytes;
}

function longBox(name: string, size: number): Uint8Array<ArrayBuffer> {
  const bytes = box(name, size, 1);
  new DataView(bytes.buffer).setBigUint64(8, BigInt(size));
  return bytes;
}

it.each([
  ['a film', 'mp4', [box('ftyp', 20), box('moov', 30), box('mdat', 40)], false],
  ['a long recording, with its list at the end', 'quicktime', [longBox('mdat', 50), box('moov', 30)], false],
  ['an empty file', 'mp4', [], true],
  ['a recording that was cut off', 'mp4', [box('ftyp', 20), box('mdat', 40, 400)], true],
  ['a list that was cut off', 'mp4', [box('ftyp', 20), box('moov', 30, 60)], true],
  ['a text', 'mp4', [new TextEncoder().encode('This is no video at all.')], true],
  ['nothing but zeros', 'mp4', [new Uint8Array(64)], true],
  ['what only the platform knows', 'x-msvideo', [new Uint8Array(64)], false],
  ['an empty file of that kind', 'x-msvideo', [], true],
])('tells whether %s is broken', async (_, type, parts, isBroken) =>
  expect(await isBrokenVideo(new File(parts, 'film', { type: `video/${type}` }))).toBe(isBroken),
);
