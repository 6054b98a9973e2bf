import { FeedExecutionType, type FeedImportRun } from '../../../src/feed-import/model/feed-import-run.ts';
import { FeedTargetType, type ImportFeed } from '../../../src/feed-import/model/import-feed.ts';
import { fullName } from '../../community/people.ts';
import type { Person } from '../../community/person.ts';
import { Failure } from '../../server/answers.ts';
import { nextId } from '../../server/records.ts';
import { mappingsOf, translateEntry } from './field-mappings.ts';
import { type Entry, readFeed } from './outside-feeds.ts';
import { takeEvent, takeJob } from './take-entry.ts';

type Outcome = 'imported' | 'updated' | 'ignored' | 'failed';

interface StoredRun extends FeedImportRun {
  target: FeedTargetType;
  groupId: number | null;
  report: [entry: string, outcome: Outcome, reason: string][];
}

export const runs: StoredRun[] = [];

/** What was taken over before: the entry as it was then, and what became of it here. */
const taken = new Map<string, { id: number; text: string }>();

/** Brings everything that is new in a feed onto the boards, and writes down what happened. */
export function runFeed(target: FeedTargetType, feed: ImportFeed, person: Person | null): void {
  const report = reportOf(target, feed, person);
  const count = (outcome: Outcome): number => report.filter(([, other]) => other === outcome).length;
  runs.unshift({
    id: nextId(runs),
    target,
    groupId: feed.groupId ?? null,
    formattedRunDate: new Date().toLocaleString('en-GB', { dateStyle: 'short', timeStyle: 'short' }),
    eExecutionType: person ? FeedExecutionType.manual : FeedExecutionType.schedule,
    userId: person?.id ?? null,
    userFullname: person ? fullName(person) : '',
    importedItemsCount: count('imported'),
    updatedItemsCount: count('updated'),
    ignoredItemsCount: count('ignored'),
    failedItemsCount: count('failed'),
    report,
  });
}

function reportOf(target: FeedTargetType, feed: ImportFeed, person: Person | null): StoredRun['report'] {
  try {
    const entries = readFeed(feed.url, feed.eFeedFormat)[feed.rootElement] ?? [];
    const mappings = mappingsOf(target, feed);
    return entries.map((entry) => {
      const name = Object.values(entry)[0] ?? '';
      const values = translateEntry(mappings, entry);
      return typeof values === 'string'
        ? [name, 'failed', values]
        : [name, takeOver(target, feed, name, values, person), ''];
    });
  } catch (error) {
    if (error instanceof Failure) {
      return [[feed.url, 'failed', error.message]];
    }
    throw error;
  }
}

function takeOver(
  target: FeedTargetType,
  feed: ImportFeed,
  name: string,
  values: Entry,
  person: Person | null,
): Outcome {
  const key = `${target} ${feed.id} ${name}`;
  const text = JSON.stringify(values);
  const known = taken.get(key);
  if (known?.text === text) {
    return 'ignored';
  }
  const importer = {
    authorId: person?.id ?? 1,
    groupIds: feed.groupId ? [feed.groupId] : [],
    isPublic: !feed.groupId,
    defaultImageUrl: feed.defaultImageUrl ?? null,
  };
  const id =
    target === FeedTargetType.job ? takeJob(values, known?.id, importer) : takeEvent(values, known?.id, importer);
  taken.set(key, { id, text });
  return known ? 'updated' : 'imported';
}
