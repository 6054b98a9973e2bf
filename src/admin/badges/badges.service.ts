import { inject, Service } from '@angular/core';
import { map, type Observable } from 'rxjs';
import { emptyRefuses } from '../../core/gateway/request-options';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import { type Badge, toBadge } from './badge';

/** What the form says of a badge. A new one has no id yet. */
export type BadgeForSave = Omit<Badge, 'id' | 'usersCount'> & Partial<Badge>;

/** The platform's badges on the back end. */
@Service()
export class BadgesService {
  private readonly znApiService = inject(ZnApiService);

  getAll(): Observable<Badge[]> {
    return this.znApiService.get<Badge[] | null>('/badges').pipe(map((badges) => (badges ?? []).map(toBadge)));
  }

  get(id: string): Observable<Badge> {
    return this.znApiService.get<Badge>(`/badges/${id}`).pipe(map(toBadge));
  }

  /** Answers the stored badge. */
  save(badge: BadgeForSave): Observable<Badge> {
    const stored$ = badge.id
      ? this.znApiService.put<Badge>(`/badges/${badge.id}`, badge, emptyRefuses)
      : this.znApiService.post<Badge>('/badges', badge, emptyRefuses);
    return stored$.pipe(map(toBadge));
  }

  activate(id: string, isActivated: boolean): Observable<unknown> {
    return this.znApiService.patch(`/badges/${id}/activate`, isActivated, emptyRefuses);
  }

  delete(id: string): Observable<unknown> {
    return this.znApiService.delete(`/badges/${id}`, emptyRefuses);
  }

  /** Who has the badge, as a table. */
  getHolders(id: string): Observable<Blob> {
    return this.znApiService.downloadFile(`/badges/${id}/csv`);
  }
}
