import { inject, Service } from '@angular/core';
import { map, type Observable } from 'rxjs';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { saveFile } from '../../core/files/file-saver';
import { emptyRefuses, type ShowProgress, withUploadProgress } from '../../core/gateway/request-options';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import { injectGroupRoot } from '../../core/groups/group-root';
import { type ListAnswer, listIn } from '../../shared/lists/list-in';
import type { PageAnswer } from '../../shared/lists/paging';
import { type Resource, ResourcesSortType } from '../model/resource';
import { ENTRIES_PER_PAGE } from './folders.service';
import { toResource } from './with-all-lists';

/** Which resources of a folder are on show, and in which order. */
export interface FolderQuery {
  folderId: number;
  /** Missing for the library of the portal. */
  groupId?: number;
  sortType: ResourcesSortType;
  searchText: string;
}

/** The files, pictures and links in the folders of a library. */
@Service()
export class ResourcesService {
  private readonly znApiService = inject(ZnApiService);
  private readonly root = injectGroupRoot();

  /** A folder opens at an address of its own. Everything else is a search in it, whose answer may be a bare list. */
  getResources(
    { folderId, groupId, sortType, searchText }: FolderQuery,
    page: number,
  ): Observable<PageAnswer<Resource>> {
    const params = { pageNumber: page, perPage: ENTRIES_PER_PAGE, sortType, ...(searchText && { searchText }) };
    const isOpening = page === 1 && !searchText && sortType === ResourcesSortType.MostRecent;
    const path = isOpening ? `${this.root(groupId)}/folders/${folderId}/preview` : this.pathOf(folderId, groupId);
    return this.znApiService
      .get<ListAnswer<Resource> | { resources: Resource[] | null; totalCount?: number }>(path, { params })
      .pipe(
        map((answer) => {
          const items = answer && 'resources' in answer ? (answer.resources ?? []) : listIn(answer);
          return {
            items: items.map(toResource),
            totalCount: answer && 'totalCount' in answer ? answer.totalCount : undefined,
          };
        }),
      );
  }

  getResourceForEdit(folderId: number, resourceId: number, groupId?: number): Observable<Resource> {
    return this.znApiService
      .get<Resource>(`${this.pathOf(folderId, groupId)}/for-edit/${resourceId}`, emptyRefuses)
      .pipe(map(toResource));
  }

  createResource(folderId: number, body: FormData, showProgress: ShowProgress, groupId?: number): Observable<unknown> {
    return this.znApiService.post(this.pathOf(folderId, groupId), body, withUploadProgress(showProgress));
  }

  /** Answers the resource as it now is. */
  updateResource(
    { folderId, id }: Resource,
    body: FormData,
    showProgress: ShowProgress,
    groupId?: number,
  ): Observable<Resource> {
    return this.znApiService
      .put<Resource>(`${this.pathOf(folderId, groupId)}/${id}`, body, {
        ...withUploadProgress(showProgress),
        ...emptyRefuses,
      })
      .pipe(map(toResource));
  }

  deleteResource({ folderId, id }: Resource, groupId?: number): Observable<unknown> {
    return this.znApiService.delete(`${this.pathOf(folderId, groupId)}/${id}`);
  }

  downloadResource({ name, originalUrl }: { name: string; originalUrl: string }): void {
    this.znApiService
      .downloadContent(originalUrl)
      .subscribe({ next: (file) => saveFile(file, name), error: failureIsTold });
  }

  private pathOf(folderId: number, groupId?: number): string {
    return `${this.root(groupId)}/folders/${folderId}/resources`;
  }
}
