import { inject, Service } from '@angular/core';
import { map, type Observable } from 'rxjs';
import { injectGroupRoot } from '../../core/groups/group-root';
import { emptyRefuses } from '../../core/gateway/request-options';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import { type ListAnswer, listIn } from '../../shared/lists/list-in';
import type { PageAnswer } from '../../shared/lists/paging';
import { type Folder, type ResourcesSortType, ResourceType, type SearchResultEntry } from '../model/resource';
import { toFolder, toResource } from './with-all-lists';

export const ENTRIES_PER_PAGE = 12;
/** What a search finds comes in shorter pages. */
export const FOUND_PER_PAGE = 10;

/** What the board shows: all folders of a library or, once there is a text or a label, whatever it finds in them. */
export interface BoardQuery {
  /** Missing for the library of the portal. */
  groupId?: number;
  sortType: ResourcesSortType;
  searchText: string;
  labelId: number | null;
}

export const isSearch = ({ searchText, labelId }: BoardQuery): boolean => searchText !== '' || labelId !== null;

/** The folders of the portal's library, and of a group's when its id is given. */
@Service()
export class FoldersService {
  private readonly znApiService = inject(ZnApiService);
  private readonly root = injectGroupRoot();

  getBoard(query: BoardQuery, page: number): Observable<PageAnswer<SearchResultEntry>> {
    return isSearch(query) ? this.getSearchFilteredFoldersAndResources(query, page) : this.getFolders(query, page);
  }

  getFolderForEdit(folderId: number, groupId?: number): Observable<Folder> {
    return this.znApiService
      .get<Folder>(`${this.root(groupId)}/folders/for-edit/${folderId}`, emptyRefuses)
      .pipe(map(toFolder));
  }

  /** Answers the id of the new folder. */
  createFolder(body: FormData, groupId?: number): Observable<number> {
    return this.znApiService.post(`${this.root(groupId)}/folders`, body, emptyRefuses);
  }

  updateFolder(folderId: number, body: FormData, groupId?: number): Observable<unknown> {
    return this.znApiService.put(`${this.root(groupId)}/folders/${folderId}`, body);
  }

  deleteFolder(folderId: number, groupId?: number): Observable<unknown> {
    return this.znApiService.delete(`${this.root(groupId)}/folders/${folderId}`);
  }

  private getFolders({ sortType, groupId }: BoardQuery, page: number): Observable<PageAnswer<SearchResultEntry>> {
    return this.znApiService
      .get<{
        folders: Folder[] | null;
        totalCount: number;
      } | null>(`${this.root(groupId)}/folders/${sortType}`, {
        params: { pageNumber: page, perPage: ENTRIES_PER_PAGE },
      })
      .pipe(
        map((answer) => ({
          items: (answer?.folders ?? []).map((folder) => ({
            resourceType: ResourceType.Folder,
            folderSearchResult: toFolder(folder),
          })),
          totalCount: answer?.totalCount,
        })),
      );
  }

  private getSearchFilteredFoldersAndResources(
    { sortType, searchText, labelId, groupId }: BoardQuery,
    page: number,
  ): Observable<PageAnswer<SearchResultEntry>> {
    const params = {
      resourcesPageNumber: page,
      foldersPageNumber: page,
      perPage: FOUND_PER_PAGE,
      searchText,
      sortType,
      // The list of both together counts its pages from 0.
      pageNumber: page - 1,
      ...(labelId !== null && { labelId }),
    };
    return this.znApiService
      .get<ListAnswer<SearchResultEntry>>(`${this.root(groupId)}/folders/search`, { params })
      .pipe(
        map((answer) =>
          listIn(answer).map(({ resourceType, folderSearchResult, resourceSearchResult }) => ({
            resourceType,
            folderSearchResult: toFolder(folderSearchResult),
            resourceSearchResult: resourceSearchResult && toResource(resourceSearchResult),
          })),
        ),
      );
  }
}
