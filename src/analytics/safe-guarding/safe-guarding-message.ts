/** A message between two members. */
export interface SafeGuardingMessage {
  fromName: string;
  senderUserId: number;
  toName: string;
  receiverUserId: number;
  date: string;
  formattedDateOnly: string;
  formattedTimeOnly: string;
  /** Markup. */
  message: string;
  /** Ids of user types, such as "3,7". */
  senderAffiliations: string | null;
  receiverAffiliations: string | null;
  hasMentoringRelationship: boolean;
}
