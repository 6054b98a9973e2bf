import { computed, inject, type Signal } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { filter, map, type Observable, of } from 'rxjs';
import { isNativeApp } from '../core/device/native-app';
import { RestApiService } from '../core/gateway/rest-api.service';

/** Asks whether the member can call somebody. Never in the phone app; nothing is answered when the back end cannot tell. */
export function injectCallCheck(): (userId: number) => Observable<boolean> {
  const restApiService = inject(RestApiService);
  return (userId) =>
    isNativeApp()
      ? of(false)
      : restApiService.get<boolean>(`/video-chat/enabled/${userId}`).pipe(
          filter(({ data }) => data !== undefined),
          map(({ data }) => data === true),
        );
}

/** Whether the member can call somebody. Not while the answer is on its way, nor when there is none. */
export function injectCanCall(userId: () => number | null | undefined): Signal<boolean> {
  const check = injectCallCheck();
  const answer = rxResource({ params: () => userId() || undefined, stream: ({ params }) => check(params) });
  return computed(() => answer.hasValue() && answer.value());
}
