import { TestBed } from '@angular/core/testing';
import {
  type ActivatedRouteSnapshot,
  convertToParamMap,
  provideRouter,
  RedirectCommand,
  type RouterStateSnapshot,
} from '@angular/router';
import { firstValueFrom, type Observable } from 'rxjs';
import { answer, provideTestGateway } from '../testing/gateway';
import { editOptionsResolver } from './profile.resolvers';

it.each([
  ['the error page where the profile has some', [{ id: 1 }], true],
  ['the form where the profile has none either', [], false],
])('opens, when no fields come, %s', async (_, categoryFieldsForUserProfile, isErrorPage) => {
  TestBed.configureTestingModule({ providers: [provideTestGateway(), provideRouter([])] });
  const route = { paramMap: convertToParamMap({ id: '7' }) } as ActivatedRouteSnapshot;
  const options$ = TestBed.runInInjectionContext(() => editOptionsResolver(route, {} as RouterStateSnapshot));
  const options = firstValueFrom(options$ as Observable<unknown>);
  answer('/CategoryFields/ForSelect?userId=7');
  answer('/mentorship/settings/7');
  answer('/UserProfile/ForEdit/7', { id: 7, categoryFieldsForUserProfile });
  expect((await options) instanceof RedirectCommand).toBe(isErrorPage);
});
