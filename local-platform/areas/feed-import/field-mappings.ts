import { type FeedFieldMapping, FeedFieldType } from '../../../src/feed-import/model/feed-field-mapping.ts';
import { FeedSourceType, FeedTargetType, type ImportFeed } from '../../../src/feed-import/model/import-feed.ts';
import { nextId } from '../../server/records.ts';
import type { Entry } from './outside-feeds.ts';

/** `usual` names the field in feeds whose source is known. */
type Field = [name: string, textKey: string, isMandatory: boolean, type?: FeedFieldType, usual?: string];

const fields: Record<FeedTargetType, Field[]> = {
  [FeedTargetType.job]: [
    ['Title', 'title', true, FeedFieldType.text, 'title'],
    ['Description', 'description', true, FeedFieldType.text, 'description'],
    ['CompanyName', 'company', true, FeedFieldType.text, 'company'],
    ['Location', 'location', false, FeedFieldType.text, 'location'],
    ['ApplyUrl', 'website', false, FeedFieldType.text, 'link'],
  ],
  [FeedTargetType.event]: [
    ['Name', 'nameOfTheEvent', true],
    ['Description', 'description', true],
    ['StartDate', 'startDate', true, FeedFieldType.date],
    ['EndDate', 'endDate', false, FeedFieldType.date],
    ['TimeZone', 'timeZone', true],
    ['Location', 'location', false],
    ['ExternalUrl', 'addressToRegister', false],
  ],
};

interface StoredMapping extends FeedFieldMapping {
  target: FeedTargetType;
  feedId: number;
}

const stored: StoredMapping[] = [];

const findStored = (target: FeedTargetType, feedId: number | undefined, name: string): StoredMapping | undefined =>
  stored.find((row) => row.target === target && row.feedId === feedId && row.localFieldName === name);

/** The rows of a feed: as they were saved, or still to be filled. */
export function mappingsOf(target: FeedTargetType, feed: ImportFeed | null): FeedFieldMapping[] {
  return fields[target].map(([localFieldName, friendlyName, isMandatory, eFieldType = FeedFieldType.text, usual]) => {
    const known = findStored(target, feed?.id, localFieldName);
    const isPredefined = feed && (feed.eFeedSourceType ?? FeedSourceType.custom) !== FeedSourceType.custom;
    return {
      id: known?.id ?? 0,
      localFieldName,
      friendlyName,
      isMandatory,
      externalFieldName: known?.externalFieldName ?? ((isPredefined && usual) || ''),
      eFieldType,
      hasLocalOptions: localFieldName === 'TimeZone',
    };
  });
}

export function saveMappings(target: FeedTargetType, feedId: number, rows: readonly FeedFieldMapping[]): void {
  for (const row of rows) {
    const known = findStored(target, feedId, row.localFieldName);
    if (known) {
      known.externalFieldName = row.externalFieldName;
    } else {
      stored.push({ ...row, id: nextId(stored), target, feedId });
    }
  }
}

/** An entry under the platform's own names, or why it cannot be taken over. */
export function translateEntry(mappings: readonly FeedFieldMapping[], entry: Entry): Entry | string {
  const values: Entry = {};
  for (const { localFieldName, externalFieldName, isMandatory, eFieldType, hasLocalOptions } of mappings) {
    const value = hasLocalOptions ? externalFieldName : (entry[externalFieldName] ?? '');
    if (!value && isMandatory) {
      return `There is no ${localFieldName}.`;
    }
    if (value && eFieldType === FeedFieldType.date && Number.isNaN(Date.parse(value))) {
      return `${localFieldName} is not a date.`;
    }
    values[localFieldName] = value;
  }
  return values;
}
