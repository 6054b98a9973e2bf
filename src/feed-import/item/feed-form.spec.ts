/*
 * Checks the form helpers without rendering a component: the address built from an instance name,
 * the rule against repeated addresses, the choice of a source and the pick of a root element. The
 * last two change a form in place, so their cases read its controls afterwards. formOf supplies a
 * complete feed, and a case names just what differs.
 */
import { FormControl } from '@angular/forms';
import { buildFeedForm, chooseFeedSource, symplicityAddress, takeRootElements, uniqueFeedUrl } from './feed-form';
import { FeedFormatType, FeedSourceType, type ImportFeed } from '../model/import-feed';

const feed = (details: Partial<ImportFeed> = {}): ImportFeed => ({
  id: 0,
  title: '',
  url: 'https://a.example/feed',
  eFeedFormat: FeedFormatType.rss,
  rootElement: 'item',
  rootElementOptions: [],
  externalFieldOptions: [],
  ...details,
});
const formOf = (details?: Partial<ImportFeed>) => buildFeedForm(feed(details), () => null);

// The first -csm is cut out wherever it stands and one is put at the end: lark-csmmoor becomes
// larkmoor and then larkmoor-csm.
it.each([
  ['larkmoor', 'larkmoor-csm'],
  ['larkmoor-csm', 'larkmoor-csm'],
  ['lark-csmmoor', 'larkmoor-csm'],
  ['a-csm-csm', 'a-csm-csm'],
])('finds the jobs of the instance %s', (name, host) => {
  expect(new URL(symplicityAddress(name)).hostname.split('.')[0]).toBe(host);
});

it.each([
  ['the first of two keeps its address', 'https://B.example', 1, true],
  ['the second does not', 'https://b.example', 2, false],
  ['nothing typed yet', '', 0, true],
])('%s', (_, url, index, isValid) => {
  // In lower case, entries 1 and 2 are equal and the search stops at 1, so index 1 passes and
  // index 2 fails.
  const existing = ['https://a.example', 'https://b.example', 'https://B.EXAMPLE'];
  const control = new FormControl(
    url,
    uniqueFeedUrl(
      () => existing,
      () => index,
    ),
  );
  expect(control.valid).toBe(isValid);
});

it('asks for the instance only where it leads to the jobs', () => {
  const form = formOf({ eFeedSourceType: FeedSourceType.handshake });
  expect(form.valid).toBe(true);
  // This empties the address and enables the required instance name, so both must be filled again.
  chooseFeedSource(form, FeedSourceType.symplicity);
  form.controls.url.setValue(symplicityAddress('larkmoor'));
  expect(form.valid).toBe(false);
  form.controls.symplicityInstanceName.setValue('lark moor');
  expect(form.valid).toBe(false);
  form.controls.symplicityInstanceName.setValue('larkmoor');
  expect(form.getRawValue()).toMatchObject({ rootElement: 'models', eFeedFormat: FeedFormatType.json });
  expect(form.valid).toBe(true);
});

it.each([
  ['the only one', 'item', ['entry'], false, 'entry'],
  ['one of several is for the administrator to choose', 'item', ['item', 'channel'], false, ''],
  ['a stored choice that the feed still has', 'item', ['channel', 'item'], true, 'item'],
  ['a stored choice that is gone', 'item', ['channel', 'entry'], true, ''],
])('takes the element of a feed: %s', (_, chosen, found, isStored, expected) => {
  const form = formOf({ rootElement: chosen });
  takeRootElements(
    form,
    found.map((key) => ({ key, values: [] })),
    isStored,
  );
  expect(form.controls.rootElement.value).toBe(expected);
});
