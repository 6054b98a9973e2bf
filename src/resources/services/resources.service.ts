import { HttpClient, HttpContext } from '@angular/common/http';
import { inject, Service } from '@angular/core';
import { map, type Observable } from 'rxjs';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { saveFile } from '../../core/files/file-saver';
import { UPLOAD_PROGRESS } from '../../core/gateway/request-options';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import { injectGroupRoot } from '../../core/groups/group-root';
import type { PageAnswer } from '../../shared/lists/paging';
import type { Resource, ResourcesSortType } from '../model/resource';
import { ENTRIES_PER_PAGE } from './folders.service';

/** Which resources of a folder are on show, and in which order. */
export interface FolderQuery {
  folderId: number;
  /** Missing for the library of the portal. */
  groupId?: number;
  sortType: ResourcesSortType;
  searchText: string;
}

type ShowProgress = (percent: number) => void;

/** The files, pictures and links in the folders of a library. */
@Service()
export class ResourcesService {
  private readonly znApiService = inject(ZnApiService);
  private readonly http = inject(HttpClient);
  private readonly root = injectGroupRoot();

  getResources(
    { folderId, groupId, sortType, searchText }: FolderQuery,
    page: number,
  ): Observable<PageAnswer<Resource>> {
    const params = { pageNumber: page, perPage: ENTRIES_PER_PAGE, sortType, ...(searchText && { searchText }) };
    return this.znApiService
      .get<{ resources: Resource[] | null; totalCount?: number } | null>(this.pathOf(folderId, groupId), { params })
      .pipe(map((answer) => ({ items: answer?.resources ?? [], totalCount: answer?.totalCount })));
  }

  getResourceForEdit(folderId: number, resourceId: number, groupId?: number): Observable<Resource> {
    return this.znApiService.get(`${this.pathOf(folderId, groupId)}/for-edit/${resourceId}`);
  }

  createResource(folderId: number, body: FormData, showProgress: ShowProgress, groupId?: number): Observable<unknown> {
    return this.znApiService.post(this.pathOf(folderId, groupId), body, telling(showProgress));
  }

  /** Answers the resource as it now is. */
  updateResource(
    { folderId, id }: Resource,
    body: FormData,
    showProgress: ShowProgress,
    groupId?: number,
  ): Observable<Resource> {
    return this.znApiService.put(`${this.pathOf(folderId, groupId)}/${id}`, body, telling(showProgress));
  }

  deleteResource({ folderId, id }: Resource, groupId?: number): Observable<unknown> {
    return this.znApiService.delete(`${this.pathOf(folderId, groupId)}/${id}`);
  }

  /** Asks the content server, which must not see the platform's headers. */
  downloadResource({ name, originalUrl }: { name: string; originalUrl: string }): void {
    this.http
      .get(originalUrl, { responseType: 'blob' })
      .subscribe({ next: (file) => saveFile(file, name), error: failureIsTold });
  }

  private pathOf(folderId: number, groupId?: number): string {
    return `${this.root(groupId)}/folders/${folderId}/resources`;
  }
}

const telling = (showProgress: ShowProgress) => ({ context: new HttpContext().set(UPLOAD_PROGRESS, showProgress) });
