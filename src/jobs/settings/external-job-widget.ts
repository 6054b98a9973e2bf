/** The banner above the jobs board, in one language. */
export interface ExternalJobWidget extends ExternalJobWidgetTranslation {
  show: boolean;
  /** Empty when there is none. */
  imageUrl: string;
  /** Where its button leads; without it there is no button. */
  link: string | null;
}

export interface ExternalJobWidgetTranslation {
  title: string;
  description: string;
  buttonText: string;
}

/** The banner in every language, as administrators edit it. */
export interface ExternalJobWidgetSettings extends Pick<ExternalJobWidget, 'show' | 'imageUrl' | 'link'> {
  /** By language id. */
  widgetTranslations: Record<number, ExternalJobWidgetTranslation>;
}
