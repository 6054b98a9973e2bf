import { Pipe, type PipeTransform } from '@angular/core';

/** Lets the links in a piece of markup open in a new window. */
@Pipe({ name: 'znSetLinkTarget' })
export class SetLinkTargetPipe implements PipeTransform {
  transform(html: string | null | undefined): string {
    if (!html) {
      return '';
    }
    const { body } = new DOMParser().parseFromString(html, 'text/html');
    body.querySelectorAll('a[href]').forEach((link) => link.setAttribute('target', '_blank'));
    return body.innerHTML;
  }
}
