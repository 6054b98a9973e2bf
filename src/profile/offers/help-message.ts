/*
 * Describes, as a table, the ways to answer a member's offers and wishes for help and mentoring.
 * Each row ties the type of items it answers to the message to send, the texts to show and the ids
 * used on the page. The directions cross: a request answers something the member offers, and an
 * offer answers something the member seeks.
 */
import { MentoringTemplateType, MessageTemplateType } from '../../core/offers/message-template';
import { MentorshipItemType } from '../../core/offers/mentorship-item-type';
import { PrivateMessageType } from '../../shared/private-message/private-message-type';

/** One of the four ways to answer what a member offers or seeks. */
export interface HelpMessageKind {
  /**
   * Must differ between the kinds, since the page tracks its blocks by it and builds the id of the
   * obstacle text from it.
   */
  type: PrivateMessageType;
  /** Of the items that the member has entered. */
  itemType: MentorshipItemType;
  /**
   * Heads the list of items, while titleKey labels the button below it.
   */
  captionKey: string;
  titleKey: string;
  introKey: string;
  eventName: string;
  /** Begins the ids of the items on the page; their positions follow. */
  itemId: string;
  buttonId: string;
  /**
   * True when the viewer asks the member for something, false when the viewer offers it. For
   * mentoring it decides whose limits on mentors or mentees count.
   */
  isRequest: boolean;
  /** None for help. */
  mentoringTemplate?: MentoringTemplateType;
}

/**
 * The order shows on the page: within a card, the blocks follow the order of these rows.
 */
export const helpMessageKinds: readonly HelpMessageKind[] = [
  {
    type: PrivateMessageType.HelpRequest,
    itemType: MentorshipItemType.OfferHelp,
    captionKey: 'willingToHelp',
    titleKey: 'requestHelp',
    introKey: 'requestedHelpEmailBodyTitle',
    eventName: 'profile_help_request',
    itemId: 'viewUserProfileAskForHelp_',
    buttonId: 'viewUserProfileAskForHelpButton',
    isRequest: true,
  },
  {
    type: PrivateMessageType.HelpOffer,
    itemType: MentorshipItemType.SeekHelp,
    captionKey: 'seekingHelp',
    titleKey: 'offerHelp',
    introKey: 'offeredHelpEmailBodyTitle',
    eventName: 'profile_help_offer',
    itemId: 'viewUserProfileOfferToHelp_',
    buttonId: 'viewUserProfileOfferHelpButton',
    isRequest: false,
  },
  {
    type: PrivateMessageType.MentoringRequest,
    itemType: MentorshipItemType.OfferMentoring,
    captionKey: 'offeringMentoring',
    titleKey: 'requestMentoring',
    introKey: 'requestMentoringEmailTitle',
    eventName: 'profile_mentoring_request',
    itemId: 'viewUserAskToBeMentor_',
    buttonId: 'viewUserProfileRequestMentoringButton',
    isRequest: true,
    mentoringTemplate: MentoringTemplateType.MenteeTemplate,
  },
  {
    type: PrivateMessageType.MentoringOffer,
    itemType: MentorshipItemType.SeekMentoring,
    captionKey: 'seekingMentoring',
    titleKey: 'offerMentoring',
    introKey: 'offerMentoringEmailTitle',
    eventName: 'profile_mentoring_offer',
    itemId: 'viewUserProfileOfferToMentor_',
    buttonId: 'viewUserProfileOfferMentoringButton',
    isRequest: false,
    mentoringTemplate: MentoringTemplateType.MentorTemplate,
  },
];

/**
 * The presence of a mentoring template is what tells mentoring from help, here as in the split
 * into cards.
 */
export const templateTypeOf = ({ mentoringTemplate }: HelpMessageKind): MessageTemplateType =>
  mentoringTemplate ? MessageTemplateType.MentoringTemplates : MessageTemplateType.WillingToHelpTemplates;
