/** A name with its number, such as a user type and its members. */
export interface NamedValue {
  name: string;
  value: number;
}

export interface ChartPoint extends NamedValue {
  /** Counts in the total instead of the value. */
  extraValue?: number | null;
  /** The first day that it counts, YYYY-MM-DD. */
  date?: string;
}

/** One line of a chart, or the bars of one colour. */
export interface ChartSeries {
  name: string;
  series: ChartPoint[];
}

/** A bar of a ranked list. */
export interface RankedValue extends NamedValue {
  /** Shown in place of the number. */
  formattedValue?: string | null;
  /** Told in place of the value when the bar is pointed at. */
  extraValue?: number | null;
  /** Fills the bar; without it the largest value of the list does. */
  maxValue?: number | null;
}

export interface TopPerformingItem extends RankedValue {
  imageUrl?: string | null;
  /** A second line below the name. */
  info?: string | null;
  connectedItem?: RankedValue | null;
}

/** Members of a country, by its English name. */
export interface CountryUserCount {
  country: string;
  numberOfUsers: number;
}

/** A year of growth. */
export interface YearOfGrowth {
  year: number;
  quartersData: { quarter: string; cumulativeNumberOfUsers: number }[];
}
