import { createEnvironmentInjector, EnvironmentInjector } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideState, provideStore } from '@ngrx/store';
import { videoCallsFeature } from '../calls/video-calls-state';
import { ZnConfirmService } from '../core/feedback/zn-confirm.service';
import { ZnErrorsService } from '../core/feedback/zn-errors.service';
import { UnsavedChangesService } from '../core/navigation/unsaved-changes.service';
import { eventually } from '../testing/eventually';
import { answer, provideTestGateway, requestTo } from '../testing/gateway';
import { Conversations } from './conversations';
import { ConversationListFilter } from './model/conversation';
import { OpenChat } from './open-chat';

const messages = (from: number, to: number) =>
  Array.from({ length: to - from + 1 }, (_, index) => ({ id: from + index, time: '', isIncoming: true }));

describe('the conversation in view', () => {
  let conversations: Conversations;
  let chat: OpenChat;
  const receive = (from: number, to: number, isRead = true) => {
    conversations.receive({ participantUsersInfo: { id: 5 }, privateMessages: messages(from, to), isRead });
    TestBed.tick();
  };

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [provideTestGateway(), provideStore(), provideState(videoCallsFeature), Conversations, OpenChat],
    });
    conversations = TestBed.inject(Conversations);
    chat = TestBed.inject(OpenChat);
  });

  it('has no hole after a break in which more was written than an answer holds', () => {
    receive(1, 30);
    chat.open(5);
    TestBed.tick();
    answer('/private-messages/get-conversation', { privateMessages: messages(1, 30), isRead: true });
    receive(41, 70);
    answer('/private-messages/get-conversation', { privateMessages: messages(41, 70), isRead: true });
    chat.getEarlier();
    answer('/private-messages/get-conversation', { privateMessages: messages(11, 40), isRead: true });
    expect(chat.messages().map(({ id }) => id)).toEqual(messages(11, 70).map(({ id }) => id));
  });

  it('has no end in a first conversation that went on elsewhere', () => {
    receive(1, 3);
    chat.open(5);
    TestBed.tick();
    answer('/private-messages/get-conversation', null);
    expect(() => requestTo('/private-messages/get-conversation')).toThrow();
    receive(19, 48);
    answer('/private-messages/get-conversation', { privateMessages: messages(19, 48), isRead: true });
    chat.getEarlier();
    answer('/private-messages/get-conversation', { privateMessages: messages(1, 18), isRead: true });
    expect(chat.messages().map(({ id }) => id)).toEqual(messages(1, 48).map(({ id }) => id));
  });

  it('gives back what the back end did not store', () => {
    receive(1, 3);
    chat.open(5);
    chat.write({ text: 'Hello' });
    chat.send();
    answer('/private-messages/insert', null);
    expect(chat.draft()).toMatchObject({ text: 'Hello', hasFailed: true });
    expect(chat.outgoing()).toEqual([]);
  });

  it('keeps what could not be sent for the next visit of the page, and says whom it was for', () => {
    const told = vi.spyOn(TestBed.inject(ZnErrorsService), 'notifyGenericError');
    const toldByGateway = vi.spyOn(TestBed.inject(ZnErrorsService), 'notifyZnApiResponseWrapperError');
    const visit = () => {
      const page = createEnvironmentInjector([Conversations, OpenChat], TestBed.inject(EnvironmentInjector));
      const participantUsersInfo = { id: 5, firstName: 'Ana' };
      page.get(Conversations).receive({ participantUsersInfo, privateMessages: messages(1, 3), isRead: true });
      page.get(OpenChat).open(5);
      return { page, chat: page.get(OpenChat) };
    };
    const first = visit();
    first.chat.write({ text: 'Hello' });
    first.chat.send();
    first.chat.write({ text: 'Discarded' });
    first.page.destroy();
    const refusal = { httpStatusCode: 400, error: { message: 'Too long.' } };
    requestTo('/private-messages/insert').flush(refusal, { status: 400, statusText: '' });
    expect(told).toHaveBeenCalledExactlyOnceWith(expect.stringContaining('Too long.'));
    expect(toldByGateway).not.toHaveBeenCalled();
    const mayLeave = vi.fn();
    TestBed.inject(UnsavedChangesService).mayLeave('/').subscribe(mayLeave).unsubscribe();
    expect(mayLeave).not.toHaveBeenCalled();

    const second = visit();
    expect(second.chat.draft()).toMatchObject({ text: 'Hello', hasFailed: true });
    // Whoever leaves it there has been asked.
    second.page.destroy();
    expect(visit().chat.draft().text).toBe('');
  });

  it('stays whole when something is sent after the list has been read anew', () => {
    receive(1, 30);
    chat.open(5);
    TestBed.tick();
    answer('/private-messages/get-conversation', { privateMessages: messages(1, 30), isRead: true });
    conversations.filter.set(ConversationListFilter.Unread);
    TestBed.tick();
    chat.write({ text: 'Hello' });
    chat.send();
    answer('/private-messages/insert', { id: 31, time: '', isIncoming: false });
    TestBed.tick();
    expect(chat.messages()).toHaveLength(31);
  });

  it('joins the list, though its messages came before the name of the other one', async () => {
    chat.open(5);
    TestBed.tick();
    answer('/private-messages/get-conversation', { privateMessages: messages(1, 3), isRead: true });
    expect(conversations.find(5)).toBeUndefined();
    answer('/User/BasicInfo/5', { id: 5, firstName: 'Ana' });
    await eventually(() => {
      TestBed.tick();
      expect(conversations.find(5)?.privateMessages ?? []).toHaveLength(3);
    });
  });

  it.each([
    ['goes on by itself once it is there', { id: 4, time: '', isIncoming: false }, true],
    ['stays where it could not be sent', null, false],
  ])('asks before signing out while a message is on its way, and %s', async (_, stored, goesOn) => {
    receive(1, 3);
    chat.open(5);
    chat.write({ text: 'Hello' });
    chat.send();
    const answered = vi.fn();
    TestBed.inject(UnsavedChangesService).mayLeave('/').subscribe(answered);
    TestBed.tick();
    expect(answered).not.toHaveBeenCalled();
    answer('/private-messages/insert', stored);
    await eventually(() => expect(answered).toHaveBeenCalledExactlyOnceWith(goesOn));
  });

  it('leaves a question about something else open when a message could not be sent', () => {
    receive(1, 3);
    chat.open(5);
    chat.write({ text: 'Hello' });
    chat.send();
    const answered = vi.fn();
    TestBed.inject(ZnConfirmService).getConfirmResponse().subscribe(answered);
    answer('/private-messages/insert', null);
    expect(chat.outgoing()).toEqual([]);
    expect(answered).not.toHaveBeenCalled();
  });

  it('marks a conversation as read once it is opened again, though it was marked as unread by hand', () => {
    receive(1, 3);
    chat.open(5);
    TestBed.tick();
    chat.toggleIsRead();
    TestBed.tick();
    expect(chat.isRead()).toBe(false);
    chat.open(null);
    TestBed.tick();
    chat.open(5);
    TestBed.tick();
    expect(chat.isRead()).toBe(true);
  });

  it('tries once for each new message to mark it as read, and interrupts nobody when that is refused', () => {
    const told = vi.spyOn(TestBed.inject(ZnErrorsService), 'notifyZnApiResponseWrapperError');
    const refuse = () => {
      requestTo('/private-messages/update').flush(null, { status: 400, statusText: '' });
      TestBed.tick();
    };
    receive(1, 3, false);
    chat.open(5);
    TestBed.tick();
    refuse();
    expect(chat.isRead()).toBe(false);
    expect(() => requestTo('/private-messages/update')).toThrow();

    receive(1, 4, false);
    refuse();
    expect(told).not.toHaveBeenCalled();
  });

  it('leaves a message unread that arrives below what the member reads', () => {
    receive(1, 3);
    chat.open(5);
    chat.isEndInView.set(false);
    receive(1, 4, false);
    expect(() => requestTo('/private-messages/update')).toThrow();
    chat.isEndInView.set(true);
    TestBed.tick();
    requestTo('/private-messages/update');
  });
});
