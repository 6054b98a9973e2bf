/*
 * Hides a badge in the dialog, closes the dialog, and only then answers the request. The page must
 * keep the change when it was stored and undo it when it was refused, although the component is
 * gone by then.
 */
import { TestBed } from '@angular/core/testing';
import { MAT_DIALOG_DATA } from '@angular/material/dialog';
import { ActivatedRoute, provideRouter } from '@angular/router';
import { of } from 'rxjs';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { provideTestGateway, requestTo } from '../../testing/gateway';
import { ProfilePage } from './profile-page';
import { UserBadgesDialogComponent } from './user-badges-dialog.component';

it.each([
  ['hides a badge on the page, however the dialog is closed', 200, false],
  ['shows it again when that is refused', 500, true],
])('%s', (_, status, isVisible) => {
  // Only the fields that the page and the dialog read; the badge starts as earned and visible, so
  // its switch is on.
  const userProfile = { id: 7, badges: [{ id: 3, name: 'Rower', isEarned: true, isVisible: true }] };
  TestBed.configureTestingModule({
    providers: [
      provideTestGateway(),
      provideRouter([]),
      ProfilePage,
      { provide: ActivatedRoute, useValue: { data: of({ userProfile }) } },
      { provide: MAT_DIALOG_DATA, useExisting: ProfilePage },
      { provide: EventLogService, useValue: { log: vi.fn() } },
    ],
  });
  // Asks the page and not the dialog, because the page outlives it. `useExisting` makes both share
  // one instance.
  const isShown = () => TestBed.inject(ProfilePage).profile().badges[0]!.isVisible;
  const fixture = TestBed.createComponent(UserBadgesDialogComponent);
  fixture.detectChanges();
  (fixture.nativeElement as HTMLElement).querySelector('input')!.click();
  // Hidden before any answer has come.
  expect(isShown()).toBe(false);
  fixture.destroy();
  // Both cases send the same body, so the status alone decides: 200 leaves the badge hidden, 500
  // brings it back.
  requestTo('/user-badges/3/visible').flush(
    { content: { isSuccess: true, data: true, errors: [] } },
    { status, statusText: '' },
  );
  expect(isShown()).toBe(isVisible);
});
