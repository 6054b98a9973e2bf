/*
 * Checks how options are added and deleted by answering the component's requests one by one.
 * show() starts the component with two languages, six stored options and two user types, and hands
 * out helpers that work on that one instance. The order of the answers is part of each test: a
 * request must have been sent before it can be answered, so settle() stands between the steps. The
 * tests cover an ordinary addition, two additions that meet, and a deletion that first fails.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { provideRouter } from '@angular/router';
import type { AdditionalSetting } from '../../core/settings/additional-setting';
import { LanguageService } from '../../core/translations/language.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { TypeMatrixComponent } from '../../shared/type-matrix/type-matrix.component';
import { eventually } from '../../testing/eventually';
import { answer, provideTestGateway, requestTo } from '../../testing/gateway';
import { WillingToHelpComponent } from './willing-to-help.component';

/**
 * One half of a pair. Both halves share a title key and an order and differ in type; in this spec
 * ids from 101 are of type 1 and ids from 201 of type 2.
 */
const side = (id: number, type: number, titleTranslationId: string, order: number): AdditionalSetting => ({
  id,
  type,
  titleTranslationId,
  order,
  isActive: true,
  userTypeIds: [1],
});

describe('the options of what members offer and seek', () => {
  const list = '/GeneralSettings/AdditionalSettings';

  // The notice appears some time after the last answer, so it is waited for.
  const isTold = () => eventually(() => expect(document.querySelector('mat-snack-bar-container')).not.toBeNull());

  const show = async () => {
    TestBed.configureTestingModule({
      providers: [provideTestGateway(), provideRouter([]), { provide: EventLogService, useValue: { log: vi.fn() } }],
    });
    // Two languages make every edit of names carry two entries, even where a text is given in one
    // only.
    TestBed.inject(LanguageService).languages.set([
      { sharedLanguageId: 1, title: 'English', culture: 'en-GB', isDefault: true, isShow: true },
      { sharedLanguageId: 2, title: 'Français', culture: 'fr-FR', isDefault: false, isShow: true },
    ]);
    const fixture = TestBed.createComponent(WillingToHelpComponent);
    fixture.detectChanges();
    // An order of -1 marks a pair that is free. The halves are mixed on purpose: 202 stands before
    // 102, yet the row has to list 102 first.
    const stored = [
      side(202, 2, 'talks', 1),
      side(102, 1, 'talks', 1),
      side(101, 1, 'walks', 2),
      side(201, 2, 'walks', 2),
      side(103, 1, 'free', -1),
      side(203, 2, 'free', -1),
    ];
    // Answers one reading of the list. Without an argument it gives the first state again, as if
    // nothing had been saved.
    const read = (options = stored) => answer(`${list}/1/true`, options);
    read();
    // Answers the requests for names with nothing, lets waiting promises go on by means of a
    // timer, and then renders. Without the timer the next request might not have been sent yet.
    const settle = async () => {
      // Names that others may have changed.
      const names = TestBed.inject(HttpTestingController).match(({ url }) => url.includes('/Translation/v2/'));
      names.forEach((request) => request.flush({}));
      await new Promise((resolve) => setTimeout(resolve));
      fixture.detectChanges();
    };
    await settle();
    // Nobody adds an option before it is known to whom it is offered.
    expect(fixture.debugElement.query(By.directive(TypeMatrixComponent))).toBeNull();
    // The matrix appears only after this answer, as the check above and the lookup below show
    // together.
    answer('/UserTypes', [
      { id: 1, eTranslationId: 52 },
      { id: 2, eTranslationId: 53 },
    ]);
    await settle();
    const matrix = fixture.debugElement.query(By.directive(TypeMatrixComponent))
      .componentInstance as TypeMatrixComponent;
    // A row as its title key followed by the ids of its options, such as "talks", 102, 202.
    const rows = () => matrix.rows().map(({ titleKey, lines }) => [titleKey, ...lines.map(({ id }) => id)]);
    return { matrix, read, rows, settle, stored };
  };

  it('a new one takes a pair that is still free, as the last one and for everybody', async () => {
    const { matrix, read, rows, settle, stored } = await show();
    const bed = { sharedLanguageId: 1, value: 'A bed for the night' };
    expect(rows()).toEqual([
      ['talks', 102, 202],
      ['walks', 101, 201],
    ]);
    // Not awaited yet, because the requests that it leads to are answered below.
    const isSaved = matrix.name()({ texts: [bed], known: [] });
    await settle();
    // Another administrator has added an option meanwhile.
    const others = stored.map((option) => (option.titleTranslationId === 'free' ? { ...option, order: 3 } : option));
    // The pair "free" now has order 3 and only "late" is at -1. The rows on the screen still date
    // from before, so the component must choose from this fresh list.
    const options = [...others, side(104, 1, 'late', -1), side(204, 2, 'late', -1)];
    read(options);
    await settle();
    // The names are stored before the option itself is saved.
    const names = answer('/Translation/edit', true).request.body as object[];
    expect(names).toMatchObject([
      { sharedLanguageId: 1, translationData: { TranslationKey: 'late', TranslationValue: 'A bed for the night' } },
      { sharedLanguageId: 2, translationData: { TranslationKey: 'late', TranslationValue: null } },
    ]);
    await settle();
    // The list is read a second time between storing the names and saving the option.
    read(options);
    await settle();
    const saved = answer(list, true).request.body as AdditionalSetting[];
    // The highest order in use is 3, so the new pair gets 4. It is offered to both user types,
    // although the free pair had only type 1.
    expect(saved.filter(({ titleTranslationId }) => titleTranslationId === 'late')).toMatchObject([
      { id: 104, order: 4, userTypeIds: [1, 2], createUserID: 0, updateUserID: 0 },
      { id: 204, order: 4, userTypeIds: [1, 2], createUserID: 0, updateUserID: 0 },
    ]);
    await settle();
    read(saved);
    await settle();
    // The texts of the key are read back and are still the ones that were given.
    answer('/Translation/TranslationsByKey/late', [bed]);
    expect(await isSaved).toBe(true);
    await isTold();
    await settle();
    // "talks" and "walks" are joined by the other administrator's "free" and the new "late".
    expect(rows()).toHaveLength(4);
  });

  it('two that are added at the same moment do not share a pair', async () => {
    const { matrix, read, settle, stored } = await show();
    const name = (value: string) => [{ sharedLanguageId: 1, value }];
    const isSaved = matrix.name()({ texts: name('Ours'), known: [] });
    // Plays one whole attempt: read the list, store the names under the expected key, read again,
    // save. It returns the saved options for the next step.
    const add = async (options: AdditionalSetting[], key: string) => {
      await settle();
      read(options);
      await settle();
      expect(answer('/Translation/edit', true).request.body).toMatchObject([
        { translationData: { TranslationKey: key } },
        {},
      ]);
      await settle();
      read(options);
      await settle();
      return answer(list, true).request.body as AdditionalSetting[];
    };
    const saved = await add([...stored, side(104, 1, 'late', -1), side(204, 2, 'late', -1)], 'free');
    await settle();
    read(saved);
    await settle();
    // The key turns out to hold the text of somebody else, so the pair is lost to them.
    answer('/Translation/TranslationsByKey/free', name('Theirs'));
    // The same addition runs again without another call from the test. "free" is taken in the
    // saved list, so the attempt moves on to "late".
    await add(saved, 'late');
    expect(await isSaved).toBe(true);
    await isTold();
  });

  it('a deleted one loses its texts only once it is gone, and before another one takes its place', async () => {
    const { matrix, read, rows, settle } = await show();
    const texts = '/Translation/RemoveTranslationsForKey';
    // Deletes the first row, which is "talks" at the start. The list is read afresh before
    // anything is saved.
    const remove = async () => {
      matrix.removed.emit(matrix.rows()[0]!);
      await settle();
      read();
      await settle();
    };
    await remove();
    // The saving fails, so both rows must stay and the texts must not be touched.
    requestTo(list).flush({ httpStatusCode: 500 }, { status: 500, statusText: '' });
    await settle();
    expect(rows()).toHaveLength(2);
    // requestTo() throws when there is no such request, which proves here that no removal of texts
    // was sent.
    expect(() => requestTo(texts)).toThrow();

    await remove();
    const saved = answer(list, true).request.body as AdditionalSetting[];
    // In stored order: 202 and 102 are freed with -1, 101 and 201 move up from 2 to 1, and 103 and
    // 203 stay free.
    expect(saved.map(({ order }) => order)).toEqual([-1, -1, 1, 1, -1, -1]);
    // Those that have only moved up are no others than before.
    expect(saved.flatMap((option) => ('updateDate' in option ? option.id : []))).toEqual([202, 102]);
    expect(rows()).toEqual([['walks', 101, 201]]);
    // Starts an addition while the removal of the texts is still unanswered.
    void matrix.name()({ texts: [{ sharedLanguageId: 1, value: 'A bed' }], known: [] });
    await settle();
    // The addition has to wait, since it could otherwise take the freed key and then lose its new
    // texts to the removal.
    expect(() => requestTo(`${list}/1/true`)).toThrow();
    answer(texts, true);
    await settle();
    // Succeeds only if the waiting addition has now asked for the list.
    read();
    await isTold();
  });
});
