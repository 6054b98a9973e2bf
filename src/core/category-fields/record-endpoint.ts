import { map, type Observable } from 'rxjs';
import { emptyRefuses } from '../gateway/request-options';
import type { ZnApiService } from '../gateway/zn-api.service';

/** Reads and writes one kind of record at its address. The operations can be handed on by themselves. */
export class RecordEndpoint<T extends { id: number }> {
  constructor(
    private readonly znApiService: ZnApiService,
    private readonly path: string,
  ) {}

  readonly getAll = (): Observable<T[]> =>
    this.znApiService.get<T[] | null>(this.path).pipe(map((records) => records ?? []));

  readonly insert = (record: T): Observable<T | null> =>
    this.insertAll([record]).pipe(map((stored) => stored[0] ?? null));

  readonly insertAll = (records: readonly T[]): Observable<T[]> =>
    this.znApiService.post<T[] | null>(this.path, records).pipe(map((stored) => stored ?? []));

  readonly update = (record: T): Observable<T | null> => this.znApiService.put(`${this.path}/${record.id}`, record);

  readonly updateAll = (records: readonly T[]): Observable<T[]> =>
    this.znApiService.put<T[] | null>(this.path, records).pipe(map((stored) => stored ?? []));

  readonly delete = (id: number): Observable<unknown> => this.znApiService.delete(`${this.path}/${id}`, emptyRefuses);
}
