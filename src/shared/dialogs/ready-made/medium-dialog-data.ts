import type { Replacement } from '../../../core/helpers/string-helper';

/** What `DialogMediumComponent` shows. Titles and texts are translation keys; the content may hold markup. */
export interface MediumDialogData {
  isCloseButton?: boolean;
  dialogTitle?: string;
  dialogContent?: string;
  translationReplacements?: Replacement[];
  imgPath?: string;
  animationPath?: string;
  isAnimationLoop?: boolean;
  /** Pixels. */
  animationContainerHeight?: number;
  /** Pixels. */
  animationContainerWidth?: number;
  firstButtonText?: string;
  secondButtonText?: string;
}
