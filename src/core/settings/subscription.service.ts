import { inject, Service, signal } from '@angular/core';
import { defer, forkJoin, map, of, tap, type Observable } from 'rxjs';
import { ApiServerType } from '../gateway/api-server-type';
import { keepAnswer } from '../gateway/keep-answer';
import { ZnApiService } from '../gateway/zn-api.service';
import { LanguageService } from '../translations/language.service';
import type { LanguageTranslationItem } from '../translations/translation-key-value';
import type { AdditionalSetting } from './additional-setting';
import type { FeatureSettings } from './feature-settings';
import { PlatformLandingPage } from './platform-landing-page';
import type { UserOptionType } from './user-option-type';
import type { UserSubscription } from './user-subscription';

/** Which features the platform has, and the options that members can subscribe to. */
@Service()
export class SubscriptionService {
  private readonly znApiService = inject(ZnApiService);
  private readonly languageService = inject(LanguageService);

  private readonly request$ = defer(() =>
    this.znApiService.get<FeatureSettings>('/GeneralSettings/feature-settings'),
  ).pipe(
    map((settings) => ({
      ...settings,
      isAutomaticEmailsEnabled: Boolean(
        settings?.isMentoringAutomaticEmailsEnabled ||
        settings?.isBirthdayAutomaticEmailsEnabled ||
        settings?.isClassAutomaticEmailsEnabled,
      ),
    })),
    tap((settings) => this.featureSettings.set(settings)),
    keepAnswer(),
  );

  /** Nothing until somebody has asked for them. */
  readonly featureSettings = signal<FeatureSettings | null>(null);

  get platformLandingPagePath(): string {
    return this.featureSettings()?.platformLandingPage === PlatformLandingPage.Mentoring ? '/mentoring' : '/feed';
  }

  getFeatureSettings(): Observable<FeatureSettings> {
    const settings = this.featureSettings();
    return settings ? of(settings) : this.request$;
  }

  getAdditionalSettings(type: UserOptionType): Observable<AdditionalSetting[]> {
    return this.znApiService.get(`/GeneralSettings/AdditionalSettings/${type}`);
  }

  /** Saves the options and the introduction above them, which is given by language. */
  updateSubscriptions(
    options: readonly AdditionalSetting[],
    introductions: Readonly<Record<number, { content: string }>>,
  ): Observable<AdditionalSetting[]> {
    for (const [languageId, { content }] of Object.entries(introductions)) {
      this.languageService.setTranslation(
        [{ TranslationKey: 'SubscriptionIntroduction', TranslationValue: content }],
        Number(languageId),
      );
    }
    return this.znApiService.put('/GeneralSettings/AdditionalSettings', options);
  }

  updateSubscriptionTitle(items: readonly LanguageTranslationItem[], silent = false): void {
    const saves = items.map(({ sharedLanguageId, translationData }) =>
      translationData.TranslationValue
        ? this.languageService.setTranslation([translationData], sharedLanguageId)
        : this.languageService.removeTranslation([translationData], sharedLanguageId),
    );
    forkJoin(saves).subscribe((areSaved) => {
      if (!silent && areSaved.every(Boolean)) {
        this.languageService.announceUpdate();
      }
    });
  }

  getUserSubscriptions(userId: number): Observable<{ userOptions: UserSubscription[] }> {
    return this.znApiService.get(`/user-settings/${userId}/subscriptions/`);
  }

  updateSubscriptionEntries(entries: readonly UserSubscription[] | null, userId: number): Observable<boolean> {
    return this.znApiService.put(`/user-settings/${userId}/subscriptions`, entries).pipe(map(Boolean));
  }

  /** The back end prepares the file and sends it by e-mail. */
  downloadUsersSubscriptionData(): Observable<unknown> {
    return this.znApiService.post(
      '/GeneralSettings/users-subscription-data',
      null,
      undefined,
      ApiServerType.backgroundServerUrl,
    );
  }

  affiliationsHasSubscription(options: readonly AdditionalSetting[], userTypeIds: readonly number[]): boolean {
    return options.some((option) => this.isSubscriptionActiveForUserType(option, userTypeIds));
  }

  isSubscriptionActiveForUserType(option: AdditionalSetting, userTypeIds: readonly number[]): boolean {
    return option.userTypeIds.some((id) => userTypeIds.includes(id));
  }
}
