/** An e-mail to look at, and whether it can be sent from there. Placeholders such as "#FirstName#" are filled. */
export interface EmailPreviewDialogData {
  /** The subject. */
  dialogTitle?: string;
  /** Markup. */
  dialogContent?: string;
  actionable?: boolean;
  /** Translation keys. */
  actionButtonText?: string;
  closeButtonText?: string;
  recipientsTotalCount?: number;
}
