/** The lists that the style box of the rich-text editor can offer. */
export enum StyleFormatsCustomEnum {
  default = 0,
  Heading1And2Only = 1,
}
