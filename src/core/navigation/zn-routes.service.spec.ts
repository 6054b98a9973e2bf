import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { RouteLeaveGuard } from '../guards/route-leave.guard';
import { ZnRoutesService } from './zn-routes.service';

describe('ZnRoutesService', () => {
  const scrollTo = vi.fn();

  beforeEach(() => {
    vi.spyOn(window, 'scrollTo').mockImplementation(scrollTo.mockClear());
    const page = { canDeactivate: [RouteLeaveGuard], children: [] };
    TestBed.configureTestingModule({
      providers: [provideRouter(['feed', 'directory', 'resources'].map((path) => ({ path, ...page })))],
    });
    TestBed.inject(ZnRoutesService).follow();
  });
  afterEach(() => vi.restoreAllMocks());

  it.each([
    ['/feed', 1],
    ['/directory#people', 0],
    ['/resources', 0],
  ])('opens %s at its top, unless it has a place of its own', async (address, count) => {
    await TestBed.inject(Router).navigateByUrl(address);
    expect(scrollTo).toHaveBeenCalledTimes(count);
  });

  it('holds the member on a page with unsaved changes, and tells it where to', async () => {
    const router = TestBed.inject(Router);
    const routes = TestBed.inject(ZnRoutesService);
    const wanted: string[] = [];
    routes.userActions.subscribe(({ event }) => wanted.push(event.url));
    await router.navigateByUrl('/feed');
    routes.isRouteLeaveDeactivated = false;
    await router.navigateByUrl('/directory');
    expect([router.url, routes.titleString()]).toEqual(['/feed', 'feed']);
    routes.isRouteLeaveDeactivated = true;
    await router.navigateByUrl(wanted.at(-1)!);
    expect([router.url, routes.titleString()]).toEqual(['/directory', 'directory']);
  });
});
