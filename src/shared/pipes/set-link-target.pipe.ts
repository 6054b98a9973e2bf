import { DOCUMENT, Pipe, type PipeTransform, inject } from '@angular/core';
import { parseMarkup } from './parse-markup';

/** Lets the links in a piece of markup open in a new window. */
@Pipe({ name: 'znSetLinkTarget' })
export class SetLinkTargetPipe implements PipeTransform {
  private readonly page = inject(DOCUMENT);

  transform(html: string | null | undefined): string {
    const markup = parseMarkup(this.page, html ?? '');
    markup.querySelectorAll('a[href]').forEach((link) => link.setAttribute('target', '_blank'));
    return markup.innerHTML;
  }
}
