/*
 * Drives the matching pages through a real router and store, with a test gateway answering in
 * place of the back end. A test goes to an address, dispatches actions or clicks buttons, answers
 * the requests that went out, and then looks at the page, the router's address, the state or the
 * request bodies. The store and the harness are made anew for each test, so choices, searches and
 * matches do not leak from one to the next. The last three tests need no page: they call the
 * service and two pure functions directly.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router, withRouterConfig } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { type Action, provideState, provideStore, Store } from '@ngrx/store';
import { HttpTestingController } from '@angular/common/http/testing';
import { LanguageService } from '../../core/translations/language.service';
import { TranslationKeyId } from '../../core/translations/translation-key-id';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { eventually } from '../../testing/eventually';
import { answer, provideTestGateway, requestTo } from '../../testing/gateway';
import { ZnMentoringMatchMemberTypeEnum as Member } from '../model/match-member-type';
import { MentoringMatchingDirectionTypeEnum as Direction } from '../model/matching-direction-type';
import { mentoringProgramsFeature } from '../programs/programs-state';
import { matchingFeature } from './matching-state';
import { MatchingActions } from './matching.actions';
import { matchingSearchRoutes, participantsSearchRoute } from './matching.routes';
import { MatchingService } from './matching.service';
import { MentoringAutoMatchProcessType } from './model/auto-match';
import { toLocalMessages, ZnMentoringProcessTypeEnum as Process } from './model/match-mail';
import { MatchingFlowTypeEnum, type MatchingSearch } from './model/matching-search';
import { MentoringFilterTypeEnum } from './model/matching-side';
import { errorIn } from './model/start-answer';

const programs = '/admin/mentoring/programs';
/**
 * Serves both as an address to go to and as the `chosenAt` of a match.
 */
const searchPage = `${programs}/abc/matches/search`;
const relationships = '/mentoring-programs/abc/manage-relationships';
/**
 * The cast lets the filters stay empty. Tests that need another flow or found pairs spread their
 * own values over this one.
 */
const search = {
  direction: Direction.SuggestedMentorsForMentees,
  flow: MatchingFlowTypeEnum.ManualMatch,
  filters: { mentorFilter: {}, menteeFilter: {} },
  summaries: { mentors: '', mentees: '' },
  autoMatch: null,
} as unknown as MatchingSearch;
/**
 * The ids come back in the expected pairs: mentor 1 with mentee 2.
 */
const [mentor, mentee] = [
  { id: 1, firstName: 'Ada', lastName: 'Lane' },
  { id: 2, firstName: 'Bo', lastName: 'Reed' },
];

describe('Matching', () => {
  let harness: RouterTestingHarness;
  // The store is looked up on each call because every test has its own.
  const dispatch = (action: Action) => TestBed.inject(Store).dispatch(action);
  const go = (address: string) => harness.navigateByUrl(address);
  // Takes the first button whose text contains the given one, and throws when there is none.
  // Change detection follows at once, so the next line already sees the effect.
  const click = (text: string) => {
    const buttons = [...harness.routeNativeElement!.querySelectorAll('button')];
    buttons.find((button) => button.textContent.includes(text))!.click();
    harness.detectChanges();
  };

  beforeEach(async () => {
    vi.stubGlobal('scrollTo', vi.fn());
    // This observer never calls back, so nothing in these tests reacts to a change of size. It has
    // to be in place before a page is created.
    vi.stubGlobal(
      'ResizeObserver',
      class {
        observe = vi.fn();
        unobserve = vi.fn();
        disconnect = vi.fn();
      },
    );
    // The router takes the first route that fits, so the catch-all stands last. It lets a test
    // leave for `/user/7` or the list of matches, which have no page here.
    const routes = [
      { path: 'admin/mentoring/programs/:id/matches/search', children: matchingSearchRoutes },
      { path: 'admin/mentoring/programs/:id/users/search', children: participantsSearchRoute },
      { path: '**', children: [] },
    ];
    // With `always`, nested routes can read `:id` even from below a parent that has a component of
    // its own.
    TestBed.configureTestingModule({
      providers: [
        provideTestGateway(),
        provideStore(),
        provideState(mentoringProgramsFeature),
        provideRouter(routes, withRouterConfig({ paramsInheritanceStrategy: 'always' })),
      ],
    });
    // Comes after the configuration, since creating the harness instantiates the test module,
    // which cannot be configured after that.
    harness = await RouterTestingHarness.create();
  });

  it('keeps a search until somebody begins a new one, and leads back to it without results', async () => {
    // Read only after the first navigation: the providers above do not register this feature.
    const choices = TestBed.inject(Store).selectSignal(matchingFeature.selectChoices);
    // No search has been started yet, so the results have nothing to show and lead back to the
    // search page.
    await go(`${searchPage}/results`);
    expect(TestBed.inject(Router).url).toBe(searchPage);

    // Manual is set because it differs from the automatic flow that a new search begins with,
    // which makes a reset visible.
    dispatch(MatchingActions.changeChoices({ choices: { flow: MatchingFlowTypeEnum.ManualMatch } }));
    dispatch(MatchingActions.startSearch({ search }));
    // Neither the way back from the results nor a visit to a profile may reset the choices.
    for (const address of [`${searchPage}/results`, searchPage, '/user/7', searchPage]) {
      await go(address);
      expect(TestBed.inject(Router).url).toBe(address);
      expect(choices().flow).toBe(MatchingFlowTypeEnum.ManualMatch);
    }
    // Passing through the program's list of matches is what begins a new search, so the flow is
    // automatic again.
    await go(`${programs}/abc/matches`);
    await go(searchPage);
    expect(choices().flow).toBe(MatchingFlowTypeEnum.AutoMatch);
  });

  // Both pages have the same form of filters; the second value is the text on the button that
  // submits it.
  it.each([
    [searchPage, 'showMatchesCapitals'],
    [`${programs}/abc/users/search`, 'mentorPrograms_AddUsersAllCapitals'],
  ])('does not take a place that nobody chose for everybody: %s', async (address, button) => {
    await go(address);
    for (const path of ['/groups/allowed-list', '/UserTypes', '/mentorship/settings', '/category-fields/1']) {
      answer(path);
    }
    await harness.fixture.whenStable();
    const page = harness.routeNativeElement!;
    // The field for a place is found only once choosing by filters has been picked.
    [...page.querySelectorAll('label')].find(({ textContent }) => textContent.includes('chooseFilters'))!.click();
    harness.detectChanges();
    const place = page.querySelector<HTMLInputElement>('zn-location input')!;
    // Typed and left without picking a suggestion, so there is text in the field but no place
    // behind it.
    place.value = 'Nowhere';
    place.dispatchEvent(new Event('input'));
    place.dispatchEvent(new Event('blur'));
    click(button);
    // The focus may arrive later than the click, hence the repeated check.
    await eventually(() => expect(document.activeElement).toBe(place));
    // A field inside a closed section could not be seen, so the section has to open along with the
    // focus.
    expect(place.closest('details')!.open).toBe(true);
    // If the search went out without the place, it would silently look everywhere.
    TestBed.inject(HttpTestingController).expectNone(({ url }) => url.includes('/mentoring-programs/'));
  });

  it('counts each manual search that is submitted, also one that finds no people to look for', async () => {
    const log = vi.spyOn(TestBed.inject(EventLogService), 'log');
    await go(searchPage);
    for (const path of ['/groups/allowed-list', '/UserTypes', '/mentorship/settings', '/category-fields/1']) {
      answer(path);
    }
    // Choosing by user with no user picked is the search that finds nobody to look for.
    const mentees = { kind: MentoringFilterTypeEnum.User, users: [], filter: null };
    dispatch(MatchingActions.changeChoices({ choices: { flow: MatchingFlowTypeEnum.ManualMatch, mentees } }));
    await harness.fixture.whenStable();
    click('showMatchesCapitals');
    // The page stays where it is after the first click, so the same button can be used again and
    // must count again.
    click('showMatchesCapitals');
    const events = ['btn_mentors_for_mentees', 'mentors_filter_all', 'mentees_filter_users'];
    // Three events for each submission make six names, in order. The name is the second argument
    // of `log`.
    expect(log.mock.calls.map(([, name]) => name)).toEqual([...events, ...events].map((name) => `mentoring_${name}`));
  });

  it('leaves out the pairs that were taken out, also for whoever has been elsewhere', async () => {
    // Two pairs with the same mentor, 1 with 2 and 1 with 3, so they can be told apart only by the
    // mentee.
    const pairs = [mentee, { ...mentee, id: 3 }].map((partner) => ({ mentor, mentee: partner, percent: 80 }));
    const autoMatch = {
      matchedPairs: pairs,
      mentoringAutoMatchProcessType: MentoringAutoMatchProcessType.Standard,
      usersLimit: null,
    };
    await go(searchPage);
    dispatch(MatchingActions.startSearch({ search: { ...search, flow: MatchingFlowTypeEnum.AutoMatch, autoMatch } }));
    // Reads the boxes afresh from the page, in the order of the pairs.
    const ticks = () =>
      [...harness.routeNativeElement!.querySelectorAll<HTMLInputElement>('auto-match-card input')].map(
        ({ checked }) => checked,
      );
    await go(`${searchPage}/results`);
    expect(ticks()).toEqual([true, true]);
    // Takes out the first pair, 1 with 2.
    harness.routeNativeElement!.querySelector<HTMLInputElement>('auto-match-card input')!.click();
    // Leaving the results discards their page, so the tick has to be remembered outside of it.
    await go('/user/7');
    await go(`${searchPage}/results`);
    expect(ticks()).toEqual([false, true]);

    // The answer to a match that somebody did not wait for.
    dispatch(MatchingActions.chooseMatch({ match: { pairs: [], people: null, chosenAt: searchPage } }));
    // Finishing 1 with 3 removes that pair and leaves 1 with 2, still unticked, hence a single
    // `false`. It is not the match chosen just before, so that one has to stay in the state
    // although both were chosen at the same address.
    const match = { pairs: [{ mentorId: 1, menteeId: 3 }], people: null, chosenAt: searchPage };
    dispatch(MatchingActions.finishMatch({ match }));
    harness.detectChanges();
    expect(ticks()).toEqual([false]);
    expect(TestBed.inject(Store).selectSignal(matchingFeature.selectMatch)()).not.toBeNull();
  });

  describe('confirmed', () => {
    // One text for each side, the mentor's first. The requests below carry them the other way
    // round, hence `reverse()`.
    const texts = (mentoringProcessType: Process) =>
      [Member.Mentor, Member.Mentee].map((mentorType) => ({
        mentoringProcessType,
        mentorType,
        mailTranslations: { 1: { subject: `To ${mentorType}`, bodyTitle: '', bodyText: '<p>Hello</p>' } },
      }));
    // Leads up to the texts without answering the request for them. The order matters: the search
    // page is opened first, then come the search, the match and the confirmation, and only then
    // the page that needs all three.
    const proceed = async (found: Partial<MatchingSearch>, processType: Process, matchMemberType: Member) => {
      const language = { sharedLanguageId: 1, title: 'English', culture: 'en', isDefault: true, isShow: true };
      // Its id 1 is the key under which `texts` keeps the translations.
      TestBed.inject(LanguageService).languages.set([language]);
      await go(searchPage);
      dispatch(MatchingActions.startSearch({ search: { ...search, ...found } }));
      // An automatic match has no pairs of its own here; the back end finds them.
      const pairs = found.autoMatch ? [] : [{ mentorId: 1, menteeId: 2 }];
      const people = found.autoMatch ? null : { mentor, mentee };
      dispatch(MatchingActions.chooseMatch({ match: { pairs, people, chosenAt: searchPage } }));
      dispatch(MatchingActions.changeConfirmation({ confirmation: { processType, matchMemberType } }));
      await go(`${searchPage}/confirm`);
      click('continueCapitals');
    };
    // The member type in the address is the same whichever side is to be written to.
    const textsOf = (processType: Process) => `${relationships}?processType=${processType}&memberType=2`;
    const write = async (found: Partial<MatchingSearch>, processType: Process, matchMemberType: Member) => {
      await proceed(found, processType, matchMemberType);
      answer(textsOf(processType), texts(processType));
      harness.detectChanges();
    };
    const editors = () => harness.routeNativeElement!.querySelectorAll('zn-local-message-with-title').length;
    // Matching takes the requests off the open list, so a later call sees only what was sent
    // since.
    const sent = (path: string) =>
      TestBed.inject(HttpTestingController).match(({ url }) => url === `https://api.test${path}`);

    it('writes to both where a relationship begins, sends once, and stays with the texts when it is refused', async () => {
      // Only the mentor is chosen, yet there are two editors: that choice counts just for a
      // suggestion.
      await write({}, Process.Started, Member.Mentor);
      expect(editors()).toBe(2);
      // On the way back and forth nothing is fetched that would take the place of what was written.
      click('back');
      click('continueCapitals');
      click('startRelationshipCapitals');
      // The second click comes while the first request is still open and must not start the
      // relationship twice.
      click('startRelationshipCapitals');
      const [request, ...others] = sent(`${relationships}/start-relationships`);
      expect(others).toEqual([]);
      expect(request!.request.body).toEqual({
        messageTexts: texts(Process.Started).reverse(),
        mentorshipMatches: [{ mentorId: 1, menteeId: 2 }],
      });
      // The call itself succeeds; the refusal stands inside the data, for the single pair.
      const refusal = { mentoringMatchValidation: [{ valid: false, errorTranslationKey: TranslationKeyId.Failed }] };
      request!.flush({ content: { isSuccess: true, data: refusal, errors: [] } });
      await eventually(() => expect(document.body.textContent).toContain('Failed'));
      harness.detectChanges();
      expect(editors()).toBe(2);

      // After a refusal the button has to work again, and the match must still be there to send.
      click('startRelationshipCapitals');
      answer(`${relationships}/start-relationships`, { mentoringMatchValidation: [{ valid: true }, { valid: true }] });
      harness.detectChanges();
      expect(harness.routeNativeElement!.textContent).toContain('relationshipStarted');
      await go(searchPage);
      // Once the relationship has started there is no match left to confirm, so the address leads
      // back to the search.
      await go(`${searchPage}/confirm`);
      expect(TestBed.inject(Router).url).toBe(searchPage);
    });

    it('begins with the texts of the latest choice, also of one that is made while others are on their way', async () => {
      // Stops while the first texts are on their way, so the cards are still there to choose from.
      await proceed({}, Process.Started, Member.Both);
      const cards = [...harness.routeNativeElement!.querySelectorAll('label')];
      cards.find(({ textContent }) => textContent.includes('suggestMatch'))!.click();
      // A late answer for the former choice could otherwise replace the texts of the new one.
      expect(requestTo(textsOf(Process.Started)).cancelled).toBe(true);
      answer(textsOf(Process.Suggested), texts(Process.Suggested));
      harness.detectChanges();
      click('sendMessagesCapitals');
      const [request] = sent(`${relationships}/send-suggested-mails`);
      expect(request!.request.body).toMatchObject({ messageTexts: texts(Process.Suggested).reverse() });
    });

    it('suggests a match to one of the two, and not without a subject', async () => {
      await write({}, Process.Suggested, Member.Mentee);
      // Texts for both sides have arrived, but only the mentee is to get one.
      expect(editors()).toBe(1);
      // The message is reached through the component, so its title can be changed without typing
      // into the editor.
      const page = harness.routeDebugElement!.query(({ name }) => name === 'match-messages');
      const message = (
        page.componentInstance as { messages(): { texts: Record<number, { title: string }> }[] }
      ).messages()[0]!;
      // A title of nothing but spaces counts as missing, and the error names the language it is
      // missing in.
      message.texts[1]!.title = ' ';
      click('sendCapitals');
      expect(harness.routeNativeElement!.textContent).toContain('requiredSubject (English)');
      expect(sent(`${relationships}/send-suggested-mails`)).toEqual([]);

      message.texts[1]!.title = 'Hello';
      click('sendCapitals');
      const [request] = sent(`${relationships}/send-suggested-mails`);
      // The pair stands only under the side that gets the mail.
      expect(request!.request.body).toMatchObject({
        mailUserParameters: { mentorRecipients: [], menteeRecipients: [{ mentorId: 1, menteeId: 2 }] },
      });
    });

    it('does not wait for many pairs, but comes back when the back end refuses them', async () => {
      // No pairs are known for so many people, as they are made in the background.
      const autoMatch = {
        matchedPairs: [],
        mentoringAutoMatchProcessType: MentoringAutoMatchProcessType.HighUsersCount,
        usersLimit: 150,
      };
      await write({ flow: MatchingFlowTypeEnum.AutoMatch, autoMatch }, Process.Started, Member.Both);
      click('startRelationshipCapitals');
      // Shown while the request is still open, with the match already gone from the state.
      expect(harness.routeNativeElement!.textContent).toContain('autoMatch_CalculatingMatches');
      const match = TestBed.inject(Store).selectSignal(matchingFeature.selectMatch);
      expect(match()).toBeNull();
      const [request] = sent('/mentoring-programs/abc/auto-match/manage-relationships/start-relationships');
      // The failure has to bring back both the texts and the match, or nobody could try again.
      request!.flush({}, { status: 500, statusText: 'Trouble' });
      harness.detectChanges();
      expect(editors()).toBe(2);
      expect(match()).not.toBeNull();
    });
  });

  it('takes what the platform has not written for empty', () => {
    const subject = null as unknown as string;
    // `null` becomes an empty title, while `bodyText` moves to `content` unchanged.
    expect(toLocalMessages({ 1: { subject, bodyTitle: 'Hello', bodyText: '<p>Ada</p>' } })).toEqual({
      1: { title: '', bodyTitle: 'Hello', content: '<p>Ada</p>' },
    });
  });

  // The answer says `HighUsersCount` both times. Where it brings pairs, the verdict becomes
  // `Standard` so that they are shown; without pairs it stays, and the list is empty rather than
  // undefined.
  it.each([
    [[{ mentor, mentee, percent: 80 }], MentoringAutoMatchProcessType.Standard],
    [undefined, MentoringAutoMatchProcessType.HighUsersCount],
  ])('shows the pairs of an automatic match, whatever its verdict: %j', (matchedPairs, verdict) => {
    const found = vi.fn();
    // Subscribing sends the request, so it comes before the answer.
    TestBed.inject(MatchingService).getAutoMatchingBoard('abc', search.filters).subscribe(found);
    const mentoringAutoMatchProcessType = MentoringAutoMatchProcessType.HighUsersCount;
    answer('/mentoring-programs/abc/auto-match/match', { matchedPairs, mentoringAutoMatchProcessType });
    expect(found).toHaveBeenCalledWith({
      matchedPairs: matchedPairs ?? [],
      mentoringAutoMatchProcessType: verdict,
    });
  });

  // A general error comes first, and a refusal without a key counts as `Failed`. With the keys
  // `MailWasNotSent` and `Failed`, the second wins although it comes later, because an unsent mail
  // is named only when nothing worse happened. No answer means no error.
  it.each([
    [{ mentoringMatchValidation: [{ valid: true }, { valid: true }] }, null],
    [{ generalErrorTranslationKey: TranslationKeyId.MailWasNotSent }, TranslationKeyId.MailWasNotSent],
    [{ mentoringMatchValidation: [{ valid: true }, { valid: false }] }, TranslationKeyId.Failed],
    [
      {
        mentoringMatchValidation: [
          { valid: false, errorTranslationKey: TranslationKeyId.MailWasNotSent },
          { valid: false, errorTranslationKey: TranslationKeyId.Failed },
        ],
      },
      TranslationKeyId.Failed,
    ],
    [null, null],
  ])('finds what went wrong in %j', (started, error) => expect(errorIn(started)).toBe(error));
});
