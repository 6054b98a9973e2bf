/** What `InfoDialogComponent` shows. A text wins over its key; contents may hold markup. */
export interface InfoDialogData {
  dialogTitle?: string;
  dialogTitleKey?: string;
  dialogContent?: string;
  dialogContentKey?: string;
  dialogImgPath?: string;
  dialogMaterialIconName?: string;
  dialogSubTitle?: string;
  dialogSubTitleKey?: string;
  dialogSubContent?: string;
  dialogSubContentKey?: string;
  /** Without an approve button only when false. */
  shouldHaveApproveButton?: boolean;
  approveButtonText?: string;
  cancelButtonText?: string;
  cancelable?: boolean;
  /** Style of the part above the buttons. */
  dialogStyle?: Record<string, string>;
}
