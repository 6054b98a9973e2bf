import type { UserOptionType } from './user-option-type';

/** An option that the platform offers to members, such as a subscription. */
export interface AdditionalSetting {
  id: number;
  type?: UserOptionType;
  /** Place in the list; -1 for a free record, which waits for a new option. */
  order: number;
  isActive: boolean;
  /** Ticked for new members from the start. */
  isPreselected?: boolean;
  /** Key of the title's text. */
  titleTranslationId: string;
  /** User types to which the option applies. */
  userTypeIds?: number[];
}
