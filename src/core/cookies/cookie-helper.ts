import { DOCUMENT } from '@angular/common';
import { inject, Service } from '@angular/core';

/** The page's cookies. */
@Service()
export class CookieHelper {
  private readonly document = inject(DOCUMENT);

  getCookieValueOrEmpty(name: string): string {
    const cookies = this.document.cookie.split(';').map((cookie) => cookie.split('='));
    const cookie = cookies.find(([key]) => key?.trim() === name);
    return cookie?.slice(1).join('=').trim() ?? '';
  }

  deleteCookie(name: string): void {
    this.document.cookie = `${name}=; Max-Age=0`;
  }
}
