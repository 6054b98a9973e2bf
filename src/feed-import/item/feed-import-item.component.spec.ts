/*
 * Drives the feed list as a person would, with the real store, state and effects behind it and a
 * test gateway in place of the server. The open helper mounts the page, answers the first request
 * and hands back functions that write, press and read by selector. Requests stay pending until a
 * test answers them, which is how a case can write in the middle of a save. The cases cover edits
 * during a save, assignments changed elsewhere, and a first save that fails.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { provideState, provideStore } from '@ngrx/store';
import { answer, provideTestGateway, requestTo } from '../../testing/gateway';
import { FeedImportListComponent } from '../feed-import-list.component';
import { feedImportFeature } from '../feed-import-state';
import { FeedImportEffects } from '../feed-import.effects';
import { FEED_TARGET_TYPE } from '../feed-scope';
import { FeedSourceType, FeedTargetType } from '../model/import-feed';

/**
 * An id above 0 makes this a stored feed, so its field selects are enabled.
 */
const feed = {
  id: 1,
  url: 'https://a.example/feed',
  eFeedFormat: 0,
  rootElement: 'item',
  rootElementOptions: ['item'],
  externalFieldOptions: ['a', 'b', 'c'],
  eFeedSourceType: FeedSourceType.custom,
};
const row = { id: 5, localFieldName: 'Title', friendlyName: 'title', externalFieldName: 'a', eFieldType: 0 };

describe('a feed', () => {
  const open = async (feeds: object[]) => {
    TestBed.configureTestingModule({
      providers: [
        provideTestGateway(),
        provideRouter([]),
        provideStore(),
        provideState(feedImportFeature),
        provideEffects(FeedImportEffects),
        { provide: FEED_TARGET_TYPE, useValue: FeedTargetType.job },
      ],
    });
    const fixture = TestBed.createComponent(FeedImportListComponent);
    const page = fixture.nativeElement as HTMLElement;
    // The first rendering has to come before the answer, since it is what brings the list to ask
    // for its feeds.
    fixture.detectChanges();
    answer('/jobsfeed', feeds);
    await fixture.whenStable();
    const write = async (selector: string, text: string) => {
      const field = page.querySelector<HTMLInputElement | HTMLSelectElement>(selector)!;
      field.value = text;
      // Angular's form directives listen for change on a select and for input on a text field;
      // setting the value alone would not reach the control.
      field.dispatchEvent(new Event(field instanceof HTMLSelectElement ? 'change' : 'input'));
      await fixture.whenStable();
    };
    const press = async (selector: string) => {
      page.querySelector<HTMLElement>(selector)!.click();
      await fixture.whenStable();
    };
    const valueOf = (selector: string) => page.querySelector<HTMLInputElement>(selector)!.value;
    return { fixture, page, press, valueOf, write };
  };

  // Its notices load late.
  afterEach(() => vi.dynamicImportSettled());

  it('keeps what is written or chosen while it is saved', async () => {
    const { fixture, press, valueOf, write } = await open([feed]);
    answer('/jobsfeed/1/fieldsmappings', [row]);
    await fixture.whenStable();
    await write('#feed-url', 'https://b.example/feed');
    await press('#feed-save');
    // The save is still unanswered here, so this address is newer than the one that was sent.
    await write('#feed-url', 'https://b.example/feed/2');
    answer('/jobsfeed', { ...feed, url: 'https://b.example/feed' });
    await fixture.whenStable();
    expect(valueOf('#feed-url')).toBe('https://b.example/feed/2');

    await write('#feed-field-title-select', 'b');
    await press('#feed-mappings-save');
    await write('#feed-field-title-select', 'c');
    // Saving the fields takes two requests: the stored rows are read first, then the new ones are
    // sent. The two answers must come in that order.
    answer('/jobsfeed/1/fieldsmappings', [row]);
    answer('/jobsfeed/1/fieldsmappings', [{ ...row, externalFieldName: 'b' }]);
    await fixture.whenStable();
    expect(valueOf('#feed-field-title-select')).toBe('c');
    // Both the later address and the choice of c are still unsaved.
    expect(fixture.componentInstance['items']()[0]!.hasChanges()).toBe(true);
  });

  it('leaves the fields that somebody else has assigned meanwhile, and shows them', async () => {
    const rows = ['Title', 'Company', 'Place'].map((localFieldName) => ({
      ...row,
      id: 0,
      localFieldName,
      externalFieldName: '',
    }));
    const { fixture, press, valueOf, write } = await open([feed]);
    answer('/jobsfeed/1/fieldsmappings', rows);
    await fixture.whenStable();
    // Answers the read with what is stored by now, sends the written rows back as the saved ones,
    // and returns their ids and names.
    const save = async (stored: object[]) => {
      await press('#feed-mappings-save');
      answer('/jobsfeed/1/fieldsmappings', stored);
      const request = requestTo('/jobsfeed/1/fieldsmappings');
      const sent = request.request.body as (typeof row)[];
      request.flush({ content: { isSuccess: true, data: sent } });
      await fixture.whenStable();
      return sent.map(({ id, externalFieldName }) => [id, externalFieldName]);
    };
    await write('#feed-field-title-select', 'b');
    // Meanwhile the rows got the ids 5 to 7, and Title and Company were assigned to a and c.
    const theirs = ['a', 'c', ''].map((externalFieldName, index) => ({
      ...rows[index],
      id: 5 + index,
      externalFieldName,
    }));
    // Title was changed here, so b replaces their a. Company and Place were not touched and keep
    // the stored values, and the ids are the stored ones instead of 0.
    expect(await save(theirs)).toEqual([
      [5, 'b'],
      [6, 'c'],
      [7, ''],
    ]);
    // Nobody chose c on this page; it came in with the answer to the save.
    expect(valueOf('#feed-field-company-select')).toBe('c');
    await write('#feed-field-place-select', 'a');
    // Title was settled by the first save, so it no longer counts as changed here and the stored a
    // stands. Place is the new choice this time.
    expect(await save(theirs)).toEqual([
      [5, 'a'],
      [6, 'c'],
      [7, 'a'],
    ]);
  });

  it('takes nothing more while it is saved for the first time, and is open again after a failure', async () => {
    // Without stored feeds the page still offers a form for a new one.
    const { fixture, page, press, write } = await open([]);
    // Feeds of events could not have this address.
    await write('#feed-url', 'https://b.example?feed=jobs');
    await press('#feed-save');
    expect(page.querySelector('form')!.inert).toBe(true);
    // The failure arrives as an error action, which ends the creating state and with it the lock
    // on the form.
    requestTo('/jobsfeed').flush(null, { status: 500, statusText: '' });
    await fixture.whenStable();
    expect(page.querySelector('form')!.inert).toBe(false);
  });
});
