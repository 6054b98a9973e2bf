/** A choice that is shown as a title and a subtitle. */
export class TitleWithSubtitle {
  id = 0;
  title = '';
  subTitle = '';

  get fullTitle(): string {
    return this.subTitle ? `${this.title}, ${this.subTitle}` : this.title;
  }
}
