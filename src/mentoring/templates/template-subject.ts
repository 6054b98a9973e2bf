/** What a template can be for: something that members offer or seek, or an initiative. */
export interface TemplateSubject {
  id: number;
  title: string;
  /** Members seek it. */
  isSought?: boolean;
}
