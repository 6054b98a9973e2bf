import { inject, Service } from '@angular/core';
import type { Observable } from 'rxjs';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import type { Badge } from './badge';

/** What the form says of a badge. A new one has no id yet. */
export type BadgeForSave = Omit<Badge, 'id' | 'usersCount'> & Partial<Badge>;

/** The platform's badges on the back end. */
@Service()
export class BadgesService {
  private readonly znApiService = inject(ZnApiService);

  getAll(): Observable<Badge[]> {
    return this.znApiService.get('/badges');
  }

  get(id: string): Observable<Badge> {
    return this.znApiService.get(`/badges/${id}`);
  }

  /** Answers the stored badge. */
  save(badge: BadgeForSave): Observable<Badge> {
    return badge.id ? this.znApiService.put(`/badges/${badge.id}`, badge) : this.znApiService.post('/badges', badge);
  }

  /** False when nothing has changed. */
  activate(id: string, isActivated: boolean): Observable<boolean> {
    return this.znApiService.patch(`/badges/${id}/activate`, isActivated);
  }

  delete(id: string): Observable<boolean> {
    return this.znApiService.delete(`/badges/${id}`);
  }

  /** Who has the badge, as a table. */
  getHolders(id: string): Observable<Blob> {
    return this.znApiService.downloadFile(`/badges/${id}/csv`);
  }
}
