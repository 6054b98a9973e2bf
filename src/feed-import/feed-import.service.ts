/*
 * Translates between the import pages and the back end: it picks the path by target and group,
 * chooses between creating and updating by id, and brings answers into one shape. Feeds and rows
 * pass through the same helpers whether they were loaded or just saved, so the store need not tell
 * them apart. Null answers are either turned into empty lists or passed on for the caller to
 * decide.
 */
import { inject, Service } from '@angular/core';
import { map, type Observable } from 'rxjs';
import { emptyRefuses } from '../core/gateway/request-options';
import { ZnApiService } from '../core/gateway/zn-api.service';
import { withLists } from '../core/helpers/with-lists';
import { convertBackDisplayTimeZone } from '../events/model/event-zone';
import type { FeedFieldMapping } from './model/feed-field-mapping';
import type { FeedImportRun } from './model/feed-import-run';
import type { FeedScope } from './feed-scope';
import {
  type FeedDetails,
  type FeedFormatType,
  type FeedRootElement,
  FeedTargetType,
  type ImportFeed,
} from './model/import-feed';

export interface FeedValidationRequest {
  url: string;
  feedFormatType: FeedFormatType;
}

const baseOf = (target: FeedTargetType): string => (target === FeedTargetType.job ? '/jobsfeed' : '/eventsfeed');

/**
 * Group 42 gives `/jobsfeed/group/42`; without a group, or with 0, the plain base remains.
 */
const listOf = ({ target, groupId }: FeedScope): string =>
  groupId ? `${baseOf(target)}/group/${groupId}` : baseOf(target);

const withOptions = (feed: ImportFeed): ImportFeed => withLists(feed, 'rootElementOptions', 'externalFieldOptions');

/** Time zones come back in the short form in which events hold them. */
const withChoice = (row: FeedFieldMapping): FeedFieldMapping => {
  // A missing choice becomes an empty string. Only a non-empty choice in a row with local options
  // is converted.
  const choice = row.externalFieldName ?? '';
  return { ...row, externalFieldName: row.hasLocalOptions && choice ? convertBackDisplayTimeZone(choice) : choice };
};

/** The imports on the back end, which reads the feeds, runs them every day and keeps the history. */
@Service()
export class FeedImportService {
  private readonly znApiService = inject(ZnApiService);

  getFeeds(scope: FeedScope): Observable<ImportFeed[] | null> {
    // Null is passed on as null; the reducer treats it like an empty list and adds a new feed.
    return this.znApiService
      .get<ImportFeed[] | null>(listOf(scope))
      .pipe(map((feeds) => feeds?.map(withOptions) ?? null));
  }

  validateFeed(target: FeedTargetType, request: FeedValidationRequest): Observable<FeedRootElement[] | null> {
    return this.znApiService
      .post<FeedRootElement[] | null>(`${baseOf(target)}/validate`, request)
      .pipe(map((elements) => elements?.map((element) => withLists(element, 'values')) ?? null));
  }

  importFeed(target: FeedTargetType, id: number): Observable<unknown> {
    return this.znApiService.post(`${baseOf(target)}/${id}/import`, null);
  }

  /** Answers the stored feed, if the back end does. Only feeds of events have a picture; without a new one the stored one stays. */
  saveFeed({ target, groupId }: FeedScope, feed: FeedDetails, image: File | null): Observable<ImportFeed | null> {
    // Picks the fields to send, so the option lists that a feed from the store also carries stay
    // behind.
    const { id, title, rootElement, eFeedFormat, url, eFeedSourceType, symplicityInstanceName } = feed;
    const details = { id, title, rootElement, eFeedFormat, url };
    // Id 0 is posted and id 7 is put, both to the same address; the id travels in the body.
    const method = id > 0 ? 'put' : 'post';
    if (target === FeedTargetType.job) {
      // An undefined `groupId` would vanish from the JSON, so null is sent to keep the key.
      const job = { ...details, groupId: groupId ?? null, eFeedSourceType, symplicityInstanceName };
      return this.znApiService[method]<ImportFeed | null>(baseOf(target), job).pipe(
        map((feed) => feed && withOptions(feed)),
      );
    }
    // A file cannot travel inside JSON, so the details go as one JSON string in a form next to it.
    const form = new FormData();
    // True exactly when a `file` part follows, so the two must change together.
    form.append('EventFeedItemDto', JSON.stringify({ ...details, isImageModified: image !== null }));
    if (image) {
      form.append('file', image, image.name);
    }
    return this.znApiService[method]<ImportFeed | null>(`${baseOf(target)}/with-default-image`, form).pipe(
      map((feed) => feed && withOptions(feed)),
    );
  }

  /** Answers the id of the feed that was removed: 0 for one that was never saved. */
  deleteFeed(target: FeedTargetType, id: number): Observable<number> {
    // Id 0 is requested as well, but without `emptyRefuses`, since its regular answer is 0.
    return this.znApiService.delete(`${baseOf(target)}/${id}`, id > 0 ? emptyRefuses : undefined);
  }

  getFieldMappings(target: FeedTargetType, feedId: number): Observable<FeedFieldMapping[]> {
    return this.znApiService
      .get<FeedFieldMapping[] | null>(`${baseOf(target)}/${feedId}/fieldsmappings`)
      .pipe(map((rows) => (rows ?? []).map(withChoice)));
  }

  /** Answers the stored rows, if the back end does. */
  saveFieldMappings(
    target: FeedTargetType,
    feedId: number,
    rows: readonly FeedFieldMapping[],
  ): Observable<FeedFieldMapping[] | null> {
    // The key under which each row names its feed depends on the target.
    const owner = target === FeedTargetType.job ? 'jobFeedItemId' : 'eventFeedItemId';
    // Ids 12, 0, 14 are posted, because a single row without an id decides for all; 12, 13, 14 are
    // put. An empty list also counts as put.
    const method = rows.every(({ id }) => id > 0) ? 'put' : 'post';
    // An undefined `friendlyName` drops out of the JSON. For feed 1 of jobs each row gains
    // `jobFeedItemId: 1`.
    return this.znApiService[method]<FeedFieldMapping[] | null>(
      `${baseOf(target)}/${feedId}/fieldsmappings`,
      rows.map((row) => ({ ...row, friendlyName: undefined, [owner]: feedId })),
    ).pipe(map((stored) => stored && stored.map(withChoice)));
  }

  getHistory(scope: FeedScope): Observable<FeedImportRun[]> {
    return this.znApiService.get<FeedImportRun[] | null>(`${listOf(scope)}/history`).pipe(map((runs) => runs ?? []));
  }

  /** What became of every entry, as a table. */
  getExecutionReport(target: FeedTargetType, runId: number): Observable<Blob> {
    // The run's id is enough here: unlike the history, the path names no group.
    return this.znApiService.downloadFile(`${baseOf(target)}/history/${runId}/download`);
  }
}
