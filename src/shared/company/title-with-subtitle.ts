import type { Company } from './company';

/** A choice that is shown as a title and a subtitle. */
export class TitleWithSubtitle {
  id = 0;
  title = '';
  subTitle = '';

  get fullTitle(): string {
    return this.subTitle ? `${this.title}, ${this.subTitle}` : this.title;
  }
}

/** Titles of companies have the place behind the first comma. */
export function nameAndPlaceOf({ id, title }: Company): TitleWithSubtitle {
  const [name = '', ...place] = title.split(',');
  return Object.assign(new TitleWithSubtitle(), { id, title: name.trim(), subTitle: place.join(',').trim() });
}
