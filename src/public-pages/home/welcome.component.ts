import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { map, type Observable, of, switchMap } from 'rxjs';
import { MobileService } from '../../core/device/mobile.service';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import { ZendeskService } from '../../core/help-desk/zendesk.service';
import { orElse } from '../../core/helpers/or-else';
import { UsersService } from '../../core/member/users.service';
import { WelcomeService } from '../../core/registration/welcome.service';
import { HorizontalSettingsService } from '../../core/settings/horizontal-settings.service';
import { SubscriptionService } from '../../core/settings/subscription.service';
import { LocalStorageKey } from '../../core/storage/local-storage-key';
import { ZnLocalStorageService } from '../../core/storage/zn-local-storage.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { PwaService } from '../../core/web-push/pwa.service';
import { RtlDirective } from '../../shared/directives/rtl.directive';
import { TranslateDirective } from '../../shared/directives/translate.directive';
import { AvatarComponent } from '../../shared/people/avatar.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { EventPreviewsComponent } from './event-previews.component';
import { GetStartedDialogComponent } from './get-started-dialog.component';
import { HomeCoverComponent } from './home-cover.component';
import { JobPreviewsComponent } from './job-previews.component';
import type { EventPreview, JobPreview } from './previews';
import { VisitorNoticesComponent } from './visitor-notices.component';

const RECENT_MEMBERS = 16;

/** What the community offers, and the ways into it. */
@Component({
  selector: 'welcome',
  imports: [
    AvatarComponent,
    EventPreviewsComponent,
    GetStartedDialogComponent,
    HomeCoverComponent,
    JobPreviewsComponent,
    RtlDirective,
    TranslateDirective,
    TranslatePipe,
    VisitorNoticesComponent,
  ],
  templateUrl: './welcome.component.html',
  styleUrl: './welcome.component.scss',
})
export class WelcomeComponent {
  private readonly znApiService = inject(ZnApiService);
  private readonly usersService = inject(UsersService);
  private readonly znLocalStorageService = inject(ZnLocalStorageService);
  private readonly welcomeService = inject(WelcomeService);
  private readonly mobileService = inject(MobileService);
  private readonly settings$ = inject(HorizontalSettingsService).getGeneralSettings();

  protected readonly image1 = this.znApiService.bodyFirstImageUrl;
  protected readonly image2 = this.znApiService.bodySecondImageUrl;
  protected readonly features = toSignal(inject(SubscriptionService).getFeatureSettings().pipe(orElse(null)));
  protected readonly recentMembers = toSignal(
    this.usersService.getRecentlyJoinedUsers(RECENT_MEMBERS).pipe(orElse(null)),
  );
  protected readonly eventsPreview = toSignal(
    this.previews<EventPreview>('/events/public-preview', 'enableEventsOnHomePage'),
  );
  protected readonly jobsPreview = toSignal(this.previews<JobPreview>('/jobs/public-preview', 'enableJobsOnHomePage'));
  protected readonly showGetStarted = this.welcomeService.showGetStarted;
  protected readonly errorKey = inject(ActivatedRoute).snapshot.queryParamMap.get('error');
  protected readonly hasNotice = computed(() => this.usersService.isCurrentUserNotApproved() || this.errorKey !== null);
  protected readonly isShowHomepageNewMembers = computed(
    () => !this.mobileService.isMobileModeOn() && this.features()?.isShowHomepageNewMembers,
  );

  constructor() {
    // Whoever has signed out is a visitor again. Those who wait for approval still read here how things stand.
    if (!this.znLocalStorageService.ownToken && !this.usersService.isCurrentUserNotApproved()) {
      this.usersService.currentUser.set(null);
    }
    const type = this.mobileService.isMobileModeOn() ? 'mobile' : 'desktop';
    inject(EventLogService).log('userend', 'enter_site', { type, target: inject(PwaService).getAppMode() }, true);
    inject(ZendeskService).logout();
  }

  /** What the visitor wants to see is opened after signing in. */
  protected getStarted(event: Event, path?: string): void {
    if (path) {
      this.znLocalStorageService.set(LocalStorageKey.lastRequestedPath, path);
    }
    this.welcomeService.setShowGetStarted(event.currentTarget as HTMLElement);
  }

  private previews<T>(
    path: string,
    setting: 'enableEventsOnHomePage' | 'enableJobsOnHomePage',
  ): Observable<T[] | null> {
    return this.settings$.pipe(
      switchMap((settings) => (settings[setting] ? this.znApiService.get<T[] | null>(path) : of(null))),
      map((list) => (list?.length ? list : null)),
      orElse(null),
    );
  }
}
