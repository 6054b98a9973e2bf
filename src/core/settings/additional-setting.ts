import type { TranslationKeyId } from '../translations/translation-key-id';

/** An option that the platform offers to members, such as a subscription. */
export interface AdditionalSetting {
  id: number;
  /** Place in the list; -1 while the option is being created. */
  order: number;
  isActive: boolean;
  /** Ticked for new members from the start. */
  isPreselected?: boolean;
  titleTranslationId: TranslationKeyId;
  /** User types to which the option applies. */
  userTypeIds: number[];
}
