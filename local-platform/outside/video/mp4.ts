import { type Film, frameOf, pictureParameters, sequenceParameters } from './h264.ts';

const box = (type: string, ...content: readonly (Buffer | number[])[]): Buffer => {
  const body = Buffer.concat(content.map((part) => Buffer.from(part)));
  return Buffer.concat([u32(body.length + 8), Buffer.from(type), body]);
};
const u32 = (...values: number[]): Buffer => {
  const bytes = Buffer.alloc(values.length * 4);
  values.forEach((value, index) => bytes.writeUInt32BE(value, index * 4));
  return bytes;
};
const u16 = (...values: number[]): Buffer => Buffer.from(values.flatMap((value) => [value >> 8, value & 255]));
const zeros = (count: number): Buffer => Buffer.alloc(count);

const MATRIX = u32(0x10000, 0, 0, 0, 0x10000, 0, 0, 0, 0x40000000);

/** The film as a file that browsers play. */
export function toMp4(film: Film, framesPerSecond: number): Buffer {
  const samples = film.frames.map((_, index) => {
    const frame = frameOf(film, index);
    return Buffer.concat([u32(frame.length), frame]);
  });
  const start = box('ftyp', Buffer.from('isom'), u32(512), Buffer.from('isomavc1'));
  // The index names the place of the first frame, which lies behind the index.
  const length = moov(film, framesPerSecond, samples, 0).length;
  const index = moov(film, framesPerSecond, samples, start.length + length + 8);
  return Buffer.concat([start, index, box('mdat', ...samples)]);
}

function moov(film: Film, rate: number, samples: readonly Buffer[], offset: number): Buffer {
  const width = film.columns * 16;
  const height = film.rows * 16;
  const count = samples.length;
  const [sps, pps] = [sequenceParameters(film), pictureParameters()];
  const settings = box(
    'avcC',
    [1, sps[1]!, sps[2]!, sps[3]!, 0xff, 0xe1],
    u16(sps.length),
    sps,
    [1],
    u16(pps.length),
    pps,
  );
  const entry = box(
    'avc1',
    zeros(6),
    u16(1),
    zeros(16),
    u16(width, height),
    u32(0x480000, 0x480000, 0),
    u16(1),
    zeros(32),
    u16(24, 0xffff),
    settings,
  );
  const table = box(
    'stbl',
    box('stsd', u32(0, 1), entry),
    box('stts', u32(0, 1, count, 1)),
    box('stss', u32(0, 1, 1)),
    box('stsc', u32(0, 1, 1, count, 1)),
    box('stsz', u32(0, 0, count, ...samples.map((sample) => sample.length))),
    box('stco', u32(0, 1, offset)),
  );
  const data = box('dinf', box('dref', u32(0, 1), box('url ', u32(1))));
  const media = box(
    'mdia',
    box('mdhd', u32(0, 0, 0, rate, count), u16(0x55c4, 0)),
    box('hdlr', u32(0, 0), Buffer.from('vide'), zeros(12), Buffer.from('film\0')),
    box('minf', box('vmhd', u32(1, 0, 0)), data, table),
  );
  const track = box(
    'trak',
    box('tkhd', u32(3, 0, 0, 1, 0, count), zeros(16), MATRIX, u32(width << 16, height << 16)),
    media,
  );
  const header = box('mvhd', u32(0, 0, 0, rate, count, 0x10000), u16(0x100), zeros(10), MATRIX, zeros(24), u32(2));
  return box('moov', header, track);
}
