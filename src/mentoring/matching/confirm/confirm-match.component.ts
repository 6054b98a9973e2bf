/*
 * Leads through the last step of a match: choosing how it begins, writing the messages, and the
 * end. The choice lives in the store, while the step, the loaded messages and the waiting flag
 * live in the component. Continuing fetches the default texts for the chosen kind, and sending
 * takes one of three paths: start a relationship, mail a suggestion, or hand either to the
 * background for a large automatic match. Each path ends by marking the match as finished in the
 * store. Answers may come after the page has been left, so the steps that touch the page check for
 * that.
 */
import { Component, computed, DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MatIcon } from '@angular/material/icon';
import { Router, RouterLink } from '@angular/router';
import { Store } from '@ngrx/store';
import { EMPTY, filter, finalize, type Subscription, timeout } from 'rxjs';
import { ZnEnvironment } from '../../../core/environment/zn-environment';
import { failureIsTold } from '../../../core/feedback/failure-is-told';
import { NoticesService } from '../../../core/feedback/notices.service';
import { PATIENCE } from '../../../core/gateway/patience';
import { fullName } from '../../../core/member/full-name';
import { TranslationKeyId } from '../../../core/translations/translation-key-id';
import { PageHeadComponent } from '../../../shared/page-layout/page-head.component';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { askBeforeLeaving } from '../../../shared/unsaved-changes/protect-changes';
import { AnimationComponent } from '../../../shared/widgets/animation.component';
import { ZnMentoringMatchMemberTypeEnum } from '../../model/match-member-type';
import { mentoringProgramsFeature } from '../../programs/programs-state';
import { MentoringProgramsActions } from '../../programs/programs.actions';
import { leaveMatchingQuestion } from '../matching-guards';
import { injectMatchingPlace, injectSearch } from '../matching-place';
import { matchingFeature } from '../matching-state';
import { MatchingActions } from '../matching.actions';
import { MatchingService } from '../matching.service';
import { MentoringAutoMatchProcessType } from '../model/auto-match';
import { ZnMentoringProcessTypeEnum } from '../model/match-mail';
import type { MatchConfirmation } from '../model/matching-search';
import { errorIn } from '../model/start-answer';
import { type ChoiceCard, ChoiceCardsComponent } from '../pieces/choice-cards.component';
import { MatchedPersonComponent } from '../pieces/matched-person.component';
import { injectStopMatch } from '../running/stop-match';
import { injectMatchLog } from './match-log';
import { MatchMessagesComponent } from './match-messages.component';
import { mailTexts, messagesOf, type SideMessage } from './side-message';

const { Mentor, Mentee, Both } = ZnMentoringMatchMemberTypeEnum;

/** The last step of a match: how it begins, and what the two are told. */
@Component({
  selector: 'confirm-match',
  imports: [
    AnimationComponent,
    ChoiceCardsComponent,
    MatchedPersonComponent,
    MatchMessagesComponent,
    MatIcon,
    PageHeadComponent,
    RouterLink,
    TranslatePipe,
  ],
  templateUrl: './confirm-match.component.html',
  styleUrl: './confirm-match.component.scss',
  host: { class: 'stack narrow' },
})
export class ConfirmMatchComponent {
  private readonly store = inject(Store);
  private readonly router = inject(Router);
  private readonly notices = inject(NoticesService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly matchingService = inject(MatchingService);
  private readonly environment = inject(ZnEnvironment);
  private readonly stopMatch = injectStopMatch();
  private readonly search = injectSearch();
  /** Whoever has left may be looking at another one. */
  private readonly programOnShow = this.store.selectSignal(mentoringProgramsFeature.selectProgramForView);
  private readonly currentSearch = this.store.selectSignal(matchingFeature.selectSearch);

  protected readonly place = injectMatchingPlace();
  protected readonly fullName = fullName;
  /** The routes let nobody in without one. */
  protected readonly match = this.store.selectSignal(matchingFeature.selectMatch)()!;
  /**
   * Decided once, when the page opens. It takes precedence over the kind of match in send().
   */
  protected readonly isInBackground =
    this.search.autoMatch?.mentoringAutoMatchProcessType === MentoringAutoMatchProcessType.HighUsersCount;
  protected readonly confirmation = this.store.selectSignal(matchingFeature.selectConfirmation);
  /**
   * Has to stay below the fields for match, search and confirmation, since fields are initialised
   * from top to bottom and this one reads all three. It gets the recipients as they are on
   * opening.
   */
  private readonly log = injectMatchLog(this.match, this.search, this.confirmation().matchMemberType);

  /**
   * Choosing is 1, writing is 2 and done is 3. Leaving needs a confirmation until 3 is reached.
   */
  protected readonly step = signal<1 | 2 | 3>(1);
  protected readonly steps = ['matching_StepChoose', 'matching_StepWrite', 'done'];
  /**
   * Shared by the request for the texts and the requests that send, so nothing can be sent while
   * either is under way.
   */
  protected readonly isWaiting = signal(false);
  /** The request for the texts with which the next step begins. */
  private texts?: Subscription;
  protected readonly isStart = computed(() => this.confirmation().processType === ZnMentoringProcessTypeEnum.Started);
  /** A relationship that begins concerns both, whoever was chosen for the suggestion. */
  protected readonly recipients = computed(() => (this.isStart() ? Both : this.confirmation().matchMemberType));
  /** To both sides, and to what kind of match they belong. */
  private readonly written = signal<{ processType?: ZnMentoringProcessTypeEnum; messages: readonly SideMessage[] }>({
    messages: [],
  });
  /**
   * Both sides are kept in the source and filtered here. Switching from the mentor to both brings
   * the second message back without another request.
   */
  protected readonly messages = computed(() => {
    const recipients = this.recipients();
    return this.written().messages.filter(({ side }) => recipients === Both || recipients === side);
  });
  protected readonly sendKey = computed(() =>
    this.isStart() ? 'startRelationshipCapitals' : this.recipients() === Both ? 'sendMessagesCapitals' : 'sendCapitals',
  );
  /** Where no pair is left, the next ones begin with another search. */
  protected readonly otherMatches = computed(() => {
    // Only an empty list leads to a new search. When there is no search or no automatic match, the
    // length is undefined and the way leads to the results.
    const pairs = this.currentSearch()?.autoMatch?.matchedPairs;
    return pairs?.length === 0 ? this.place.search : `${this.place.search}/results`;
  });
  protected readonly successAnimation = computed(() => {
    const name = this.isStart() ? 'mentoring-match-succeeded' : 'mentoring-mail-succeeded';
    return `${this.environment.cdnUrl}/global/mentoring/animations/${name}.json`;
  });

  protected readonly processTypes: readonly ChoiceCard<ZnMentoringProcessTypeEnum>[] = [
    {
      value: ZnMentoringProcessTypeEnum.Started,
      titleKey: 'startRelationship',
      textKey: 'startRelationshipText',
      tagKey: 'recommendedCapitals',
    },
    { value: ZnMentoringProcessTypeEnum.Suggested, titleKey: 'suggestMatch', textKey: 'sendMentoringMail' },
  ];
  protected readonly memberTypes = [
    { value: Mentor, labelKey: 'mentor', id: 'matching-member-type-mentor' },
    { value: Mentee, labelKey: 'mentee', id: 'matching-member-type-mentee' },
    { value: Both, labelKey: 'bothOfThem', id: 'matching-member-type-both' },
  ];

  constructor() {
    // Comes after all fields are set up, since it uses the log made above.
    this.log.open();
    // The step is read when the member tries to leave, not now, so the question stops once the
    // match is done.
    askBeforeLeaving(() => this.step() < 3, leaveMatchingQuestion);
  }

  /**
   * Takes only the fields that changed. Checks against undefined, not for truth, keep a choice
   * whose value might be 0 from being passed over.
   */
  protected change(confirmation: Partial<MatchConfirmation>): void {
    if (confirmation.matchMemberType !== undefined) {
      this.log.noteRecipients();
    }
    // Must come before the restart below, because continue() reads the kind of match from the
    // store again.
    this.store.dispatch(MatchingActions.changeConfirmation({ confirmation }));
    // A request still under way is for the former kind, so it is dropped and a new one made.
    // Before the first request the field is undefined and nothing happens. A finished one is
    // closed, and the new choice then waits for the member to continue.
    if (confirmation.processType !== undefined && this.texts?.closed === false) {
      this.texts.unsubscribe();
      this.continue();
    }
  }

  /** The messages begin with the platform's own texts for what was chosen. Whoever comes back finds them as they were. */
  protected continue(): void {
    const { processType } = this.confirmation();
    // Nothing is written at first, so the first pass always makes a request. Going back and
    // continuing with the same kind skips it; a different kind fetches its texts, which replace
    // the former ones.
    if (processType === this.written().processType) {
      this.write();
      return;
    }
    // Set after a possible cancellation in change(), whose clean-up clears the flag. The other way
    // round, the new request would run without it.
    this.isWaiting.set(true);
    this.texts = this.matchingService
      .getMessageTranslations(this.place.programId, processType)
      .pipe(
        timeout({
          first: PATIENCE,
          // Completing without a value means that the success handler does not run: the member
          // stays on the first step, and the flag is cleared. As nothing was stored, continuing
          // once more asks again.
          with: () => {
            this.notices.tell('listDidNotArrive');
            return EMPTY;
          },
        }),
        finalize(() => this.isWaiting.set(false)),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe({
        next: (texts) => {
          // Keeps only texts of the requested kind. A null answer gives an empty list, and the
          // member still gets to the second step.
          const defaults = texts?.filter(({ mentoringProcessType }) => mentoringProcessType === processType) ?? [];
          // The kind is stored together with its messages, as it is what later tells whether they
          // can be reused.
          this.written.set({ processType, messages: messagesOf(defaults) });
          this.write();
        },
        error: failureIsTold,
      });
  }

  protected send(): void {
    // A second click during a request would otherwise send the same messages twice.
    if (this.isWaiting()) {
      return;
    }
    // Asked first, because the background path handles both kinds of match by itself.
    if (this.isInBackground) {
      this.sendInBackground();
    } else if (this.isStart()) {
      this.start();
    } else {
      this.suggest();
    }
    this.log.send(this.isStart());
  }

  protected stop(): void {
    // The filter lets only a confirmed stop through, so any other answer leaves the member on the
    // page.
    this.stopMatch(this.place.programId)
      .pipe(filter(Boolean), takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: () => void this.router.navigateByUrl(`${this.place.program}/matches`),
        error: failureIsTold,
      });
  }

  /**
   * The one way into the second step, whether the texts were just fetched or already there.
   */
  private write(): void {
    this.step.set(2);
    this.log.continue();
  }

  private start(): void {
    this.isWaiting.set(true);
    // Not tied to the life of the page, so leaving does not cancel it and the answer is still
    // handled.
    this.matchingService
      .startRelationship(this.place.programId, {
        messageTexts: this.messageTexts(),
        mentorshipMatches: this.match.pairs,
      })
      .pipe(finalize(() => this.isWaiting.set(false)))
      .subscribe({
        next: (answer) => {
          const error = errorIn(answer);
          // Logged before the error is sorted out, so a relationship whose mail was not sent
          // counts as unsuccessful in the log although it goes on below.
          this.log.started(error === null);
          // A mail that was not sent does not stop the step, and the match is finished all the
          // same. Any other error is told, and the member stays on the second step with the
          // messages.
          if (error !== null && error !== TranslationKeyId.MailWasNotSent) {
            this.notices.tell(error);
            return;
          }
          // Fetches the program again only while it is still the one on show. If the member has
          // moved from program 4 to program 9, nothing is loaded.
          if (this.programOnShow()?.id === this.place.programId) {
            this.store.dispatch(MentoringProgramsActions.loadProgramForView({ programId: this.place.programId }));
          }
          this.finish();
        },
        error: failureIsTold,
      });
  }

  private suggest(): void {
    // Read before the request and used for both lists of addressees. With the mentor chosen, the
    // mentor list gets the pairs and the mentee list is empty; with both, each list gets them.
    const recipients = this.recipients();
    const { pairs } = this.match;
    this.isWaiting.set(true);
    this.matchingService
      .sendMail(this.place.programId, {
        messageTexts: this.messageTexts(),
        mailUserParameters: {
          mentorRecipients: recipients === Mentee ? [] : pairs,
          menteeRecipients: recipients === Mentor ? [] : pairs,
        },
      })
      .pipe(finalize(() => this.isWaiting.set(false)))
      .subscribe({
        next: (isSent) => {
          this.log.suggested(isSent);
          // An answer of false is a failure without an error. The match is not finished then, and
          // the member can send again.
          if (isSent) {
            this.finish();
          } else {
            this.notices.tell(TranslationKeyId.Failed);
          }
        },
        error: failureIsTold,
      });
  }

  /** The answer may come when all is done. Nobody waits for it, and leaving the page must not end the request. */
  private sendInBackground(): void {
    const { programId } = this.place;
    // Put together before the page moves on. The filters of the search go along in place of the
    // pairs that the other paths send.
    const texts = { messageTexts: this.messageTexts(), mentoringMatchingFilters: this.search.filters };
    const { matchMemberType } = this.confirmation();
    // Only prepared here; the subscription follows once the match is finished.
    const request$ = this.isStart()
      ? this.matchingService.startAutoMatchRelationship(programId, texts)
      : this.matchingService.sendAutoMatchMail(programId, { matchMemberType, ...texts });
    // Comes before the subscription, so a failure is handled after it and can take it back. In the
    // reverse order, a request failing at once would have its return to the second step
    // overwritten.
    this.finish();
    request$.subscribe({
      error: () => {
        // Choosing the match again undoes the finishing in the store, and the second step brings
        // the messages back. The match was read once on opening, so it is still at hand. After
        // leaving, neither is done.
        if (!this.destroyRef.destroyed) {
          this.store.dispatch(MatchingActions.chooseMatch({ match: this.match }));
          this.step.set(2);
        }
      },
    });
  }

  /** Nobody comes back to send it once more. Whoever has left stays where they are. */
  private finish(): void {
    // Stands outside the check, as the store has to learn of the end even when the page is gone.
    this.store.dispatch(MatchingActions.finishMatch({ match: this.match }));
    if (!this.destroyRef.destroyed) {
      this.step.set(3);
      window.scrollTo({ top: 0 });
    }
  }

  private messageTexts() {
    // Uses the filtered messages, so the text for a side that was not chosen is not sent.
    return mailTexts(this.messages(), this.confirmation().processType);
  }
}
