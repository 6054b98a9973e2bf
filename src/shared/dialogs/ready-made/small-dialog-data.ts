export interface SmallDialogButton {
  translationKey: string;
  /** An icon of the community font, without its "mdi-". */
  mdiIcon?: string;
  /** The label stands out among the others. */
  isPrimaryColor?: boolean;
  type: 'basic' | 'stroked' | 'flat';
}

/** What `DialogSmallComponent` shows. Titles and texts are translation keys. */
export interface SmallDialogData {
  /** Prefix of the buttons' element ids. */
  id?: string;
  shouldHideHeadIcon?: boolean;
  /** Pixels. */
  maxWidth?: number;
  mdiIcon?: string;
  dialogTitle?: string;
  dialogContent?: string;
  confirmBtnTitle?: string;
  cancelBtnTitle?: string;
  /** In place of the confirm and cancel buttons. */
  buttons?: SmallDialogButton[];
}
