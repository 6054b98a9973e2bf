import { computed, inject, type Signal } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { map } from 'rxjs';
import { RestApiService } from '../../core/gateway/rest-api.service';
import type { ChartSeries } from '../model/figures';

/** One answer of a report, for the card that shows it. */
export interface ReportPart<T = unknown> {
  /** Nothing while it is on its way, and when it did not come. */
  value: Signal<T | undefined>;
  isLoading: Signal<boolean>;
  /** Why it did not come, in the words of the back end where it has any. */
  failure: Signal<string | null>;
  reload: () => void;
  /** Where the same figures stand as a file. */
  csvUrl: Signal<string>;
}

/**
 * Asks for a part of a report, and again whenever its address changes; what an older address answers is dropped.
 * With a body it is posted, once there is one. Made where `inject` works.
 */
export function injectReportPart<T>(address: () => string, body?: () => unknown): ReportPart<T> {
  const restApiService = inject(RestApiService);
  const answer = rxResource({
    params: () => {
      const sent = body?.();
      return body && !sent ? undefined : { address: address(), body: sent };
    },
    stream: ({ params }) =>
      (body ? restApiService.post<T>(params.address, params.body) : restApiService.get<T>(params.address)).pipe(
        map(({ statusCode, data, error }) => {
          if (statusCode < 200 || statusCode > 299) {
            throw new Error(error ?? '');
          }
          return withPoints(data) as T;
        }),
      ),
  });
  return {
    value: computed(() => (answer.hasValue() ? answer.value() : undefined)),
    isLoading: computed(() => answer.isLoading() || answer.status() === 'idle'),
    failure: computed(() => answer.error()?.message ?? null),
    reload: () => answer.reload(),
    csvUrl: computed(() => csvOf(address())),
  };
}

/** A line of a chart that has no points may lack their list. An empty one does no harm to other rows. */
const withPoints = (data: unknown): unknown =>
  Array.isArray(data)
    ? data.map((row: Partial<ChartSeries> | null) =>
        row?.name !== undefined ? { ...row, series: row.series ?? [] } : row,
      )
    : data;

/** Two parts for a card that needs both. Its file is that of the first. */
export const bothOf = <A, B>(one: ReportPart<A>, other: ReportPart<B>): ReportPart<[A, B]> => ({
  value: computed(() => {
    const [first, second] = [one.value(), other.value()];
    return first === undefined || second === undefined ? undefined : [first, second];
  }),
  isLoading: computed(() => one.isLoading() || other.isLoading()),
  failure: computed(() => one.failure() ?? other.failure()),
  reload: () => [one, other].filter((part) => part.failure() !== null).forEach((part) => part.reload()),
  csvUrl: one.csvUrl,
});

/** The address of the file stands before the query. */
export const csvOf = (address: string): string => address.replace(/(?=\?)|$/, '/csv');
