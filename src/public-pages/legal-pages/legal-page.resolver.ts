/*
 * Asks LegalPagesService for the text named in the route's data and hands it to the router, which
 * opens the page only after the answer. A null answer becomes a redirect.
 */
import { inject, Service } from '@angular/core';
import { type ActivatedRouteSnapshot, RedirectCommand, type Resolve, Router } from '@angular/router';
import { map, type Observable } from 'rxjs';
import type { TranslationKeyId } from '../../core/translations/translation-key-id';
import { type LegalPage, LegalPagesService } from './legal-pages.service';

/** Brings a legal text before its page opens. Without the text the page before stays. */
@Service()
export class LegalPageResolver implements Resolve<LegalPage> {
  private readonly router = inject(Router);
  private readonly legalPagesService = inject(LegalPagesService);

  resolve({ data }: ActivatedRouteSnapshot): Observable<LegalPage | RedirectCommand> {
    // While the navigation is under way, `router.url` is still the address of the page before, so
    // the redirect leads back there.
    return this.legalPagesService
      .getLegalPageForView(data['contentTranslationKey'] as keyof typeof TranslationKeyId)
      .pipe(map((page) => page ?? new RedirectCommand(this.router.parseUrl(this.router.url))));
  }
}
