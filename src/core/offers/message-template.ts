export enum MessageTemplateType {
  MentoringTemplates = 0,
  WillingToHelpTemplates = 1,
  VolunteersTemplates = 3,
}

/** Who finds a template for mentoring. */
export enum MentoringTemplateType {
  MentorTemplate = 1,
  MenteeTemplate = 2,
  Both = 3,
}

export interface MessageTemplateTranslation {
  /** The subject; none of a message about help. */
  title: string;
  /** Markup. */
  body: string;
  /** Above the text of an e-mail to volunteers. */
  header: string;
}

/** A prepared message, as administrators write it. */
export interface MessageTemplate {
  /** 0 until it is stored. */
  localizedItemId: number;
  type: MessageTemplateType;
  /** For help the option that it belongs to, for mentoring a `MentoringTemplateType`. */
  subTypeId?: number;
  /** For volunteers: their initiatives. */
  subTypeIds?: number[];
  /** By shared language id. */
  messageTemplateTranslations: Record<number, MessageTemplateTranslation>;
}

/** A message that members may start from. */
export interface UserMessageTemplate {
  /** For help the option that it belongs to, for mentoring a `MentoringTemplateType`. */
  subTypeId: number;
  messageTemplateTranslation: { title: string; body: string };
}
