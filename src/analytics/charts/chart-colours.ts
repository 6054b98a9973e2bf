/** The community's own, in the order in which charts use them. */
export const chartColours = [1, 2, 3, 4, 5, 6].map((index) => `var(--chart-${index})`);

/** For lists that may be longer: the same ones follow in a darker shade. */
export const manyColours = [
  ...chartColours,
  ...chartColours.map((colour) => `color-mix(in oklab, ${colour} 55%, var(--text))`),
];

export const colourAt = (colours: readonly string[], index: number): string => colours[index % colours.length]!;

/** From light to dark, for what grows: the quarters of a year. */
export const quarterColours = [30, 50, 75, 100].map(
  (share) => `color-mix(in oklab, var(--chart-1) ${share}%, var(--surface))`,
);

/** A strong and a light one, for pairs such as offered and sought. */
export const pairColours = ['var(--chart-1)', 'color-mix(in oklab, var(--chart-1) 45%, var(--surface))'];
