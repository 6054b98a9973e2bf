import { Pipe, type PipeTransform, inject } from '@angular/core';
import { DomSanitizer, type SafeHtml } from '@angular/platform-browser';
import { sanitiseHtml } from '../../core/browser/sanitise-html';

/**
 * Markup that a person wrote, cleaned so that a view can show it. Raw only for embed codes, which need their scripts, and
 * for the client's own drawings.
 */
@Pipe({ name: 'safeHtml' })
export class SafeHtmlPipe implements PipeTransform {
  private readonly sanitizer = inject(DomSanitizer);

  transform(html: string | null | undefined, trustRaw = false): SafeHtml {
    return this.sanitizer.bypassSecurityTrustHtml(trustRaw ? (html ?? '') : sanitiseHtml(html ?? ''));
  }
}
