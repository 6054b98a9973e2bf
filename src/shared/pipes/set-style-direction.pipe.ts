import { Pipe, type PipeTransform } from '@angular/core';
import { textDirection } from '../../core/browser/text-direction';

/** Wraps markup in a block that is written in the direction of its first letter; links do not count. */
@Pipe({ name: 'znSetStyleDirection' })
export class SetStyleDirectionPipe implements PipeTransform {
  transform(html: string | null | undefined): string {
    if (!html) {
      return '';
    }
    const { body } = new DOMParser().parseFromString(html, 'text/html');
    const block = body.ownerDocument.createElement('div');
    block.innerHTML = body.innerHTML;
    body.querySelectorAll('a').forEach((link) => link.remove());
    block.dir = textDirection(body.innerHTML.replace(/<\/?(div|p|span)>/g, ''));
    return block.outerHTML;
  }
}
