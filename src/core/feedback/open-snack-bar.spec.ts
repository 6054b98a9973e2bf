/*
 * Checks that a notice outlives the injector it was asked with, but not the application.
 */
import { createEnvironmentInjector, EnvironmentInjector } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { openSnackBar } from './open-snack-bar';

describe('openSnackBar', () => {
  it('shows a notice whose page has gone meanwhile, and none once the application has ended', async () => {
    const application = TestBed.inject(EnvironmentInjector);
    const page = createEnvironmentInjector([], application);
    const notice = openSnackBar(page, 'Saved');
    // Destroyed before the `await`, while `openSnackBar` still waits for its import; it has
    // fetched the `ApplicationRef` by then.
    page.destroy();
    expect((await notice)?.instance).toMatchObject({ data: { message: 'Saved' } });

    const late = openSnackBar(application, 'Too late');
    TestBed.resetTestingModule();
    expect(await late).toBeUndefined();
  });
});
