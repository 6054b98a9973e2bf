import { DOCUMENT } from '@angular/common';
import { computed, DestroyRef, effect, inject, linkedSignal, Service, signal, untracked } from '@angular/core';
import { rxResource, toSignal } from '@angular/core/rxjs-interop';
import { fromEvent, map, tap } from 'rxjs';
import { emptyRefuses } from '../core/gateway/request-options';
import { fullName } from '../core/member/full-name';
import { UsersService } from '../core/member/users.service';
import { injectHasGoneOn } from '../core/navigation/has-gone-on';
import { EventLogService } from '../core/usage-events/event-log.service';
import { preparedFiles } from '../shared/files/attachment';
import { PagedList } from '../shared/lists/paged-list';
import { markupOf } from '../shared/private-message/markup-of';
import { PrivateMessageType } from '../shared/private-message/private-message-type';
import { PrivateMessagesService } from '../shared/private-message/private-messages.service';
import { injectAskBeforeSigningOut } from './ask-before-signing-out';
import { Conversations } from './conversations';
import { MessagesService, PAGE_SIZE } from './messages.service';
import type { ChatConversation, ParticipantUserInfo, PrivateMessage } from './model/conversation';
import { type Draft, isWritten, type OutgoingMessage, type SendingFailure, Unsent } from './unsent';

const emptyDraft: Draft = { text: '', files: [], hasFailed: false };

/** The conversation in view and what the member writes. Each visit of the messages page has its own. */
@Service({ autoProvided: false })
export class OpenChat {
  private readonly conversations = inject(Conversations);
  private readonly messagesService = inject(MessagesService);
  private readonly privateMessagesService = inject(PrivateMessagesService);
  private readonly usersService = inject(UsersService);
  private readonly eventLogService = inject(EventLogService);
  private readonly askBeforeSigningOut = injectAskBeforeSigningOut();
  private readonly hasGoneOn = injectHasGoneOn();
  private readonly unsent = inject(Unsent);

  /** The other party; null while none is chosen. */
  readonly userId = this.conversations.openUserId;

  /** It stays in view when a search leaves it out of the list. */
  private readonly listed = linkedSignal<
    { userId: number | null; found?: ChatConversation },
    ChatConversation | undefined
  >({
    source: () => ({ userId: this.userId(), found: this.conversations.find(this.userId()) }),
    computation: ({ userId, found }, previous) =>
      found ?? (previous?.source.userId === userId ? previous.value : undefined),
  });
  /** Somebody with whom the list holds no conversation yet. */
  private readonly stranger = rxResource({
    params: () => (this.listed() ? undefined : (this.userId() ?? undefined)),
    stream: ({ params }) => this.usersService.getUserBasicInfo(params),
  });
  private readonly affiliations = rxResource({
    params: () => (this.stranger.hasValue() ? this.stranger.value()?.id : undefined),
    stream: ({ params }) => this.messagesService.getUserAffiliations(params),
    defaultValue: [],
  });

  readonly participant = computed((): ParticipantUserInfo | undefined => {
    const user = this.stranger.hasValue() ? this.stranger.value() : undefined;
    return this.listed()?.participantUsersInfo ?? (user && { ...user, affiliations: this.affiliationsOfStranger() });
  });
  readonly isUnknown = computed(
    () => this.stranger.error() !== undefined || (this.stranger.hasValue() && !this.stranger.value()?.id),
  );
  readonly isRead = computed(() => this.listed()?.isRead ?? true);

  /** What the list is to hear of, once it is known whose messages they are. */
  private readonly read = linkedSignal<unknown, Omit<ChatConversation, 'participantUsersInfo'> | null>({
    source: this.userId,
    computation: () => null,
  });
  private readonly history = new PagedList<PrivateMessage, number>({
    query: () => this.userId() ?? undefined,
    getPage: (page, userId) =>
      this.messagesService.getMessages(userId, page).pipe(
        tap((answer) => {
          if (page === 1 && answer.privateMessages.length) {
            this.read.set(answer);
            untracked(() => this.passOn());
          }
        }),
        map(({ privateMessages }) => privateMessages.toReversed()),
      ),
    perPage: PAGE_SIZE,
    idOf: ({ id }) => id,
  });
  readonly pages = this.history.pages;
  /** Oldest first. The list hears of everything new, the history knows the rest. */
  readonly messages = computed(() => {
    const latest = this.listed()?.privateMessages ?? [];
    const known = new Set(latest.map(({ id }) => id));
    const earlier = this.history.items().filter(({ id }) => !known.has(id));
    return [...earlier.toReversed(), ...latest];
  });

  private readonly drafts = this.unsent.drafts;
  readonly draft = computed(() => this.drafts()[this.userId() ?? 0] ?? emptyDraft);
  readonly outgoing = this.unsent.outgoing;
  /** Something is written to the one in view. */
  readonly isDirty = computed(() => isWritten(this.draft()));
  private readonly files = computed(() => preparedFiles(this.draft().files));
  /** It can be sent. */
  readonly isReady = computed(() => this.isDirty() && this.files() !== null);
  readonly isAnythingWritten = this.unsent.isAnythingWritten;
  /** It came back while its member was already on the way to another page: nobody has asked about it. */
  private lateDraft?: Draft;

  /** Marked by hand, or by opening the conversation: either lasts until something new arrives or another one is opened. */
  private readonly isMarked = linkedSignal({
    // The messages are worked out anew at every change of the conversation: only the last one counts.
    source: computed(() => this.messages().at(-1)?.id),
    computation: () => false,
  });

  /** The latest message is on show. The view tells when the member scrolls. */
  readonly isEndInView = signal(true);

  constructor() {
    inject(DestroyRef).onDestroy(() => this.open(null));
    const page = inject(DOCUMENT);
    const isInView = toSignal(fromEvent(page, 'visibilitychange').pipe(map(() => !page.hidden)), {
      initialValue: !page.hidden,
    });
    effect(() => {
      const userId = this.userId();
      if (userId && !this.isRead() && !this.isMarked() && isInView() && this.isEndInView()) {
        this.isMarked.set(true);
        untracked(() => this.conversations.markIsRead(userId, true, true));
      }
    });
    effect(() => {
      if (this.read() && this.participant()) {
        untracked(() => this.passOn());
      }
    });
    // After a long break the latest messages no longer follow those that were read before it. Where there were none to
    // read, a full page of them may have others before it.
    effect(() => {
      const [newest] = this.history.items();
      const latest = this.listed()?.privateMessages ?? [];
      const isCut = newest
        ? latest.length > 0 && latest.every(({ id }) => id !== newest.id)
        : latest.length >= PAGE_SIZE && untracked(this.history.isEmpty);
      if (isCut) {
        untracked(() => this.history.reload());
      }
    });
  }

  /** What was written to the one before and could be lost has been asked about. */
  open(userId: number | null): void {
    const previousId = this.userId();
    if (previousId !== userId) {
      if (previousId && this.draft() !== this.lateDraft) {
        this.setDraft(previousId, emptyDraft);
      }
      this.userId.set(userId);
      this.isMarked.set(false);
      this.isEndInView.set(true);
    }
  }

  getEarlier(): void {
    this.history.getMore();
  }

  toggleIsRead(): void {
    const isRead = !this.isRead();
    this.isMarked.set(true);
    this.conversations.markIsRead(this.userId()!, isRead);
  }

  write(changes: Partial<Draft>): void {
    const userId = this.userId();
    if (userId) {
      this.setDraft(userId, { ...this.draft(), ...changes });
    }
  }

  /** What could not be sent comes back to the conversation that it was written for. */
  send(): void {
    const participant = this.participant();
    const prepared = this.files();
    if (!participant || !prepared) {
      return;
    }
    const { text, files } = this.draft();
    const message = { userId: participant.id, text, files };
    this.outgoing.update((messages) => [...messages, message]);
    this.setDraft(participant.id, emptyDraft);
    this.isEndInView.set(true);
    this.eventLogService.log('userend', this.messages().length ? 'pm_reply' : 'pm_send', {
      target: String(participant.id),
    });
    const isElsewhere = () => this.userId() !== participant.id || this.hasGoneOn();
    const sent$ = this.privateMessagesService.send(
      { participantUserId: participant.id, privateMessageTypeId: PrivateMessageType.Users, text: markupOf(text) },
      prepared,
      { ...emptyRefuses, isToldByCaller: isElsewhere },
    );
    sent$.pipe(this.askBeforeSigningOut).subscribe({
      next: (stored) => {
        this.forget(message);
        this.add(participant, stored as PrivateMessage);
      },
      error: (failure: SendingFailure) => {
        this.forget(message);
        const { [participant.id]: { text: newText, files: newFiles } = emptyDraft } = this.drafts();
        const draft = {
          text: [text, newText].filter(Boolean).join('\n'),
          files: [...files, ...newFiles],
          hasFailed: true,
        };
        this.setDraft(participant.id, draft);
        if (this.userId() === participant.id && this.hasGoneOn()) {
          this.lateDraft = draft;
        }
        if (isElsewhere()) {
          this.unsent.tell('messageNotSentTo', fullName(participant), failure);
        }
      },
    });
  }

  /** A live event may have brought the message before the answer did. */
  private add(participant: ParticipantUserInfo, message: PrivateMessage): void {
    const inView = this.userId() === participant.id ? this.listed() : undefined;
    const { privateMessages = [] } = this.conversations.find(participant.id) ?? inView ?? {};
    if (!privateMessages.some(({ id }) => id === message.id)) {
      this.conversations.receive({
        participantUsersInfo: participant,
        privateMessages: [...privateMessages, message],
        isRead: true,
      });
    }
  }

  private passOn(): void {
    const [read, participantUsersInfo] = [this.read(), this.participant()];
    if (read && participantUsersInfo?.id === this.userId()) {
      this.read.set(null);
      this.conversations.receive({ ...read, participantUsersInfo });
    }
  }

  private forget(message: OutgoingMessage): void {
    this.outgoing.update((messages) => messages.filter((other) => other !== message));
  }

  private setDraft(userId: number, draft: Draft): void {
    this.drafts.update((drafts) => ({ ...drafts, [userId]: draft }));
  }

  private affiliationsOfStranger(): readonly (number | string)[] {
    return this.affiliations.hasValue() ? this.affiliations.value() : [];
  }
}
