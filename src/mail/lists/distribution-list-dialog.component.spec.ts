/*
 * Checks what saving does when the stored list has changed or gone since the dialog was opened.
 * The dialog and its list service are real; the gateway answers by hand, and the dialog reference
 * and the filter kinds are replaced. Both tests start from `open`, which ends with a save under
 * way, and then answer the second read in their own way.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { MAT_DIALOG_DATA, MatDialogRef } from '@angular/material/dialog';
import { provideRouter } from '@angular/router';
import { of } from 'rxjs';
import { answer, provideTestGateway } from '../../testing/gateway';
import {
  DistributionListDialogSource,
  DistributionListRecipientsType as Recipients,
  DistributionListType,
} from '../model/distribution-list';
import { DistributionListDialogComponent } from './distribution-list-dialog.component';
import { type FilterKind, UserFilterOptionType } from './filter/filter-kind';
import { FilterKindsService } from './filter/filter-kinds.service';

/**
 * Starts out as a static list for one type of recipient, so that the first test can see both
 * values change.
 */
const list = {
  id: 3,
  name: 'Staff',
  recipientsType: Recipients.users,
  distributionListType: DistributionListType.static,
  updateDate: '2026-03-05T08:00:00Z',
  mailingHistory: [],
};
/**
 * Has options for ids 1 to 3, so the user types 1 and 2 used below can be shown in a line.
 */
const affiliation: FilterKind = {
  id: 'affiliation',
  type: UserFilterOptionType.Affiliation,
  title: 'Affiliation',
  options: [1, 2, 3].map((id) => ({ id, title: `${id}` })),
};
const since = (day: string) => ({ dateFrom: `${day}T00:00:00Z`, dateTo: null });

describe('a mailing list that is being edited', () => {
  // Answers the first read, types a new name and presses save. The read that comes before saving
  // is still unanswered when this returns.
  const open = async () => {
    const close = vi.fn();
    TestBed.configureTestingModule({
      providers: [
        provideTestGateway(),
        provideRouter([]),
        { provide: MAT_DIALOG_DATA, useValue: { groupId: 0, source: DistributionListDialogSource.MailingLists, list } },
        { provide: MatDialogRef, useValue: { close, backdropClick: () => of(), keydownEvents: () => of() } },
        { provide: FilterKindsService, useValue: { getFilterKinds: () => of([affiliation]) } },
      ],
    });
    const fixture = TestBed.createComponent(DistributionListDialogComponent);
    const page = fixture.nativeElement as HTMLElement;
    // Answers one look for list 3. Its filter is requested only after the list was found in the
    // page, so a page without it takes no `filter`.
    const read = async (lists: object[], filter?: object) => {
      answer('/distribution-lists/next-page', lists);
      if (filter) {
        answer('/distribution-lists/3/user-filters', filter);
      }
      await fixture.whenStable();
    };
    fixture.detectChanges();
    await read([list], { userTypeIds: [1], dateRanges: since('2026-01-01') });
    const name = page.querySelector('input')!;
    name.value = 'Everybody who works here';
    name.dispatchEvent(new Event('input'));
    page.querySelector<HTMLElement>('.btn.primary')!.click();
    return { close, page, read };
  };

  it('keeps what others have changed meanwhile', async () => {
    const { close, read } = await open();
    // Somebody else has changed the name, the recipients and the filter. Only the name was also
    // changed here, so the typed name wins and the rest is sent as it is stored now, with 3 for
    // both recipient flags.
    const now = { ...list, name: 'The staff', recipientsType: Recipients.users | Recipients.prepopulated };
    await read([{ ...list, id: 2 }, now], { userTypeIds: [1, 2], dateRanges: since('2026-02-01') });
    expect(answer('/distribution-lists', now).request.body).toMatchObject({
      id: 3,
      name: 'Everybody who works here',
      recipientsType: 3,
      distributionListType: DistributionListType.dynamic,
      recipientsFilters: { userTypeIds: [1, 2], dateRanges: since('2026-02-01') },
    });
    expect(close).toHaveBeenCalledOnce();
    await vi.dynamicImportSettled();
  });

  it('stays open with what was typed once it is deleted', async () => {
    const { close, page, read } = await open();
    // The first page holds another list, so the search goes on; the empty second page ends it.
    // Nothing may be sent after that.
    await read([{ ...list, id: 2 }]);
    await read([]);
    TestBed.inject(HttpTestingController).expectNone(({ url }) => url.endsWith('/distribution-lists'));
    expect([close.mock.calls, page.querySelector('input')!.value]).toEqual([[], 'Everybody who works here']);
  });
});
