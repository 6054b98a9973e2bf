import { computed, inject, type Signal } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { map } from 'rxjs';
import { isNativeApp } from '../core/device/native-app';
import { RestApiService } from '../core/gateway/rest-api.service';

/** Whether the member can call somebody. Never in the phone app, and not while the answer is on its way. */
export function injectCanCall(userId: () => number | null | undefined): Signal<boolean> {
  const restApiService = inject(RestApiService);
  const answer = rxResource({
    params: () => (isNativeApp() ? undefined : userId() || undefined),
    stream: ({ params }) => restApiService.get<boolean>(`/video-chat/enabled/${params}`).pipe(map(({ data }) => data)),
    defaultValue: false,
  });
  return computed(() => answer.value() === true);
}
