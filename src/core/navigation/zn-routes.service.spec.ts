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
    ['/resources', 0],
  ])('opens %s at its top, unless it has a place of its own', async (address, count) => {
    await TestBed.inject(Router).navigateByUrl(address);
    expect(scrollTo).toHaveBeenCalledTimes(count);
  });
});
