/*
 * Runs the service against a stub of LanguageService whose `translate` gives back the name itself
 * when it has no text, which is how the service tells that a text is missing.
 */
import { TestBed } from '@angular/core/testing';
import { firstValueFrom, of } from 'rxjs';
import { LanguageService } from '../../core/translations/language.service';
import { LegalPagesService } from './legal-pages.service';

describe('LegalPagesService', () => {
  const policy = 'PrivacyPolicyRichText';
  const terms = 'TermOfUseRichText';
  const parts = { TermsOfUseHtmlPart1: '<p>1', TermsOfUseHtmlPart2: '2</p>' };

  // The columns are the texts known beforehand, what a request adds, the content expected and the
  // ids expected in the request. For terms in two parts, '<p>1' and '2</p>' join to '<p>12</p>'.
  it.each([
    ['a text that is there', policy, { [policy]: 'Ours' }, {}, 'Ours', undefined],
    ['a text that has to be fetched', policy, {}, { [policy]: 'Ours' }, 'Ours', [843]],
    ['terms in two parts', terms, {}, parts, '<p>12</p>', [844, 1660, 1661]],
    ['terms that are whole', terms, {}, { [terms]: 'Whole', ...parts }, 'Whole', [844, 1660, 1661]],
    ['nothing when the request fails', policy, {}, null, undefined, [843]],
  ] as const)('shows %s', async (_, key, known, answer, content, requested) => {
    let texts: Record<string, string> = known;
    // An answer of null stands for a failed request: it adds no text and reports false.
    const initTranslation = vi.fn<LanguageService['initTranslation']>(() => {
      texts = { ...texts, ...answer };
      return of(answer !== null);
    });
    TestBed.configureTestingModule({
      providers: [
        {
          provide: LanguageService,
          useValue: { currentLanguage: () => 2, initTranslation, translate: (name: string) => texts[name] ?? name },
        },
      ],
    });
    const page = await firstValueFrom(TestBed.inject(LegalPagesService).getLegalPageForView(key));
    expect(page?.content).toBe(content);
    // Without a call this is undefined, so the first row also proves that a known text is not
    // requested.
    expect(initTranslation.mock.calls[0]?.[1]).toEqual(requested);
  });
});
