import type { UserOptionType } from '../settings/user-option-type';

/** A list of things that members offer and seek, named by its offering side; the seeking side has the next number. */
export type OfferListType = UserOptionType.WillingToHelpOffering | UserOptionType.MentoringOffering;
