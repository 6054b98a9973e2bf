import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { provideTestGateway } from '../../testing/gateway';
import { injectPageRefusal } from './refuse-page';

it.each([
  ['/feed', '/feed'],
  ['/?error=sessionended', '/home'],
  ['/login', '/home'],
])('a page that is refused to somebody on %s leads to %s', async (pageInView, end) => {
  const refused = { path: 'refused', canActivate: [() => injectPageRefusal()()], children: [] };
  const paths = ['', 'feed', 'login', 'home'].map((path) => ({ path, children: [] }));
  TestBed.configureTestingModule({
    providers: [
      provideTestGateway(),
      provideRouter([refused, { path: 'redirectToRoot', redirectTo: 'home' }, ...paths]),
    ],
  });
  const router = TestBed.inject(Router);
  await router.navigateByUrl(pageInView);
  await router.navigateByUrl('/refused');
  expect(router.url).toBe(end);
});
