/** A column of switches, such as a user type. */
export interface MatrixColumn {
  id: number;
  /** Text key of its name, or the number of one. */
  titleKey: string | number;
}

/** One line of switches. */
export interface MatrixLine {
  id: number;
  /** Text key; only where a row has several lines. */
  labelKey?: string;
  /** Columns that are switched on. */
  columnIds: readonly number[];
}

/** What a row is about is named by the text under its key. */
export interface MatrixRow {
  titleKey: string;
  lines: readonly MatrixLine[];
}

export interface MatrixSwitch {
  lineId: number;
  columnId: number;
  isOn: boolean;
}
