/** An option that the platform offers to members, such as a subscription. */
export interface AdditionalSetting {
  id: number;
  /** Place in the list; -1 while the option is being created. */
  order: number;
  isActive: boolean;
  /** Ticked for new members from the start. */
  isPreselected?: boolean;
  /** Key of the title's text. */
  titleTranslationId: string;
  /** User types to which the option applies. */
  userTypeIds: number[];
}
