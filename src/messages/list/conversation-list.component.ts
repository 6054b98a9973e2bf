import { Component, inject } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { RouterLink } from '@angular/router';
import { toPlainText } from '../../core/helpers/strip-html';
import { ZnDateTimeService } from '../../core/dates/zn-date-time.service';
import { fullName } from '../../core/member/full-name';
import { HorizontalSettingsService } from '../../core/settings/horizontal-settings.service';
import { AvatarComponent } from '../../shared/people/avatar.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { ScrollTriggerComponent } from '../../shared/lists/scroll-trigger.component';
import { SearchComponent } from '../../shared/lists/search.component';
import { Conversations } from '../conversations';
import { type ChatConversation, ConversationListFilter } from '../model/conversation';
import { boldText } from '../model/message-markup';
import { OpenChat } from '../open-chat';

/** The member's conversations, to search and to choose from. */
@Component({
  selector: 'conversation-list',
  imports: [AvatarComponent, MatIcon, RouterLink, ScrollTriggerComponent, SearchComponent, TranslatePipe],
  templateUrl: './conversation-list.component.html',
  styleUrl: './conversation-list.component.scss',
})
export class ConversationListComponent {
  private readonly dateTimeService = inject(ZnDateTimeService);
  private readonly settings = inject(HorizontalSettingsService).horizontalSettings;
  protected readonly conversations = inject(Conversations);
  protected readonly openUserId = inject(OpenChat).userId;

  protected readonly filters = [
    { value: ConversationListFilter.All, textKey: 'allMessages' },
    { value: ConversationListFilter.Unread, textKey: 'unreadMessages' },
  ];
  protected readonly fullName = fullName;
  protected readonly isRecentlyOnlineShown = () => this.settings()?.enableRecentlyOnline ?? false;

  protected choose(filter: ConversationListFilter): void {
    if (filter === this.conversations.filter()) {
      this.conversations.reload();
    }
    this.conversations.filter.set(filter);
  }

  protected dateOf(conversation: ChatConversation): string {
    const time = conversation.privateMessages.at(-1)?.time;
    const isThisYear = new Date(time ?? 0).getFullYear() === new Date().getFullYear();
    const { horizontalMonthDayFormat, horizontalDateFormat } = this.dateTimeService;
    const format = isThisYear ? horizontalMonthDayFormat : horizontalDateFormat;
    return this.dateTimeService.getLocaleDateTimeByFormat(time, format.replace('MMMM', 'MMM'));
  }

  protected previewOf(conversation: ChatConversation): string {
    const message = conversation.privateMessages.at(-1);
    return toPlainText(boldText(message?.text ?? '')) || message?.attachments?.[0]?.name || '';
  }
}
