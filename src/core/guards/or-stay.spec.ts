import { inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { map } from 'rxjs';
import { eventually } from '../../testing/eventually';
import { provideTestGateway, requestTo } from '../../testing/gateway';
import { ZnEnvironment } from '../environment/zn-environment';
import { ZnErrorsService } from '../feedback/zn-errors.service';
import { ZnApiService } from '../gateway/zn-api.service';
import { injectOrStay } from './or-stay';

const error = { message: 'No.' };

it.each([
  ['the server’s own trouble', { httpStatusCode: 500, error }],
  ['a refusal', { httpStatusCode: 400, error }],
])('a link that leads nowhere because of %s says so once', async (_, body) => {
  const ask = () => inject(ZnApiService).get('/group').pipe(map(Boolean), injectOrStay());
  TestBed.configureTestingModule({
    providers: [
      provideTestGateway(),
      provideRouter([
        { path: 'groups', children: [] },
        { path: 'groups/12', canActivate: [ask], children: [] },
      ]),
    ],
  });
  TestBed.inject(ZnEnvironment).production = true;
  const told = vi.fn();
  TestBed.inject(ZnErrorsService).getAppError().subscribe(told);
  TestBed.inject(ZnErrorsService).getHttpError().subscribe(told);
  const router = TestBed.inject(Router);
  await router.navigateByUrl('/groups');
  const end = router.navigateByUrl('/groups/12');
  await eventually(() => requestTo('/group').flush(body, { status: body.httpStatusCode, statusText: 'No' }));
  expect([await end, router.url]).toEqual([false, '/groups']);
  expect(told).toHaveBeenCalledOnce();
});
