import { TestBed } from '@angular/core/testing';
import { ReloadService } from '../../core/navigation/reload.service';
import { UnsavedChangesService } from '../../core/navigation/unsaved-changes.service';
import { provideTestGateway } from '../../testing/gateway';
import { MissingCodeService } from './missing-code.service';
import { UncaughtErrors } from './reports/uncaught-errors';
import { eventually } from '../../testing/eventually';

describe('a part of the page that cannot be loaded', () => {
  const reload = vi.fn();
  const notices = () => [...document.querySelectorAll('mat-snack-bar-container')];

  beforeEach(() => {
    reload.mockReset();
    TestBed.configureTestingModule({
      providers: [provideTestGateway(), { provide: ReloadService, useValue: { reload } }],
    });
    TestBed.inject(MissingCodeService).follow();
  });

  it('leaves the page alone until its member wants to reload it', async () => {
    const errors = TestBed.inject(UncaughtErrors);
    errors.next(new Error('anything else'));
    errors.next(new Error('NG0750'));
    errors.next(new TypeError('Failed to fetch dynamically imported module: /chunk-1.js'));
    await eventually(() => expect(notices()).toHaveLength(1));
    expect(reload).not.toHaveBeenCalled();
    notices()[0]!.querySelector('button')!.click();
    await eventually(() => expect(reload).toHaveBeenCalledOnce());
  });

  it('does not take a page with unsaved changes away', () => {
    const addresses = [true, false].map((hasChanges) => {
      vi.spyOn(TestBed.inject(UnsavedChangesService), 'exist').mockReturnValue(hasChanges);
      TestBed.inject(MissingCodeService).openAnew('#next');
      return location.hash;
    });
    expect(addresses).toEqual(['', '#next']);
    location.hash = '';
  });

  it('offers the reload once there is a connection', async () => {
    const isOnline = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
    TestBed.inject(UncaughtErrors).next(new Error('NG0750'));
    await eventually(() => expect(notices()).toHaveLength(1));
    expect(notices()[0]!.textContent).toContain('no connection');
    expect(notices()[0]!.querySelector('button')).toBeNull();
    isOnline.mockReturnValue(true);
    window.dispatchEvent(new Event('online'));
    await eventually(() => expect(notices().at(-1)!.querySelector('button')).not.toBeNull());
  });
});
