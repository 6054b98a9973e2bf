import { computed, inject, linkedSignal, Service, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import {
  catchError,
  defer,
  EMPTY,
  filter,
  groupBy,
  map,
  mergeMap,
  type Observable,
  of,
  retry,
  type RetryConfig,
  Subject,
  switchMap,
  throwError,
  throwIfEmpty,
  timer,
  withLatestFrom,
} from 'rxjs';
import type { MessagesEvent } from '../calls/model/video-call';
import { videoCallsFeature } from '../calls/video-calls-state';
import { injectLiveEvents } from '../core/app-state/live-events';
import { failureIsTold } from '../core/feedback/failure-is-told';
import type { ApiErrorBody } from '../core/gateway/api-response';
import { isRefusal } from '../core/gateway/is-refusal';
import { quietly, type RequestOptions } from '../core/gateway/request-options';
import { ArrayHelper } from '../core/helpers/array-helper';
import { hasWords } from '../core/helpers/has-words';
import { fullName } from '../core/member/full-name';
import { UsersService } from '../core/member/users.service';
import { PagedList } from '../shared/lists/paged-list';
import { MessagesService, PAGE_SIZE } from './messages.service';
import { type ChatConversation, ConversationListFilter, type ParticipantUserInfo } from './model/conversation';

/** What joined the results since they were read stays there, like the others, when it has been read. */
type KnownConversation = ChatConversation & { hasJoined?: boolean };

const userIdOf = ({ participantUsersInfo }: ChatConversation): number => participantUsersInfo.id;
const lastIdOf = (conversation?: ChatConversation): number => conversation?.privateMessages.at(-1)?.id ?? 0;

/** What is new comes only once: a server that is away for a moment is asked again. A refusal would be told each time. */
const patience: RetryConfig = {
  count: 5,
  delay: (failure: ApiErrorBody) => (isRefusal(failure) ? throwError(() => failure) : timer(5000)),
};

/** The member's conversations, those with something new first. Each visit of the messages page has its own. */
@Service({ autoProvided: false })
export class Conversations {
  private readonly messagesService = inject(MessagesService);
  private readonly usersService = inject(UsersService);
  private readonly currentUser = this.usersService.currentUser;

  readonly filter = signal(ConversationListFilter.All);
  readonly searchText = signal('');
  /** Whose chat is open: what they write is read at once. */
  readonly openUserId = signal<number | null>(null);

  private readonly query = computed(() => ({ filter: this.filter(), searchText: this.searchText().trim() }), {
    equal: (a, b) => a.filter === b.filter && a.searchText === b.searchText,
  });
  private readonly listed = new PagedList<ChatConversation, ReturnType<typeof this.query>>({
    query: () => this.query(),
    getPage: (page) => this.getPage(page),
    perPage: PAGE_SIZE,
    idOf: userIdOf,
  });
  /** What has happened since the list was read, the latest first. */
  private readonly newest = linkedSignal<unknown, readonly KnownConversation[]>({
    source: this.query,
    computation: () => [],
  });
  private readonly changes = new Subject<number>();

  /** Also what the search and the filter leave out: its chat may be open. */
  private readonly known = computed((): readonly KnownConversation[] =>
    ArrayHelper.groupBy([...this.newest(), ...this.listed.items()], userIdOf).map(([latest]) => latest!),
  );

  readonly pages = this.listed.pages;
  /** What the search and the filter ask for. */
  readonly all = computed(() => {
    const listedIds = new Set(this.listed.items().map(userIdOf));
    return this.known().filter(
      (conversation) => conversation.hasJoined || this.fits(conversation) || listedIds.has(userIdOf(conversation)),
    );
  });
  /** There is no conversation at all, whatever is searched for. */
  readonly isEmpty = computed(
    () =>
      this.pages().hasEnded &&
      this.all().length === 0 &&
      this.query().filter === ConversationListFilter.All &&
      !this.query().searchText,
  );

  constructor() {
    const store = inject(Store);
    const events$ = injectLiveEvents();
    events$
      .pipe(
        filter(({ name }) => name === 'missed'),
        switchMap(() =>
          defer(() => this.getPage(1, quietly)).pipe(
            retry(patience),
            catchError(() => EMPTY),
          ),
        ),
        takeUntilDestroyed(),
      )
      .subscribe((latest) =>
        latest
          .toReversed()
          // An event may have brought something newer meanwhile.
          .filter((conversation) => lastIdOf(conversation) >= lastIdOf(this.find(userIdOf(conversation))))
          .forEach((conversation) => this.receive(conversation)),
      );
    events$
      .pipe(
        filter(({ name, data }) => name === 'messages' && Boolean(data)),
        map(({ data }) => data as MessagesEvent),
        takeUntilDestroyed(),
      )
      .subscribe(({ senderId, receiverId }) =>
        this.changes.next(senderId === this.currentUser()?.id ? receiverId : senderId),
      );
    // Where the line was cut during a call, the event about its end was lost.
    store
      .select(videoCallsFeature.selectView)
      .pipe(
        filter((view) => view === 'left'),
        withLatestFrom(store.select(videoCallsFeature.selectOtherUser)),
        takeUntilDestroyed(),
      )
      .subscribe(([, otherUser]) => this.changes.next(otherUser!.id));
    this.changes
      .pipe(
        groupBy((userId) => userId),
        mergeMap((ofUser) => ofUser.pipe(switchMap((userId) => this.readAgain(userId)))),
        takeUntilDestroyed(),
      )
      .subscribe((conversation) => this.receive(conversation));
  }

  find(userId: number | null): KnownConversation | undefined {
    return this.known().find((conversation) => userIdOf(conversation) === userId);
  }

  getMore(): void {
    this.listed.getMore();
  }

  /** What has happened since the list was read is in the new one. */
  reload(): void {
    this.newest.set([]);
    this.listed.reload();
  }

  /** What is known of a conversation now. With a new message it comes first; without any it is gone. */
  receive(conversation: ChatConversation): void {
    const userId = userIdOf(conversation);
    const before = this.find(userId);
    const known = before?.privateMessages ?? [];
    const [firstMessage] = conversation.privateMessages;
    if (!firstMessage) {
      this.remove(userId);
      return;
    }
    // An answer holds only the latest ones: those that came before them since the chat was opened stay.
    const place = known.findIndex(({ id }) => id === firstMessage.id);
    const privateMessages = [...known.slice(0, Math.max(0, place)), ...conversation.privateMessages];
    const hasJoined = before?.hasJoined || (userId !== this.openUserId() && this.fits(conversation));
    const received = { ...conversation, privateMessages, hasJoined };
    if (known.at(-1)?.id === privateMessages.at(-1)?.id) {
      this.change(userId, received);
    } else {
      this.newest.update((newest) => [received, ...newest.filter((other) => userIdOf(other) !== userId)]);
    }
  }

  /** The badge of a conversation follows at once; the back end hears of it. A silent call tells nobody that it failed. */
  markIsRead(userId: number, isRead: boolean, silent = false): void {
    this.change(userId, { isRead });
    if (isRead && this.filter() === ConversationListFilter.Unread) {
      this.listed.expectMissed();
    }
    this.messagesService
      .markIsRead(userId, isRead, silent)
      .pipe(throwIfEmpty())
      .subscribe({ error: () => this.change(userId, { isRead: !isRead }) });
  }

  delete(userId: number): Promise<void> {
    return new Promise((resolve) => {
      this.messagesService.deleteConversation(userId).subscribe({
        next: () => {
          this.remove(userId);
          // Something new may have come while the answer was on its way.
          this.changes.next(userId);
          resolve();
        },
        error: failureIsTold,
      });
    });
  }

  private getPage(page: number, options?: RequestOptions): Observable<ChatConversation[]> {
    const { filter: kind, searchText } = this.query();
    return this.messagesService.getConversations(page, searchText, kind === ConversationListFilter.Unread, options);
  }

  private fits({ isRead, participantUsersInfo }: ChatConversation): boolean {
    const { filter: kind, searchText } = this.query();
    return (kind === ConversationListFilter.All || !isRead) && hasWords(fullName(participantUsersInfo), searchText);
  }

  private change(userId: number, changes: Partial<ChatConversation>): void {
    const conversation = this.find(userId);
    if (conversation) {
      const changed = { ...conversation, ...changes };
      this.newest.update((newest) => newest.map((other) => (userIdOf(other) === userId ? changed : other)));
      this.listed.replace(changed);
    }
  }

  private remove(userId: number): void {
    this.newest.update((newest) => newest.filter((conversation) => userIdOf(conversation) !== userId));
    this.listed.remove(userId);
  }

  private readAgain(userId: number) {
    return this.messagesService.getMessages(userId, 1, quietly).pipe(
      retry(patience),
      // Of somebody with whom there is no conversation nothing needs to be known.
      filter(({ privateMessages }) => privateMessages.length > 0 || this.find(userId) !== undefined),
      switchMap((answer) =>
        this.participant(userId).pipe(map((participantUsersInfo) => ({ ...answer, participantUsersInfo }))),
      ),
      catchError(() => EMPTY),
    );
  }

  private participant(userId: number): Observable<ParticipantUserInfo> {
    const known = this.find(userId)?.participantUsersInfo;
    return known ? of(known) : this.usersService.getUserBasicInfo(userId);
  }
}
