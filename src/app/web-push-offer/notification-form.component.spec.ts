/*
 * Checks with a fake clock that the form appears after five seconds, and that either button hides
 * it. Accepting subscribes once and stores no time; postponing stores the time and does not
 * subscribe.
 */
import { TestBed } from '@angular/core/testing';
import { LocalStorageKey } from '../../core/storage/local-storage-key';
import { LanguageService } from '../../core/translations/language.service';
import { PwaService } from '../../core/web-push/pwa.service';
import { NotificationFormComponent } from './notification-form.component';

describe('NotificationFormComponent', () => {
  const pwaService = { unsubscribe: vi.fn(), subscribeToNotifications: vi.fn().mockResolvedValue(undefined) };

  beforeEach(() => {
    // Has to come before the component is created, or its timer would run on the real clock.
    vi.useFakeTimers();
    TestBed.configureTestingModule({
      providers: [
        { provide: PwaService, useValue: pwaService },
        { provide: LanguageService, useValue: { translate: (key: string) => key, currentTranslation: () => ({}) } },
      ],
    });
  });

  afterEach(() => vi.useRealTimers());

  it.each([
    ['allowAllCapitals', 1, null],
    ['laterAllCapitals', 0, '1700000005000'],
  ])('comes after five seconds and goes with %s', (label, subscriptions, postponed) => {
    // The fake clock also moves the date: 1700000000000 plus the 5000 ms advanced below gives the
    // stored "1700000005000".
    vi.setSystemTime(1_700_000_000_000);
    localStorage.removeItem(LocalStorageKey.notificationPostponeTime);
    // Both rows share this mock, and without clearing it the second would still count the first
    // one's call.
    pwaService.subscribeToNotifications.mockClear();
    const fixture = TestBed.createComponent(NotificationFormComponent);
    const card = fixture.nativeElement as HTMLElement;
    fixture.detectChanges();
    expect(pwaService.unsubscribe).toHaveBeenCalled();
    expect(card.classList).not.toContain('visible');

    vi.advanceTimersByTime(5000);
    fixture.detectChanges();
    expect(card.classList).toContain('visible');

    // The stubbed translate returns the key itself, so a button is found by its key.
    [...card.querySelectorAll('button')].find(({ textContent }) => textContent.trim() === label)!.click();
    fixture.detectChanges();
    expect(card.classList).not.toContain('visible');
    expect(pwaService.subscribeToNotifications).toHaveBeenCalledTimes(subscriptions);
    expect(localStorage.getItem(LocalStorageKey.notificationPostponeTime)).toBe(postponed);
  });
});
