import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting, type TestRequest } from '@angular/common/http/testing';
import type { EnvironmentProviders, Provider } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ZnEnvironment } from '../core/environment/zn-environment';

/** The real gateway, over a back end that the test plays. */
export function provideTestGateway(): (Provider | EnvironmentProviders)[] {
  const environment = { baseUrl: 'https://api.test', bgUrl: 'https://api.test', cdnUrl: 'https://content.test' };
  return [
    provideHttpClient(),
    provideHttpClientTesting(),
    { provide: ZnEnvironment, useValue: { ...environment, linkedinAuthScope: [] } },
  ];
}

/** Answers the one open request to this address, as the back end envelopes its answers. */
export function answer(path: string, data: unknown = null): TestRequest {
  const request = requestTo(path);
  request.flush({ content: { isSuccess: true, data, errors: [] } });
  return request;
}

export function requestTo(path: string): TestRequest {
  return TestBed.inject(HttpTestingController).expectOne(
    ({ urlWithParams }) => urlWithParams === `https://api.test${path}`,
  );
}
