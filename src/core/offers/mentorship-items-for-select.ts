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

  private getItems(type: MentorshipItemType): MentorshipItemForSelect[] {
    return this.orderedMentorshipItemsForSelect.filter((item) => item.mentorshipItemType === type);
  }
}
