/*
 * Checks which addresses count as pages for a small route tree, from areas that load later to
 * nested children and an empty path.
 */
import { TestBed } from '@angular/core/testing';
import { injectPageCheck, provideAreaPages } from './area-pages';

it.each([
  ['/feed', true],
  ['/feed/12?from=mail', true],
  ['/jobs', false],
  ['/groups/5/feed', true],
  ['/groups/5/jobs', false],
  ['/admin/settings/region', true],
  ['/admin/mail', false],
  ['/admin', true],
])('%s leads to a page: %s', (address, isThere) => {
  // Never called: its presence alone makes '/feed/12' count, whereas '/admin/mail' fails because
  // the children of admin are listed.
  const loadChildren = () => [];
  TestBed.configureTestingModule({
    providers: [
      provideAreaPages([
        { path: 'feed', loadChildren },
        { path: 'groups/:id', children: [{ path: 'feed', loadChildren }] },
        {
          path: 'admin',
          children: [
            { path: '', redirectTo: 'settings' },
            { path: 'settings', loadChildren },
          ],
        },
      ]),
    ],
  });
  expect(TestBed.runInInjectionContext(injectPageCheck)(address)).toBe(isThere);
});
