const numbers = new Intl.NumberFormat('en-US', { maximumFractionDigits: 3 });

/** As all reports write them, whatever the language: "1,234.5". */
export const formatNumber = (value: number): string => numbers.format(value);
