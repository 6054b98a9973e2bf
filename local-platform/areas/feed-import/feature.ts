import type { FeedFieldMapping } from '../../../src/feed-import/model/feed-field-mapping.ts';
import {
  type FeedDetails,
  FeedFormatType,
  FeedSourceType,
  FeedTargetType,
  type ImportFeed,
} from '../../../src/feed-import/model/import-feed.ts';
import { groupById, groups, isAdminOf } from '../../community/groups.ts';
import type { Person } from '../../community/person.ts';
import { bare, Failure } from '../../server/answers.ts';
import { csv } from '../../server/csv.ts';
import type { Call, Feature, Routes } from '../../server/feature.ts';
import { drop, found, nextId } from '../../server/records.ts';
import { kindOf, list, number, record, text, words, type Shape } from '../../server/shape.ts';
import { settings } from '../../server/settings.ts';
import { storePicture } from '../../server/uploads.ts';
import { mappingsOf, saveMappings } from './field-mappings.ts';
import { feedFile, readFeed, rootElementsOf } from './outside-feeds.ts';
import { runFeed, runs } from './runs.ts';
import { texts } from './texts.ts';

const DAY = 86_400_000;

/** Feeds by what they bring. One has stopped working since it was set up. */
const feeds: Record<FeedTargetType, ImportFeed[]> = {
  [FeedTargetType.job]: [
    {
      id: 1,
      title: 'Automated feed 1',
      url: `${settings.url}/outside/feeds/broken.rss`,
      eFeedFormat: FeedFormatType.rss,
      rootElement: 'item',
      rootElementOptions: ['item'],
      externalFieldOptions: [],
      eFeedSourceType: FeedSourceType.handshake,
      symplicityInstanceName: '',
      groupId: null,
    },
  ],
  [FeedTargetType.event]: [],
};

function runSchedule(): void {
  for (const target of [FeedTargetType.job, FeedTargetType.event]) {
    feeds[target].forEach((feed) => runFeed(target, feed, null));
  }
}

/** Jobs and events of other sites, which come onto the boards once a day or when an administrator asks. */
export default {
  texts,
  routes(routes) {
    runSchedule();
    setInterval(runSchedule, DAY).unref();
    routes.open.get('/outside/feeds/:name', ({ params }) => {
      const { text, type } = feedFile(params['name']!);
      return bare(text, type);
    });
    importRoutes(routes, '/jobsfeed', FeedTargetType.job);
    importRoutes(routes, '/eventsfeed', FeedTargetType.event);
  },
} satisfies Feature;

function importRoutes(
  { get, post, put, delete: remove, admin, groupAdmin }: Routes,
  base: string,
  target: FeedTargetType,
): void {
  const own = feeds[target];
  const feedOf = (call: Call): ImportFeed => {
    const feed = found(own, call.id());
    mustManage(call.me, feed.groupId);
    return feed;
  };

  admin.get(base, () => own.filter(({ groupId }) => !groupId));
  admin.get(`${base}/history`, () => runs.filter((run) => run.target === target && !run.groupId));
  groupAdmin.get(`${base}/group/:groupId`, ({ id }) => own.filter(({ groupId }) => groupId === id('groupId')));
  groupAdmin.get(`${base}/group/:groupId/history`, ({ id }) =>
    runs.filter((run) => run.target === target && run.groupId === id('groupId')),
  );
  get(`${base}/history/:id/download`, ({ me, id }) => {
    const run = found(runs, id());
    mustManage(me, run.groupId);
    return csv(`report-${run.id}.csv`, [['Entry', 'Result', 'Reason'], ...run.report]);
  });

  post(
    `${base}/validate`,
    record({ url: words(255), feedFormatType: kindOf<FeedFormatType>(FeedFormatType) }),
    (call) => {
      if (!call.me.isSchoolAdmin && !groups.some((group) => isAdminOf(group, call.me))) {
        throw new Failure(401, 'This is for administrators only.');
      }
      return rootElementsOf(readFeed(call.body.url, call.body.feedFormatType));
    },
  );
  const save = (call: Call<FeedDetails & { groupId?: number | null; isImageModified?: boolean }>): ImportFeed => {
    const { isImageModified, ...details } = call.body;
    const stored = details.id > 0 ? found(own, details.id) : null;
    mustManage(call.me, stored ? stored.groupId : details.groupId);
    if (own.some(({ id, url, groupId }) => id !== details.id && url === details.url && groupId === details.groupId)) {
      throw new Failure(400, 'There is a feed with this address already.');
    }
    const feed: ImportFeed = {
      ...stored,
      ...details,
      id: stored?.id ?? nextId(own),
      groupId: stored ? stored.groupId : details.groupId,
      ...optionsIn(details),
      ...(isImageModified && { defaultImageUrl: storePicture(call.files[0]) }),
    };
    own.splice(stored ? own.indexOf(stored) : own.length, 1, feed);
    return feed;
  };
  const address = target === FeedTargetType.job ? base : `${base}/with-default-image`;
  post(address, feedShape, save);
  put(address, feedShape, save);
  // What was never stored is gone as well.
  remove(`${base}/:id`, (call) => (call.id() ? (drop(own, feedOf(call).id), call.id()) : 0));
  post(`${base}/:id/import`, (call) => {
    runFeed(target, feedOf(call), call.me);
    return true;
  });

  const mappings = `${base}/:id/fieldsmappings`;
  const saveRows = (call: Call<FeedFieldMapping[]>): FeedFieldMapping[] => {
    const feed = feedOf(call);
    saveMappings(target, feed.id, call.body);
    return mappingsOf(target, feed);
  };
  get(mappings, (call) => mappingsOf(target, call.id() ? feedOf(call) : null));
  post(mappings, rows, saveRows);
  put(mappings, rows, saveRows);
}

const rows = list(record({ id: number, localFieldName: words(50), externalFieldName: text(255) })) as unknown as Shape<
  FeedFieldMapping[]
>;

const feedShape = record({
  id: number,
  title: words(255),
  url: words(255),
  rootElement: words(255),
  eFeedFormat: kindOf<FeedFormatType>(FeedFormatType),
}) as unknown as Shape<FeedDetails>;

function mustManage(me: Person, groupId?: number | null): void {
  if (!me.isSchoolAdmin && !(groupId && isAdminOf(groupById(groupId), me))) {
    throw new Failure(401, 'This is for administrators only.');
  }
}

/** A feed may be saved before its site answers. */
function optionsIn({
  url,
  eFeedFormat,
  rootElement,
}: FeedDetails): Pick<ImportFeed, 'rootElementOptions' | 'externalFieldOptions'> {
  try {
    const found = rootElementsOf(readFeed(url, eFeedFormat));
    return {
      rootElementOptions: found.map(({ key }) => key),
      externalFieldOptions: found.find(({ key }) => key === rootElement)?.values ?? [],
    };
  } catch {
    return { rootElementOptions: [rootElement], externalFieldOptions: [] };
  }
}
