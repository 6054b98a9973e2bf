import { computed, inject, Service, signal } from '@angular/core';
import { Router } from '@angular/router';
import {
  catchError,
  defaultIfEmpty,
  EMPTY,
  exhaustMap,
  finalize,
  map,
  merge,
  type Observable,
  Subject,
  takeUntil,
  tap,
} from 'rxjs';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import { MemberScope } from '../../core/member/member-scope';
import { RequestStatus } from '../../profile/model/request-status';
import type { MentoringRelationship } from './mentoring-relationship';
import { RequestDirection } from './request-direction';
import { pathOf } from './status-path';

const PAGE = '/mentoring/relationships';

/** In the order of their tabs. */
const allStatuses = [
  RequestStatus.Pending,
  RequestStatus.Current,
  RequestStatus.Declined,
  RequestStatus.Canceled,
  RequestStatus.Past,
];

/** The member's mentoring requests and relationships in every status: one list for all tabs and counts. */
@Service()
export class UserMentoringService {
  private readonly znApiService = inject(ZnApiService);
  private readonly router = inject(Router);
  private readonly loads = new Subject<void>();
  private readonly changes = new Subject<void>();
  private readonly list = signal<readonly MentoringRelationship[] | null>(null);

  /** Nothing until they have arrived. */
  readonly mentoringRequests = this.list.asReadonly();
  readonly hasFailed = signal(false);
  /** Until then the list on show may be an old one. */
  readonly isLoading = signal(false);
  /** Those that have entries. */
  readonly statuses = computed(() =>
    allStatuses.filter((status) => this.list()?.some(({ requestStatus }) => requestStatus === status)),
  );
  /** The address of the first tab that has entries. */
  readonly firstPage = computed(() => {
    const [status] = this.statuses();
    return status && `${PAGE}/${pathOf(status)}`;
  });
  /** How many requests wait for the member's answer. */
  readonly waitingCount = computed(
    () =>
      (this.list() ?? []).filter(
        ({ requestStatus, requestDirection }) =>
          requestStatus === RequestStatus.Pending && requestDirection === RequestDirection.Received,
      ).length,
  );

  constructor() {
    const { ended$ } = inject(MemberScope);
    ended$.subscribe(() => this.list.set(null));
    this.loads
      .pipe(
        exhaustMap(() =>
          this.znApiService.get<MentoringRelationship[] | null>('/mentoring-relations').pipe(
            defaultIfEmpty(null),
            map((relationships) => relationships ?? []),
            takeUntil(merge(ended$, this.changes)),
            catchError(() => {
              this.hasFailed.set(true);
              return EMPTY;
            }),
            finalize(() => this.isLoading.set(false)),
          ),
        ),
      )
      .subscribe((relationships) => this.list.set(relationships));
  }

  /** Brings the list up to date. The one that is there stays until then. */
  load(): void {
    this.hasFailed.set(false);
    this.isLoading.set(true);
    this.loads.next();
  }

  /**
   * Every list shows the new status as soon as the back end has stored it. What it refuses the other member may have
   * changed: then the list is read anew.
   */
  updateRequest(
    { mentoringRelationshipId: id }: MentoringRelationship,
    requestStatus: RequestStatus,
    declineMessage?: string,
  ): Observable<unknown> {
    return this.znApiService.put(`/mentoring-relations/${id}`, { requestStatus, declineMessage }).pipe(
      tap({
        next: () => {
          const now = new Date().toISOString();
          const changes: Partial<MentoringRelationship> = {
            requestStatus,
            declineMessage: declineMessage ?? '',
            ...(requestStatus === RequestStatus.Current && { startDate: now }),
            ...(requestStatus === RequestStatus.Past && { endDate: now }),
          };
          this.list.update(
            (list) => list && list.map((one) => (one.mentoringRelationshipId === id ? { ...one, ...changes } : one)),
          );
          if (this.isLoading()) {
            this.loadAnew();
          }
        },
        error: () => this.loadAnew(),
      }),
    );
  }

  /** Goes on to the first tab that has entries. Whoever has left the relationships in the meantime stays elsewhere. */
  openFirstStatus(): void {
    const address = this.firstPage();
    if (address && this.router.url.startsWith(PAGE) && this.router.url !== address) {
      void this.router.navigateByUrl(address, { replaceUrl: true });
    }
  }

  /** A list that is on its way may have been read before the change. */
  private loadAnew(): void {
    this.changes.next();
    this.load();
  }
}
