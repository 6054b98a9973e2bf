/*
 * Runs the user type service against a fake HTTP back end. Each test starts a change, answers its
 * requests in the order the service sends them, and then checks the result, the text requests
 * still open and the number of snack bar messages. A change reads `/Permission` again before it
 * saves, so `read` has to answer that first; what it answers plays the part of somebody else's
 * edits. Much of the service runs in promises, so a request may not be there yet when the test
 * looks for it, and `eventually` tries again until it is.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { MatSnackBar } from '@angular/material/snack-bar';
import { provideRouter } from '@angular/router';
import { ZnErrorsService } from '../../../core/feedback/zn-errors.service';
import { LanguageService } from '../../../core/translations/language.service';
import { eventually } from '../../../testing/eventually';
import { answer, provideTestGateway, requestTo } from '../../../testing/gateway';
import { PermissionManagerService } from './permission-manager.service';
import type { UserTypeChangeRequest, UserTypePermissions } from './user-type-permissions';

const on = (eUserActionId: string) => ({ eUserActionId, eTranslationId: 0, isAuthorized: true });
/**
 * Ids 1 and 2 are in use at places 1 and 2 with 10 and 20 members; id 3 is free, with order -1.
 * Keys count from 0, so id 1 is named by `userType0` and the free one by `userType2`.
 */
const types: UserTypePermissions[] = [1, 2, 3].map((id) => ({
  id,
  order: id < 3 ? id : -1,
  translationKey: `userType${id - 1}`,
  membersCount: 10 * id,
  actions: {
    view: [on('Feed')],
    create: [],
    multiSelect: [{ eUserActionId: 'CanMessage', eTranslationId: 0, targetUserTypes: [1] }],
    switch: [on('One'), on('Two')],
  },
}));
/**
 * Language 1 is the one set up before each test. Names only clash within the same language.
 */
const name = (value: string) => [{ id: 0, sharedLanguageId: 1, value }];

describe('the user types', () => {
  const notify = vi.fn<(message: string) => void>();
  const told = (count: number) => eventually(() => expect(notify).toHaveBeenCalledTimes(count));
  let service: PermissionManagerService;
  // Tells which text requests are open, by the last part of their address. `match` also takes them
  // off the open list, so a request shows up in one call only.
  const texts = () => {
    const requests = TestBed.inject(HttpTestingController).match(({ url }) => url.includes('/Translation/'));
    return requests.map(({ request }) => request.url.replace(/.*\/Translation\//, ''));
  };

  beforeEach(() => {
    notify.mockReset();
    TestBed.configureTestingModule({
      providers: [provideTestGateway(), provideRouter([]), { provide: MatSnackBar, useValue: { open: notify } }],
    });
    const language = { title: 'English', culture: 'en-GB', isShow: true, isDefault: true };
    TestBed.inject(LanguageService).languages.set([{ ...language, sharedLanguageId: 1 }]);
    service = TestBed.inject(PermissionManagerService);
    service.load().subscribe();
    answer('/Permission', types);
    // Only the names of the two in use are asked for, not that of the free `userType2`.
    answer('/Translation/v2/1?TranslationKeys=userType0&TranslationKeys=userType1', {});
  });

  /** Each change begins with what is stored. */
  const read = (stored = types) => eventually(() => answer('/Permission', stored));

  it('refuses the name of another one in any spelling, but not its own', async () => {
    // Trimmed and in lower case, both ' STAFF ' and 'Staff' become 'staff'.
    const isNamed = service.name(types[0]!, name(' STAFF '), []);
    await read();
    await eventually(() => answer('/Translation/TranslationsByKey/userType1', name('Staff')));
    expect(await isNamed).toBe(false);
    // Nothing was saved, and the type's own names under `userType0` were not asked for: it is left
    // out of the comparison.
    expect(texts()).toEqual([]);
    await told(1);

    // Not awaited, as the edit that follows stays unanswered and the promise would never settle.
    void service.name(types[0]!, name('Alumni'), []);
    await read();
    // A text without a value counts as no name, so it must not stop the renaming.
    const nameless = { id: 0, sharedLanguageId: 1, value: null };
    await eventually(() => answer('/Translation/TranslationsByKey/userType1', [nameless]));
    await eventually(() => expect(texts()).toEqual(['edit']));
  });

  it('says so when somebody has deleted the one that gets another name', async () => {
    const tell = vi.spyOn(TestBed.inject(ZnErrorsService), 'notifyGenericError');
    const isNamed = service.name(types[0]!, name('Graduates'), []);
    // Type 1 is still in the answer, but free by now, so it no longer counts as in use.
    await read(types.map((type) => (type.id === 1 ? { ...type, order: -1 } : type)));
    expect([await isNamed, texts(), tell.mock.calls.length]).toEqual([false, [], 1]);
  });

  // Both cases depend on type 1: the first changes it, the second moves the members of type 2 to
  // it.
  it.each([
    ['gets another right', () => service.allow(types[0]!, 'One', false)],
    ['is to take the members of another one', () => service.remove(types[1]!, 1)],
  ])('sends nothing and says so when somebody has deleted the one that %s', async (_, change) => {
    const tell = vi.spyOn(TestBed.inject(ZnErrorsService), 'notifyGenericError');
    void change();
    await read(types.map((type) => (type.id === 1 ? { ...type, order: -1 } : type)));
    await eventually(() => expect(tell).toHaveBeenCalledOnce());
    // The slash at the end leaves out the plain read of `/Permission` and finds what would be sent
    // below it, such as `/Permission/Actions` or `/Permission/EditUserType`.
    expect(TestBed.inject(HttpTestingController).match(({ url }) => url.includes('/Permission/'))).toEqual([]);
  });

  it('names a new one only once it is in use, as somebody else may have wanted the same place', async () => {
    expect(service.activeUserTypes()).toHaveLength(2);
    const add = async () => {
      const isAdded = service.name(null, name('Crew'), []);
      await read();
      await eventually(() => answer('/Translation/TranslationsByKey/userType0', []));
      // Needs no waiting: the names of all others are requested together, so this request is open
      // as soon as the one before it.
      answer('/Translation/TranslationsByKey/userType1', []);
      // The promise is wrapped in an object because an async function waits for a promise that it
      // returns. `add` would then not end before the answers below, which come after it.
      return { isAdded };
    };
    const refused = await add();
    // The conflict ends the chain before any name is sent; the types are still read again
    // afterwards.
    await eventually(() => requestTo('/Permission/NewUserType').flush(null, { status: 409, statusText: 'Conflict' }));
    await read();
    expect([await refused.isAdded, texts()]).toEqual([false, []]);

    const added = await add();
    // The order matters here: the type comes into use, then its name is stored, then the types are
    // read once more.
    await eventually(() => answer('/Permission/NewUserType', true));
    answer('/Translation/edit', true);
    answer('/Translation/v2/1?TranslationKeys=userType2', { userType2: 'Crew' });
    await read();
    expect(await added.isAdded).toBe(true);
    // Counts both attempts, as `notify` is only reset between tests.
    await told(1);
  });

  it('shows one that somebody else has added under its new name', async () => {
    const languageService = TestBed.inject(LanguageService);
    // An outdated name for the free place, which must not appear once that place is taken.
    languageService.currentTranslation.set({ userType2: 'Donor' });
    void service.arrange([2, 1]);
    await read(types.map((type) => ({ ...type, order: type.id })));
    // Still two, although the answer had three in use: the types are held back until the missing
    // name has arrived.
    expect(service.activeUserTypes()).toHaveLength(2);
    answer('/Translation/v2/1?TranslationKeys=userType2', { userType2: 'Crew' });
    expect(service.activeUserTypes()).toHaveLength(3);
    expect(languageService.translate('userType2')).toBe('Crew');
  });

  it('keeps the name of one that could not be deleted, and clears all rights of one that was', async () => {
    const refused = service.remove(types[0]!);
    await read();
    await eventually(() =>
      requestTo('/Permission/NewUserType').flush(null, { status: 500, statusText: 'Server Error' }),
    );
    // The types are read again after a failure too, before the promise settles.
    await read();
    await refused;
    // Removing the names comes behind the request that failed, so it was never sent.
    expect(texts()).toEqual([]);

    const removed = service.remove(types[0]!);
    await read();
    const { body } = (await eventually(() => answer('/Permission/NewUserType'))).request as {
      body: UserTypeChangeRequest;
    };
    // The others close up, and the free place is told.
    expect(body.activeUserTypes.map(({ id, order }) => [id, order])).toEqual([
      [2, 1],
      [1, -1],
    ]);
    // Every right is sent as off instead of being left out. `CanMessage` is not among them, as
    // rights towards other user types travel in `related`.
    expect(body.actions.actions.map(({ id, isActivated, isShown }) => [id, isActivated, isShown])).toEqual([
      ['Feed', false, false],
      ['One', false, false],
      ['Two', false, false],
    ]);
    expect(body.related).toMatchObject([{ label: 'none', relatedUserTypes: [], relatedActions: [] }]);
    // Whoever adds one waits for that, or its names would go too.
    answer('/Translation/RemoveTranslationsForKey', true);
    await read();
    await removed;
    await told(1);
  });

  it('moves the members before it frees their user type', async () => {
    const removed = service.remove(types[0]!, 2);
    await read();
    // With a target, the members move first and the new list is sent after that;
    // `/Permission/NewUserType` is not used.
    const moved = await eventually(() => answer('/Permission/EditUserType'));
    expect(moved.request.body).toEqual({ oldType: 1, newType: 2 });
    const { body } = answer('/Permission').request as { body: UserTypePermissions[] };
    // Type 2 had 20 members and gets the 10 of type 1, which makes 30, and moves up from place 2
    // to 1. The freed one comes last, with no members.
    expect(body.map(({ id, order, membersCount }) => [id, order, membersCount])).toEqual([
      [2, 1, 30],
      [1, -1, 0],
    ]);
    answer('/Translation/RemoveTranslationsForKey', true);
    await read();
    await removed;
    await told(1);
  });
});
