/*
 * Turns what the feed does with posts, photos, likes and pins into requests, and the answers into
 * values that views can use. The function from injectGroupRoot supplies the prefix of the path,
 * which depends on the group's id and on the open page. Posts that come back pass through
 * mapToConcreteFeedItemForView, null lists become empty ones, and answers of yes or no become
 * booleans. New and changed posts are sent as a form with their files. The service keeps no posts
 * itself.
 */
import { HttpContext, HttpParams } from '@angular/common/http';
import { inject, Service } from '@angular/core';
import { map, type Observable } from 'rxjs';
import { MobileService } from '../../core/device/mobile.service';
import { emptyRefuses, type RequestOptions, TOLD_BY_CALLER } from '../../core/gateway/request-options';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import { injectGroupRoot } from '../../core/groups/group-root';
import { withLists } from '../../core/helpers/with-lists';
import { RightsService } from '../../core/permissions/rights.service';
import { LanguageService } from '../../core/translations/language.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { FeedEntityType, type FeedMenuOption } from '../model/feed-enums';
import { type FeedItem, type FeedPhoto, mapToConcreteFeedItemForView } from '../model/feed-item';
import type { FeedItemForPost } from '../model/feed-item-for-post';
import type { AllowedAlbum, PhotoEdit, PreviewPhotosPage } from '../model/photo-edit';
import { type FeedMenu, feedMenu } from './feed-menu';

/** How the back end numbers what can be liked. */
const likedEntityTypes: Record<FeedEntityType, number> = {
  [FeedEntityType.Post]: 4,
  [FeedEntityType.Comment]: 5,
  [FeedEntityType.Photo]: 7,
};

/**
 * One object shared by the calls that use the default. HttpContext.set changes it in place, so
 * adding something for a single call would affect the others too.
 */
const goneIsToldByCaller: RequestOptions = { context: new HttpContext().set(TOLD_BY_CALLER, [404]) };

/** Posts and their photos: of the portal's feed or, with a group's id as the last argument, of that group's. */
@Service()
export class FeedService {
  private readonly znApiService = inject(ZnApiService);
  private readonly rights = inject(RightsService);
  private readonly languageService = inject(LanguageService);
  private readonly eventLogService = inject(EventLogService);
  private readonly root = injectGroupRoot();

  /**
   * Goes into the query of getFeedItemsForView: a caller that works out page numbers has to count
   * with the same size.
   */
  readonly itemsPerPage = 10;
  readonly messageLengthLimit = 4000;
  /** A phone keeps its own limit, however wide the window grows later. */
  readonly uploadedImageAmountLimit = inject(MobileService).isMobileModeOn() ? 5 : 20;
  /**
   * The limits on files are for callers to apply: insertFeedItem and updateFeedItem send whatever
   * they are given.
   */
  readonly uploadedFileAmountLimit = 5;
  /**
   * 10 × 1024 × 1024 bytes, so 10 MiB; the limit for other files below is 25 × 1024 × 1024, so 25
   * MiB.
   */
  readonly uploadedImageMaxSizeInBytes = 10_485_760;
  readonly uploadedFileMaxSizeInBytes = 26_214_400;
  /**
   * Lower case and without the dot, so a file's name has to be brought to that form before it is
   * compared.
   */
  readonly supportedFileExtensions = ['doc', 'docx', 'csv', 'xls', 'xlsx', 'ppt', 'pptx', 'pdf'];
  readonly maxLengthBeforeTruncate = 220;
  readonly maxLengthBeforeTruncateMobile = 85;

  /** By default the caller tells that it was deleted. */
  getFeedItemForView(id: number, groupId?: number, options = goneIsToldByCaller): Observable<FeedItem | null> {
    // Options from the caller replace the default as a whole, and with it the 404 entry.
    return this.znApiService.get<FeedItem | null>(`${this.root(groupId)}/feed/${id}`, options).pipe(map(mapItem));
  }

  /**
   * Pages count from 1: page 2 asks for pageNumber=2&perPage=10. A null answer gives an empty
   * list.
   */
  getFeedItemsForView(page = 1, groupId?: number): Observable<FeedItem[]> {
    return this.znApiService
      .get<FeedItem[] | null>(`${this.root(groupId)}/feed?pageNumber=${page}&perPage=${this.itemsPerPage}`)
      .pipe(map((items) => (items ?? []).map(mapToConcreteFeedItemForView)));
  }

  getPreviewPhotos(id: number, page: number, perPage: number, groupId?: number): Observable<PreviewPhotosPage | null> {
    return this.znApiService
      .get<PreviewPhotosPage | null>(`${this.root(groupId)}/feed/${id}/preview?pageNumber=${page}&perPage=${perPage}`)
      .pipe(map((answer) => withLists(answer, 'photosForView')));
  }

  getPhotosForEdit(id: number, groupId?: number): Observable<FeedPhoto[]> {
    return this.getList(`${this.root(groupId)}/feed/${id}/photos-for-edit`);
  }

  getAllowedAlbumsList(groupId?: number): Observable<AllowedAlbum[]> {
    return this.getList(`${this.root(groupId)}/albums/list`);
  }

  insertFeedItem(item: FeedItemForPost, files: readonly File[] = [], groupId?: number): Observable<FeedItem | null> {
    return this.znApiService
      .post<FeedItem | null>(`${this.root(groupId)}/feed`, postForm(item, files), emptyRefuses)
      .pipe(map(mapItem));
  }

  updateFeedItem(item: FeedItemForPost, files: readonly File[] = [], groupId?: number): Observable<FeedItem | null> {
    // Logged when the method is called, not when its result is subscribed to, and once per file. A
    // file of type image/png counts as image; application/pdf, video/mp4 or an empty type counts
    // as attachment.
    for (const { type } of files) {
      const fields = { type: type.startsWith('image') ? 'image' : 'attachment', target: String(item.id) };
      this.eventLogService.log('userend', 'post_create', fields);
    }
    // For a group the id stands in the path. In the portal the path is bare, and the post is known
    // only by the id inside the form's json part.
    const path = groupId ? `${this.root(groupId)}/feed/${item.id}` : '/feed';
    return this.znApiService.put<FeedItem | null>(path, postForm(item, files), emptyRefuses).pipe(map(mapItem));
  }

  /** Switches the member's like of a post, photo or comment on or off. */
  updatePostLike(entityId: number, type: FeedEntityType, groupId?: number): Observable<boolean> {
    // The two paths differ in case as well as in prefix. A liked photo with id 5 is sent as
    // entityId 5 and entityType 7.
    const path = groupId ? `${this.root(groupId)}/like` : '/Like';
    return this.znApiService.post(path, { entityId, entityType: likedEntityTypes[type] }).pipe(map(Boolean));
  }

  updatePin(id: number, isPinned: boolean, groupId?: number): Observable<boolean> {
    // HttpClient sends HttpParams as a url-encoded form, not as JSON; the spec expects the text
    // =true for a pin.
    const body = new HttpParams().set('', isPinned);
    return this.znApiService.put(`${this.root(groupId)}/feed/${id}/pin`, body, emptyRefuses).pipe(map(Boolean));
  }

  updatePhoto(
    { id, text, taggedUsers }: Pick<PhotoEdit, 'id' | 'text'> & { taggedUsers: readonly { id: number }[] },
    groupId?: number,
  ): Observable<unknown> {
    // The body carries the id in both cases, since the portal's path has none. Tagged users are
    // reduced to their ids.
    const path = groupId ? `${this.root(groupId)}/photos/${id}` : '/photos';
    return this.znApiService.put(path, { id, text, taggedUserIds: taggedUsers.map((user) => user.id) });
  }

  /** From the portal a post goes from every group that it was written into. */
  deleteFeedItem(id: number, groupId?: number): Observable<boolean> {
    // Without a group the flag is true, with group 12 it is false, so there the post is deleted
    // from that group alone.
    return this.znApiService
      .delete(`${this.root(groupId)}/feed/${id}?isDeleteAllGroups=${!groupId}`, emptyRefuses)
      .pipe(map(Boolean));
  }

  deletePhoto(id: number, groupId?: number): Observable<unknown> {
    return this.znApiService.delete(`${this.root(groupId)}/photos/${id}`, emptyRefuses);
  }

  addPhotoToAlbums(photoId: number, albumIds: readonly number[], groupId?: number): Observable<unknown> {
    // The photo goes into the path and the bare array of album ids is the body.
    const path = `${this.root(groupId)}/photo-entity-relations/add-photo-to-albums/photo/${photoId}`;
    return this.znApiService.post(path, albumIds, emptyRefuses);
  }

  getMenuItems(option?: FeedMenuOption, groupId?: number): FeedMenu {
    // The arrow function keeps languageService as the receiver of translate; the bare method would
    // lose its this.
    return feedMenu((key) => this.languageService.translate(key), this.rights.may('createfeeds', groupId), option);
  }

  private getList<T>(path: string): Observable<T[]> {
    return this.znApiService.get<T[] | null>(path).pipe(map((list) => list ?? []));
  }
}

/**
 * Lets null through, so callers of the single-post methods have to expect it.
 */
function mapItem(item: FeedItem | null): FeedItem | null {
  return item && mapToConcreteFeedItemForView(item);
}

/** The post's record as one part, its new files as others. */
function postForm(item: FeedItemForPost, files: readonly File[]): FormData {
  // Two files become files[0] and files[1] beside json. JSON.stringify drops fields that are
  // undefined, so an unset field of the post is not sent at all.
  const form = new FormData();
  form.append('json', JSON.stringify(item));
  files.forEach((file, index) => form.append(`files[${index}]`, file, file.name));
  return form;
}
