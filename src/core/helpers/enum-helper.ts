type NumericEnum = Readonly<Record<string, string | number>>;

/** Lists the members of numeric enumerations, in the order in which they were declared. */
export class EnumHelper {
  static toKeyValuePairList(enumeration: NumericEnum): { key: number; value: string }[] {
    return membersOf(enumeration).map(([value, key]) => ({ key, value }));
  }

  /** Whether flags hold every bit of a value. */
  static isEnumValueIncluded(flags: number, value: number): boolean {
    return (flags & value) === value;
  }
}

function membersOf(enumeration: NumericEnum): [name: string, value: number][] {
  return Object.entries(enumeration).filter((entry): entry is [string, number] => typeof entry[1] === 'number');
}
