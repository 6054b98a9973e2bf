import { inject, Service } from '@angular/core';
import { map, type Observable } from 'rxjs';
import { emptyRefuses } from '../core/gateway/request-options';
import { ZnApiService } from '../core/gateway/zn-api.service';
import { injectGroupRoot } from '../core/groups/group-root';
import { withLists } from '../core/helpers/with-lists';
import type { NewsWidgetItem, NewsWidgetItemDto } from './news-widget-item';

/** News widgets on the back end: the platform's, or with its id those of a group. */
@Service()
export class NewsService {
  private readonly znApiService = inject(ZnApiService);
  private readonly groupRoot = injectGroupRoot();

  getAdminWidgets(groupId?: number): Observable<NewsWidgetItem[] | null> {
    return this.znApiService.get(groupId ? this.ofGroup(groupId) : '/news/admin/widgets');
  }

  getAdminWidget(id: number, groupId?: number): Observable<NewsWidgetItemDto> {
    return this.znApiService
      .get<NewsWidgetItemDto>(this.one(id, groupId))
      .pipe(map((widget) => withLists(widget, 'allowedUserTypes')));
  }

  /** Answers the id of the new widget. */
  insertNewsWidget(widget: NewsWidgetItemDto, image: File | null, groupId?: number): Observable<number> {
    return this.znApiService.post(groupId ? this.ofGroup(groupId) : '/news/admin/widget', formOf(widget, image));
  }

  updateNewsWidget(widget: NewsWidgetItemDto, image: File | null, groupId?: number): Observable<unknown> {
    return this.znApiService.put(this.one(widget.id, groupId), formOf(widget, image));
  }

  /** Whether members see it, and where it stands. */
  updateOnBoard(widget: NewsWidgetItem, groupId?: number): Observable<unknown> {
    const address = groupId ? `${this.ofGroup(groupId)}/board` : '/news/admin/widgets';
    return this.znApiService.put(`${address}/${widget.id}`, widget, emptyRefuses);
  }

  /** Only groups have widgets with a button that can be switched off. */
  toggleButton(widget: NewsWidgetItem, groupId: number): Observable<unknown> {
    return this.znApiService.put(`${this.ofGroup(groupId)}/${widget.id}/toggle-button`, widget, emptyRefuses);
  }

  deleteNewsWidgets(ids: readonly number[], groupId?: number): Observable<unknown> {
    const address = groupId ? this.ofGroup(groupId) : '/news/admin/widget';
    return this.znApiService.post(`${address}/delete`, ids, emptyRefuses);
  }

  private one(id: number, groupId?: number): string {
    return `${groupId ? this.ofGroup(groupId) : '/news/admin/widget'}/${id}`;
  }

  private ofGroup(groupId: number): string {
    return `${this.groupRoot(groupId)}/admin/news`;
  }
}

function formOf(widget: NewsWidgetItemDto, image: File | null): FormData {
  const form = new FormData();
  form.append('json', JSON.stringify(widget));
  if (image) {
    form.append('file', image, image.name);
  }
  return form;
}
