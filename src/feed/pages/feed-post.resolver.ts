import { inject } from '@angular/core';
import { RedirectCommand, type ResolveFn, Router } from '@angular/router';
import { catchError, EMPTY, map, type Observable, of, switchMap } from 'rxjs';
import { ZnErrorsService } from '../../core/feedback/zn-errors.service';
import type { ApiErrorBody } from '../../core/gateway/api-response';
import { injectGroupData } from '../../core/groups/group-data';
import { addressOnItsWay, isPostOnShow } from '../../core/navigation/page-address';
import { LanguageService } from '../../core/translations/language.service';
import { FeedItemsService } from '../items/feed-items.service';
import { FeedEntityType } from '../model/feed-enums';
import type { FeedItem } from '../model/feed-item';
import { FeedService } from '../services/feed.service';

/** Fetches the post that the address names before its page opens. */
export const feedPostResolver: ResolveFn<FeedItem> = (route) => {
  const router = inject(Router);
  const languageService = inject(LanguageService);
  const errorPage = (status: number) => new RedirectCommand(router.parseUrl(`/errors/${status}`));
  const id = Number.parseInt(route.paramMap.get('postId') ?? '', 10);
  if (Number.isNaN(id)) {
    inject(ZnErrorsService).notifyGenericError(languageService.translate('InvalidIdentityError'));
    return errorPage(404);
  }
  const isOnShow = isPostOnShow(addressOnItsWay(router), router);
  const feedService = inject(FeedService);
  const feedItems = inject(FeedItemsService);
  const groupId = injectGroupData()()?.groupId;
  const read = (): Observable<FeedItem | null> => {
    const held = () => feedItems.item({ id, type: FeedEntityType.Post });
    const before = held();
    return feedService.getFeedItemForView(id, groupId).pipe(
      // The answer may lack what the member has written meanwhile.
      switchMap((post) => (held() === before ? of(post) : read())),
    );
  };
  return read().pipe(
    map((post) => post ?? errorPage(500)),
    catchError(({ httpStatusCode }: ApiErrorBody) => {
      if (httpStatusCode === 404) {
        // The browser's back button must not lead to it again.
        const options = isOnShow ? { replaceUrl: true } : undefined;
        return of(new RedirectCommand(router.parseUrl('/errors/404?gone=post'), options));
      }
      // Whoever reads it already goes on.
      return isOnShow ? EMPTY : of(errorPage(500));
    }),
  );
};
