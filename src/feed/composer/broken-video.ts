/** Their files are a row of boxes, each with its length and its name in front. */
const boxedTypes = new Set(['mp4', 'quicktime', '3gpp', '3gpp2'].map((type) => `video/${type}`));

/**
 * Whether a video can be played nowhere, as it is empty, cut off or something else. That this browser cannot play it says
 * little: the platform knows more kinds.
 */
export async function isBrokenVideo(file: File): Promise<boolean> {
  if (!boxedTypes.has(file.type)) {
    return file.size === 0;
  }
  let start = 0;
  while (start + 8 <= file.size) {
    const head = new DataView(await file.slice(start, start + 16).arrayBuffer());
    const name = String.fromCharCode(...[4, 5, 6, 7].map((at) => head.getUint8(at)));
    const length = head.getUint32(0);
    // The list of all pictures, without which nobody finds them. A camera writes it last.
    if (name === 'moov') {
      return start + length > file.size;
    }
    // A long box has its length behind the name.
    const step = length === 1 && head.byteLength === 16 ? Number(head.getBigUint64(8)) : length;
    if (step < 8) {
      return true;
    }
    start += step;
  }
  return true;
}
