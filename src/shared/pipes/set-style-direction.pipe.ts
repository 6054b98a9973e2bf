import { DOCUMENT, Pipe, type PipeTransform, inject } from '@angular/core';
import { textDirection } from '../../core/browser/text-direction';
import { parseMarkup } from './parse-markup';

/** Wraps markup in a block that is written in the direction of its first letter; links do not count. */
@Pipe({ name: 'znSetStyleDirection' })
export class SetStyleDirectionPipe implements PipeTransform {
  private readonly page = inject(DOCUMENT);

  transform(html: string | null | undefined): string {
    if (!html) {
      return '';
    }
    const markup = parseMarkup(this.page, html);
    const block = markup.ownerDocument.createElement('div');
    block.innerHTML = markup.innerHTML;
    markup.querySelectorAll('a').forEach((link) => link.remove());
    block.dir = textDirection(/\p{L}/u.exec(markup.textContent)?.[0]);
    return block.outerHTML;
  }
}
