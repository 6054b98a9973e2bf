export interface GivingOverview {
  registeredUsers: number;
  /** Whom the platform lets offer something. */
  usersAbleToGive: number;
  usersWillingToGive: number;
  percentageUsersWilling: number;
}

/** How many offer and seek one kind of help. */
export interface HelpQuestion {
  title: string;
  offerHelp: number;
  seekHelp: number;
}

export interface MentoringQuestion {
  title: string;
  offerMentoring: number;
  seekMentoring: number;
}
