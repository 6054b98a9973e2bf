/**
 * Gives three operating systems fixed numbers that do not depend on their order.
 */
export enum OperatingSystem {
  Windows = 0,
  MacOS = 1,
  iOS = 2,
}
