import { signal } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { provideRouter } from '@angular/router';
import { of, throwError } from 'rxjs';
import { ZnDateTimeService } from '../../../core/dates/zn-date-time.service';
import { MobileService } from '../../../core/device/mobile.service';
import { ZnEnvironment } from '../../../core/environment/zn-environment';
import { ZnHeaderService } from '../../../core/notifications/zn-header.service';
import { LanguageService } from '../../../core/translations/language.service';
import { EventLogService } from '../../../core/usage-events/event-log.service';
import { ScrollTriggerComponent } from '../../../shared/lists/scroll-trigger.component';
import { PlatformNotificationsComponent } from './platform-notifications.component';

describe('PlatformNotificationsComponent', () => {
  const log = vi.fn();
  const page = { pageNumber: 1, perPage: 20 };
  const headerService = {
    platformNotificationsPaginationFilter: page,
    getPlatformNotifications: vi.fn(() =>
      of([
        { id: page.pageNumber, link: null, isRead: false, translationKey: `page ${page.pageNumber}`, photoUrls: [] },
      ]),
    ),
    resetPlatformNotificationsCount: vi.fn(() => of(true)),
  };
  let fixture: ComponentFixture<PlatformNotificationsComponent>;
  let bell: HTMLButtonElement;
  const list = () => document.querySelector('.notifications-menu')?.textContent.replace(/\s+/g, ' ').trim();

  beforeEach(() => {
    vi.clearAllMocks();
    page.pageNumber = 1;
    TestBed.configureTestingModule({
      providers: [
        provideRouter([]),
        { provide: ZnHeaderService, useValue: headerService },
        { provide: EventLogService, useValue: { log } },
        { provide: MobileService, useValue: { isMobileModeOn: signal(false) } },
        { provide: ZnEnvironment, useValue: { cdnUrl: '' } },
        { provide: ZnDateTimeService, useValue: { getAge: () => '3 hours ago' } },
        { provide: LanguageService, useValue: { translate: (key: string) => key } },
      ],
    });
    fixture = TestBed.createComponent(PlatformNotificationsComponent);
    bell = (fixture.nativeElement as HTMLElement).querySelector('button')!;
  });

  it('shows the list page by page and clears the count', async () => {
    fixture.componentRef.setInput('notificationsCount', 100);
    fixture.componentRef.setInput('hasNotifications', true);
    await fixture.whenStable();
    expect(bell.querySelector('.count')?.textContent).toBe('99+');

    bell.click();
    await fixture.whenStable();
    expect(log).toHaveBeenCalledWith('userend', 'notification_bell_click', { status: 'flagged', target: '100' });
    expect(list()).toBe('page 1 3 hours ago');

    (
      fixture.debugElement.query(By.directive(ScrollTriggerComponent)).componentInstance as ScrollTriggerComponent
    ).scrolled.emit();
    await fixture.whenStable();
    expect(list()).toBe('page 1 3 hours ago page 2 3 hours ago');

    document.querySelector<HTMLElement>('.notifications-menu button')!.click();
    await fixture.whenStable();
    expect(bell.querySelector('.count')).toBeNull();
    expect(page.pageNumber).toBe(1);
  });

  it('tells when the list does not come, and asks for it again at the next opening', async () => {
    headerService.getPlatformNotifications.mockReturnValueOnce(throwError(() => ({})));
    fixture.componentRef.setInput('hasNotifications', true);
    await fixture.whenStable();
    bell.click();
    await fixture.whenStable();
    expect(list()).toContain('ErrorMessageGenericError');

    bell.click();
    await fixture.whenStable();
    bell.click();
    await fixture.whenStable();
    expect(list()).toBe('page 1 3 hours ago');
  });

  it('asks for nothing while the member has no notification', async () => {
    await fixture.whenStable();
    bell.click();
    await fixture.whenStable();
    expect(list()).toContain('notificationBell_YouHaveNoNotificationsYet');
    expect(log).toHaveBeenCalledWith('userend', 'notification_bell_click', { status: 'not flagged' });
    expect(headerService.getPlatformNotifications).not.toHaveBeenCalled();
    expect(headerService.resetPlatformNotificationsCount).not.toHaveBeenCalled();
  });
});
