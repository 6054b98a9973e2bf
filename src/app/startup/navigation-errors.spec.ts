import { TestBed } from '@angular/core/testing';
import { provideRouter, Router, type Routes, withNavigationErrorHandler, withRouterConfig } from '@angular/router';
import { ZnErrorsService } from '../../core/feedback/zn-errors.service';
import { handleNavigationError } from './navigation-errors';

describe('a first page that fails', () => {
  const fail = () => Promise.reject(new TypeError('Failed to fetch dynamically imported module'));

  async function open(errorPage: Routes[number]): Promise<{ url: string; reports: number }> {
    TestBed.configureTestingModule({
      providers: [
        provideRouter(
          [{ path: 'feed', loadChildren: fail }, errorPage],
          withNavigationErrorHandler(handleNavigationError),
          withRouterConfig({ resolveNavigationPromiseOnError: true }),
        ),
      ],
    });
    let reports = 0;
    TestBed.inject(ZnErrorsService)
      .getHttpError()
      .subscribe(() => reports++);
    const router = TestBed.inject(Router);
    await router.navigateByUrl('/feed');
    return { url: router.url, reports };
  }

  it('gives way to the error page', async () =>
    expect(await open({ path: 'errors/500', children: [] })).toEqual({ url: '/errors/500', reports: 0 }));

  it('is reported when not even the error page can be loaded', async () =>
    expect(await open({ path: 'errors/500', loadChildren: fail })).toEqual({ url: '/', reports: 1 }));
});
