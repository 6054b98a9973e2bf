import { computed, inject, Service } from '@angular/core';
import { Router } from '@angular/router';
import { defer, map, of, switchMap, take, type Observable } from 'rxjs';
import { ZnEnvironment } from '../environment/zn-environment';
import { failureIsTold } from '../feedback/failure-is-told';
import { keepAnswer } from '../gateway/keep-answer';
import { ZnApiService } from '../gateway/zn-api.service';
import type { PlatformLocation } from '../google/platform-location';
import { ZnGoogleService } from '../google/zn-google.service';
import { NoticesService } from '../feedback/notices.service';
import { SavedWhole } from '../saving/saved-whole';
import type { ApprovalSettingsType } from './approval-settings-type';
import type { HorizontalSettings } from './horizontal-settings';
import type { PlatformLayout } from './platform-layout';
import type { UserType } from './user-type';

/** The platform's general settings: place, dates, contact data, what its pages show. */
@Service()
export class HorizontalSettingsService {
  private readonly notices = inject(NoticesService);
  private readonly znApiService = inject(ZnApiService);
  private readonly znGoogleService = inject(ZnGoogleService);
  private readonly environment = inject(ZnEnvironment);

  private readonly settings = new SavedWhole<HorizontalSettings>(
    () => this.znApiService.get('/Horizontal/Settings'),
    (settings) => this.znApiService.post('/Horizontal/Settings', settings),
  );
  private readonly request$ = defer(() => this.settings.load()).pipe(keepAnswer());

  /** Nothing until they have arrived. A change counts once it is saved. */
  readonly horizontalSettings = this.settings.saved;
  /** For switches: as they were moved last. They go back by themselves when the change was refused. */
  readonly chosenSettings = this.settings.value;
  readonly phoneNumber = computed(() => this.horizontalSettings()?.phoneNumber);
  readonly email = computed(() => this.horizontalSettings()?.email);

  constructor() {
    // Start-up finds the back end before the first navigation, but may create this service earlier.
    const router = inject(Router);
    const started$: Observable<unknown> = router.navigated ? of(null) : router.events.pipe(take(1));
    started$.pipe(switchMap(() => this.getGeneralSettings())).subscribe({ error: failureIsTold });
  }

  get schoolName(): string {
    return this.znApiService.schoolName;
  }

  getGeneralSettings(): Observable<HorizontalSettings> {
    const settings = this.horizontalSettings();
    return settings ? of(settings) : this.request$;
  }

  /** Saves some of the settings, which the back end takes as a whole. Answers whether that worked. */
  updateHorizontalSettings(changes: Partial<HorizontalSettings>): Promise<boolean> {
    return this.tellSaved(this.settings.change((stored) => ({ ...stored, ...changes })));
  }

  /** The same for the one setting that has an address of its own. */
  updateHorizontalApprovalSettings(approvalSettingsType: ApprovalSettingsType): Promise<boolean> {
    return this.tellSaved(
      this.settings.change(
        (stored) => ({ ...stored, approvalSettingsType }),
        () => this.znApiService.post(`/Horizontal/ApprovalSettings/${approvalSettingsType}`, null),
      ),
    );
  }

  getGoogleTimeZoneId({ lat, lng }: { lat: number; lng: number }): Observable<string> {
    return this.znGoogleService.getTimeZone(lat, lng).pipe(map(({ timeZoneId }) => timeZoneId));
  }

  getHorizontalLocation(): Observable<PlatformLocation | undefined> {
    return this.getGeneralSettings().pipe(map(({ location }) => location));
  }

  getUserTypes(): Observable<UserType[]> {
    return this.znApiService.get<UserType[] | null>('/UserTypes').pipe(map((types) => types ?? []));
  }

  /** One of the ten pictures for events without their own. */
  getDefaultEventImage(number: number): string {
    return `${this.environment.cdnUrl}/global/event_default_image_${number}.jpg`;
  }

  getPlatformLayout(): Observable<PlatformLayout> {
    return this.znApiService.get('/Horizontal/layout');
  }

  private async tellSaved(saving: Promise<boolean>): Promise<boolean> {
    const isSaved = await saving;
    if (isSaved) {
      this.notices.tell('settingsHaveBeenSaved');
    }
    return isSaved;
  }
}
