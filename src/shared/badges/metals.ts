/** Colour stops from the top down. The narrow band in the middle gives the metal its bright edge. */
export const METALS: Readonly<Record<string, [offset: number, color: string][] | undefined>> = {
  'url(#g)': [
    [0, '#bf861c'],
    [0.21, '#f7bc1c'],
    [0.37, '#fde83f'],
    [0.39, '#ffc907'],
    [1, '#9b6700'],
  ],
  'url(#s)': [
    [0, '#717171'],
    [0.21, '#b9b9b9'],
    [0.38, '#efefef'],
    [0.39, '#d8d8d8'],
    [1, '#525252'],
  ],
  'url(#b)': [
    [0, '#ab591d'],
    [0.21, '#f79a1c'],
    [0.37, '#ffca81'],
    [0.39, '#ffa945'],
    [1, '#9b3600'],
  ],
};

/** A colour or a metal, as the background of a box. */
export function paintOf(color: string): string {
  const stops = METALS[color];
  return stops ? `linear-gradient(${stops.map(([offset, shade]) => `${shade} ${offset * 100}%`).join()})` : color;
}
