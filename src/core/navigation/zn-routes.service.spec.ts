import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { ZnRoutesService } from './zn-routes.service';

describe('ZnRoutesService', () => {
  const scrollTo = vi.fn();

  beforeEach(() => {
    vi.spyOn(window, 'scrollTo').mockImplementation(scrollTo.mockClear());
    TestBed.configureTestingModule({
      providers: [provideRouter(['feed', 'directory', 'resources'].map((path) => ({ path, children: [] })))],
    });
    TestBed.inject(ZnRoutesService).follow();
  });
  afterEach(() => vi.restoreAllMocks());

  it.each([
    ['/feed', 1],
    ['/directory#people', 0],
    ['/resources', 1],
  ])('opens %s at its top, unless it has a place of its own', async (address, count) => {
    await TestBed.inject(Router).navigateByUrl(address);
    expect(scrollTo).toHaveBeenCalledTimes(count);
  });

  it('stays where it is while a page keeps another order in its address', async () => {
    const router = TestBed.inject(Router);
    await router.navigateByUrl('/resources');
    scrollTo.mockClear();
    await router.navigate([], { queryParams: { sortType: 1 }, queryParamsHandling: 'merge' });
    expect(scrollTo).not.toHaveBeenCalled();
  });
});
