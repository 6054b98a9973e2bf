/** What the approve dialog shows. A text wins over its key. */
export interface ApproveDialogData {
  /** Of the element, unique on the page. */
  id?: string;
  dialogTitle?: string;
  dialogTitleKey?: string;
  dialogContent?: string;
  dialogContentKey?: string;
  dialogCaption?: string;
  dialogCaptionKey?: string;
  approveButtonText?: string;
  approveButtonTextKey?: string;
  cancelButtonTextKey?: string;
  /** What is approved destroys something. */
  isWarning?: boolean;
  /** Without a cancel button only when false. */
  cancelable?: boolean;
  /** For questions whose two answers both change something: a cross closes the dialog without an answer. */
  hasXButton?: boolean;
}
