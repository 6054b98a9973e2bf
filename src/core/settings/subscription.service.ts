/*
 * Reads and saves settings through the API gateway. The feature settings are the only part with
 * state: the first subscriber to `request$` starts the request, its answer goes into the
 * `featureSettings` signal, and from then on callers and the landing page path are served from
 * that signal. The lists of options and the members' subscriptions are not stored here; their
 * methods pass on what the gateway answers. The last two methods send nothing and only compare
 * user type ids.
 */
import { inject, Service, signal } from '@angular/core';
import { defer, map, of, tap, type Observable } from 'rxjs';
import { ApiServerType } from '../gateway/api-server-type';
import { keepAnswer } from '../gateway/keep-answer';
import type { RequestOptions } from '../gateway/request-options';
import { ZnApiService } from '../gateway/zn-api.service';
import type { AdditionalSetting } from './additional-setting';
import type { FeatureSettings } from './feature-settings';
import { PlatformLandingPage } from './platform-landing-page';
import type { UserOptionType } from './user-option-type';
import type { UserSubscription } from './user-subscription';

/** Which features the platform has, and the options that members can subscribe to. */
@Service()
export class SubscriptionService {
  private readonly znApiService = inject(ZnApiService);

  /**
   * `defer` puts off the call to the gateway until somebody subscribes. The three flags are folded
   * into one boolean, so missing flags count as false: with only the birthday flag set the result
   * is true. A null answer still becomes an object, holding just `isAutomaticEmailsEnabled:
   * false`, and therefore counts as loaded in `getFeatureSettings`. The signal is set before
   * `keepAnswer`, as part of the request itself and not for each subscriber.
   */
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

  /**
   * Gives '/feed' as long as the settings have not arrived, also on a platform that lands on
   * mentoring. Whoever needs the final path has to wait for `getFeatureSettings` first, or read
   * this where a change of the signal is noticed.
   */
  get platformLandingPagePath(): string {
    return this.featureSettings()?.platformLandingPage === PlatformLandingPage.Mentoring ? '/mentoring' : '/feed';
  }

  /**
   * The choice is made when the method is called, not on subscription. Once the signal is filled,
   * the answer comes synchronously.
   */
  getFeatureSettings(): Observable<FeatureSettings> {
    const settings = this.featureSettings();
    return settings ? of(settings) : this.request$;
  }

  /**
   * A null answer becomes an empty list, so callers can loop over it without a check.
   */
  getAdditionalSettings(type: UserOptionType): Observable<AdditionalSetting[]> {
    return this.znApiService
      .get<AdditionalSetting[] | null>(`/GeneralSettings/AdditionalSettings/${type}`)
      .pipe(map((settings) => settings ?? []));
  }

  /** Saves the whole list, free records included. */
  updateSubscriptions(options: readonly AdditionalSetting[]): Observable<unknown> {
    return this.znApiService.put('/GeneralSettings/AdditionalSettings', options);
  }

  getUserSubscriptions(userId: number): Observable<{ userOptions: UserSubscription[] }> {
    return this.znApiService.get(`/user-settings/${userId}/subscriptions/`);
  }

  updateSubscriptionEntries(
    entries: readonly UserSubscription[] | null,
    userId: number,
    options?: RequestOptions,
  ): Observable<unknown> {
    return this.znApiService.put(`/user-settings/${userId}/subscriptions`, entries, options);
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

  /**
   * One matching option is enough; an empty list of options gives false.
   */
  affiliationsHasSubscription(options: readonly AdditionalSetting[], userTypeIds: readonly number[]): boolean {
    return options.some((option) => this.isSubscriptionActiveForUserType(option, userTypeIds));
  }

  /**
   * True when the two lists of ids share at least one: [2, 5] against [5, 7] matches on 5. An
   * option without `userTypeIds` is active for nobody, not for everybody.
   */
  isSubscriptionActiveForUserType(option: AdditionalSetting, userTypeIds: readonly number[]): boolean {
    return option.userTypeIds?.some((id) => userTypeIds.includes(id)) ?? false;
  }
}
