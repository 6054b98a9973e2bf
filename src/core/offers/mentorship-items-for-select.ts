import { ArrayHelper } from '../helpers/array-helper';
import { MentorshipItemType } from './mentorship-item-type';

/** One way to offer or seek help or mentoring, to be ticked by a member. */
export interface MentorshipItemForSelect {
  id: number;
  title: string;
  mentorshipItemType: MentorshipItemType;
  order: number;
  userTypeId: number | null;
  isPreselected: boolean;
  isSelected: boolean;
}

/** What the platform lets members offer and seek, by kind and in order. */
export class MentorshipItemsForSelect {
  readonly orderedMentorshipItemsForSelect: readonly MentorshipItemForSelect[];

  constructor(readonly mentorshipItemsForSelect: readonly MentorshipItemForSelect[] = []) {
    this.orderedMentorshipItemsForSelect = ArrayHelper.sortByOrder([...mentorshipItemsForSelect]);
  }

  get offerHelpItems(): MentorshipItemForSelect[] {
    return this.getItems(MentorshipItemType.OfferHelp);
  }

  get seekHelpItems(): MentorshipItemForSelect[] {
    return this.getItems(MentorshipItemType.SeekHelp);
  }

  get offerMentoringItems(): MentorshipItemForSelect[] {
    return this.getItems(MentorshipItemType.OfferMentoring);
  }

  get seekMentoringItems(): MentorshipItemForSelect[] {
    return this.getItems(MentorshipItemType.SeekMentoring);
  }

  get hasAnyItems(): boolean {
    return this.mentorshipItemsForSelect.length > 0;
  }

  get hasOfferHelpItems(): boolean {
    return this.getItemsCount(MentorshipItemType.OfferHelp) > 0;
  }

  get hasSeekHelpItems(): boolean {
    return this.getItemsCount(MentorshipItemType.SeekHelp) > 0;
  }

  get hasOfferMentoringItems(): boolean {
    return this.getItemsCount(MentorshipItemType.OfferMentoring) > 0;
  }

  get hasSeekMentoringItems(): boolean {
    return this.getItemsCount(MentorshipItemType.SeekMentoring) > 0;
  }

  getItemsCount(type: MentorshipItemType): number {
    return this.getItems(type).length;
  }

  /** Where the second of two columns begins. */
  getItemsMiddleNumber(type: MentorshipItemType): number {
    return Math.ceil(this.getItemsCount(type) / 2);
  }

  private getItems(type: MentorshipItemType): MentorshipItemForSelect[] {
    return this.orderedMentorshipItemsForSelect.filter((item) => item.mentorshipItemType === type);
  }
}
