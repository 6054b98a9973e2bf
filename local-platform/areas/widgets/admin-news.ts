import type { NewsWidgetItem, NewsWidgetItemDto } from '../../../src/news/news-widget-item.ts';
import type { NewsWidget } from '../../../src/news/news-widget.ts';
import { groupPaths } from '../../community/groups.ts';
import { groupOf } from '../../community/rights.ts';
import { Failure } from '../../server/answers.ts';
import type { Call, Methods, Routes } from '../../server/feature.ts';
import { found } from '../../server/records.ts';
import { flag, list, number, record, type Shape } from '../../server/shape.ts';
import { storePicture } from '../../server/uploads.ts';
import { newsByGroup, type NewsRecord } from './news.ts';

/** What a member sees: news for the own affiliation, in the language of the page where it was written in that. */
export function newsFor(call: Call): NewsWidget[] {
  return newsOf(call)
    .filter(({ isShow, allowedUserTypes }) => isShow && call.me.userTypeIds.some((id) => allowedUserTypes.includes(id)))
    .map((record) => shown(record, call.languageId));
}

const LIMITS = { platform: 12, group: 3 };

const newsOf = (call: Call): NewsRecord[] => (newsByGroup[groupOf(call)] ??= []);

/** Where a text is missing, one of another language stands in. */
function shown({ imageUrl, widgetTranslations, ...record }: NewsRecord, languageId: number): NewsWidget {
  const texts = [widgetTranslations[languageId], ...Object.values(widgetTranslations)];
  const { title, description, linkText } = texts.find((text) => text?.title || text?.description) ?? texts.at(-1)!;
  return {
    ...record,
    title,
    description,
    linkText,
    linkUrl: record.linkUrl ?? '',
    image: imageUrl ? { thumbUrl: imageUrl, originalUrl: imageUrl, name: 'news.jpg' } : null,
  };
}

const written = record({
  id: number,
  isVideoChat: flag,
  allowedUserTypes: list(number),
}) as unknown as Shape<NewsWidgetItemDto>;
const onBoard = record({ isShow: flag, order: number }) as unknown as Shape<NewsWidgetItem>;

/** What administrators do with the news of the platform and, at other addresses, of their groups. */
export function adminNewsRoutes({ admin, groupAdmin }: Routes): void {
  routesAt(admin, {
    all: ['/news/admin/widgets'],
    one: ['/news/admin/widget'],
    board: ['/news/admin/widgets'],
    remove: ['/news/admin/widget/delete'],
  });
  const ofGroup = (path = '') => groupPaths(`/:groupId/admin/news${path}`);
  routesAt(groupAdmin, { all: ofGroup(), one: ofGroup(), board: ofGroup('/board'), remove: ofGroup('/delete') });
  groupAdmin.put(ofGroup('/:id/toggle-button'), (call) => {
    const widget = found(newsOf(call), call.id());
    widget.disableButton = !widget.disableButton;
    return true;
  });
}

function routesAt(
  { get, post, put }: Methods,
  paths: Record<'all' | 'one' | 'board' | 'remove', readonly string[]>,
): void {
  const oneOf = (addresses: readonly string[]) => addresses.map((path) => `${path}/:id`);
  get(paths.all, (call) =>
    newsOf(call).map((record, index) => ({
      ...shown(record, call.languageId),
      isShow: record.isShow,
      order: index + 1,
    })),
  );
  post(paths.remove, list(number), (call) => {
    newsByGroup[groupOf(call)] = newsOf(call).filter(({ id }) => !call.body.includes(id));
    return true;
  });
  get(oneOf(paths.one), (call) => found(newsOf(call), call.id()));
  post(paths.one, written, (call) => {
    const news = newsOf(call);
    if (news.length >= (groupOf(call) ? LIMITS.group : LIMITS.platform)) {
      throw new Failure(400, 'There are enough widgets already.');
    }
    const id = Math.max(...Object.values(newsByGroup).flatMap((records) => records.map((record) => record.id))) + 1;
    news.push({ ...withPicture(call), id, isShow: true, disableButton: false });
    return id;
  });
  put(oneOf(paths.board), onBoard, (call) => {
    const news = newsOf(call);
    const widget = found(news, call.id());
    widget.isShow = call.body.isShow;
    news.splice(news.indexOf(widget), 1);
    news.splice(call.body.order - 1, 0, widget);
    return true;
  });
  put(oneOf(paths.one), written, (call) => Object.assign(found(newsOf(call), call.id()), withPicture(call)) && true);
}

const withPicture = ({ body, files }: Call<NewsWidgetItemDto>): NewsWidgetItemDto =>
  files[0] ? { ...body, imageUrl: storePicture(files[0]) } : body;
