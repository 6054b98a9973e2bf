/*
 * Leads three addresses to one component and one resolver, so the pages differ only in their
 * `data`. The resolver reads `contentTranslationKey` from it, the view reads `titleKey` and
 * `isCookies`.
 */
import type { Routes } from '@angular/router';
import { LegalPageResolver } from './legal-pages/legal-page.resolver';
import { LegalPagesViewComponent } from './legal-pages/legal-pages-view.component';

/**
 * The view reads the text under the name `result`, so a new name here needs the same change there.
 */
const page = { component: LegalPagesViewComponent, resolve: { result: LegalPageResolver } };

/** The privacy policy, its section on cookies, and the terms of use. */
export const legalPagesRoutes: Routes = [
  {
    path: 'privacy-policy',
    title: 'privacyPolicy',
    ...page,
    data: { titleKey: 'privacyPolicy', contentTranslationKey: 'PrivacyPolicyRichText' },
  },
  {
    path: 'privacy-policy/cookies',
    title: 'privacyPolicy',
    ...page,
    data: { titleKey: 'privacyPolicy', contentTranslationKey: 'PrivacyPolicyRichText', isCookies: true },
  },
  {
    path: 'terms-of-use',
    title: 'termsOfUse',
    ...page,
    data: { titleKey: 'termsOfUse', contentTranslationKey: 'TermOfUseRichText' },
  },
];
