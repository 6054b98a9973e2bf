/** A colour by lightness and two colour differences, as films store it: 0 to 255, 128 is no colour. */
export type Colour = readonly [light: number, blue: number, red: number];

/** A film of coloured squares, 16 by 16 pixels each. A frame names the squares that differ from the one before. */
export interface Film {
  columns: number;
  rows: number;
  frames: readonly ReadonlyMap<number, Colour>[];
}

class Bits {
  private readonly bytes: number[] = [];
  private free = 0;

  put(value: number, count = 1): this {
    for (let bit = count - 1; bit >= 0; bit--) {
      if (this.free === 0) {
        this.bytes.push(0);
        this.free = 8;
      }
      this.free--;
      this.bytes[this.bytes.length - 1]! |= ((value >> bit) & 1) << this.free;
    }
    return this;
  }

  /** A number in the code that is shorter for smaller ones. */
  number(value: number): this {
    const length = 32 - Math.clz32(value + 1);
    return this.put(0, length - 1).put(value + 1, length);
  }

  align(): this {
    this.free = 0;
    return this;
  }

  raw(value: number, count: number): this {
    for (let index = 0; index < count; index++) {
      this.bytes.push(value);
    }
    return this;
  }

  /** The finished unit; three bytes that would look like the start of the next one are kept apart. */
  unit(header: number): Buffer {
    this.put(1).align();
    const safe = [header];
    let zeros = 0;
    for (const byte of this.bytes) {
      if (zeros === 2 && byte < 4) {
        safe.push(3);
        zeros = 0;
      }
      safe.push(byte);
      zeros = byte === 0 ? zeros + 1 : 0;
    }
    return Buffer.from(safe);
  }
}

export const sequenceParameters = ({ columns, rows }: Film): Buffer =>
  new Bits()
    .put(66, 8) // baseline profile
    .put(0xc0, 8)
    .put(30, 8) // level 3
    .number(0)
    .number(4) // frame numbers of 8 bits
    .number(2) // frames are shown in the order in which they come
    .number(1) // one reference frame
    .put(0)
    .number(columns - 1)
    .number(rows - 1)
    .put(0b1100, 4) // whole frames, no cropping
    .unit(0x67);

export const pictureParameters = (): Buffer =>
  new Bits()
    .number(0)
    .number(0)
    .put(0, 2)
    .number(0)
    .number(0)
    .number(0)
    .put(0, 3)
    .number(0)
    .number(0)
    .number(0)
    .put(0b100, 3)
    .unit(0x68);

/** The first frame comes whole. Later ones skip every square that stays as it was. */
export function frameOf({ columns, rows, frames }: Film, index: number): Buffer {
  const isFirst = index === 0;
  const bits = new Bits()
    .number(0)
    .number(isFirst ? 7 : 5)
    .number(0)
    .put(index % 256, 8);
  if (isFirst) {
    bits.number(0).put(0, 2);
  } else {
    bits.put(0, 3);
  }
  bits.number(0).number(1); // usual quality, edges left as they are
  let skipped = 0;
  for (let square = 0; square < columns * rows; square++) {
    const colour = frames[index]!.get(square);
    if (!colour) {
      skipped++;
      continue;
    }
    if (!isFirst) {
      bits.number(skipped);
    }
    skipped = 0;
    bits.number(isFirst ? 25 : 30).align(); // plain samples follow
    bits.raw(colour[0], 256).raw(colour[1], 64).raw(colour[2], 64);
  }
  if (skipped) {
    bits.number(skipped);
  }
  return bits.unit(isFirst ? 0x65 : 0x41);
}
