/** A widget as administrators find it in their list. */
export interface NewsWidgetItem {
  id: number;
  title: string;
  /** Markup. */
  description: string;
  linkText: string;
  linkUrl: string;
  image?: { originalUrl?: string; thumbUrl?: string } | null;
  /** Members see it. */
  isShow: boolean;
  /** From 1. */
  order: number;
  /** It dresses the group's video room. */
  isVideoChat?: boolean;
  disableButton?: boolean;
}

export interface NewsWidgetTranslation {
  title: string;
  /** Markup. */
  description: string;
  linkText: string;
}

/** A widget as it is written, in every language. */
export interface NewsWidgetItemDto {
  /** 0 for a new one. */
  id: number;
  isVideoChat: boolean;
  imageUrl: string | null;
  linkUrl: string | null;
  /** The affiliations whose members see it. */
  allowedUserTypes: number[];
  /** By language. */
  widgetTranslations: Record<number, NewsWidgetTranslation>;
}
