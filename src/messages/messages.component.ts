import { Component, computed, effect, inject, untracked } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { MobileService } from '../core/device/mobile.service';
import { injectHasGoneOn } from '../core/navigation/has-gone-on';
import { askBeforeClosing } from '../core/saving/ask-before-closing';
import { askBeforeLeaving } from '../shared/unsaved-changes/protect-changes';
import { ChatComponent } from './chat/chat.component';
import { Conversations } from './conversations';
import { ConversationListComponent } from './list/conversation-list.component';
import { MeetingAddress } from './meeting-address';
import { NewChatComponent } from './chat/new-chat.component';
import { OpenChat } from './open-chat';

/** The member's conversations beside the one that the address names; on a phone, one of the two. */
@Component({
  selector: 'messages',
  imports: [ChatComponent, ConversationListComponent, NewChatComponent],
  template: `
    <div class="card messages" [class.open]="isNewChat() || chat.userId()">
      <conversation-list />
      @if (isNewChat()) {
        <new-chat />
      } @else {
        <messages-chat />
      }
    </div>
  `,
  styleUrl: './messages.component.scss',
  providers: [Conversations, OpenChat, MeetingAddress],
})
export class MessagesComponent {
  private readonly router = inject(Router);
  private readonly conversations = inject(Conversations);
  private readonly mobileService = inject(MobileService);
  private readonly params = toSignal(inject(ActivatedRoute).paramMap, { requireSync: true });
  protected readonly chat = inject(OpenChat);

  protected readonly isNewChat = computed(() => this.params().get('id') === 'new');

  constructor() {
    const address = inject(MeetingAddress);
    address.follow();
    effect(() => {
      const userId = address.userId();
      untracked(() => this.chat.open(userId));
    });
    // Where both stand side by side, there is always one to read.
    const hasGoneOn = injectHasGoneOn();
    effect(() => {
      const [first] = this.conversations.all();
      if (!hasGoneOn() && first && !this.chat.userId() && !this.isNewChat() && !this.mobileService.isMobileModeOn()) {
        void this.router.navigate(['/messages', first.participantUsersInfo.id], { replaceUrl: true });
      }
    });
    // What came back from others waits for the next visit, unless the member signs out.
    askBeforeLeaving((address) => (address === '/' ? this.chat.isAnythingWritten() : this.chat.isDirty()));
    askBeforeClosing(() => this.chat.isAnythingWritten() || this.chat.outgoing().length > 0);
  }
}
