/** How the members' business directory works. */
export interface BusinessSettings {
  /** A business shows once an administrator has approved it. */
  isAdminApproval: boolean;
  /** Members may ask for a premium listing, which they pay for at `linkUrl`. */
  isPaymentLinkOn: boolean;
  linkUrl: string | null;
  /** The categories show in alphabetical order. */
  sortOptionsAlphabetically: boolean;
}
