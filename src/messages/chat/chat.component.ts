/*
 * Shows the open conversation and lets the member call the other party or delete what was said.
 * The messages, their pages and the draft live in OpenChat, while this component looks after the
 * scroll position of the log. Scrolling records whether the end is in view and may ask for earlier
 * messages; new messages then move the log to its end only if it was in view before. Calls are
 * handed to the store as actions.
 */
import { afterRenderEffect, Component, computed, type ElementRef, inject, untracked, viewChild } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { MatMenu, MatMenuItem, MatMenuTrigger } from '@angular/material/menu';
import { Router, RouterLink } from '@angular/router';
import { Store } from '@ngrx/store';
import { injectCanCall } from '../../calls/call-availability';
import { videoCallsFeature } from '../../calls/video-calls-state';
import { VideoCallsActions } from '../../calls/video-calls.actions';
import type { VideoCall } from '../../calls/model/video-call';
import { ZnDateTimeService } from '../../core/dates/zn-date-time.service';
import { fullName } from '../../core/member/full-name';
import { UsersService } from '../../core/member/users.service';
import { injectHasGoneOn } from '../../core/navigation/has-gone-on';
import { HorizontalSettingsService } from '../../core/settings/horizontal-settings.service';
import { LanguageService } from '../../core/translations/language.service';
import { injectAsk } from '../../shared/dialogs/ready-made/ask';
import { AvatarComponent } from '../../shared/people/avatar.component';
import { UserAvatarComponent } from '../../shared/people/user-avatar.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { Conversations } from '../conversations';
import { OpenChat } from '../open-chat';
import { ChatMessageComponent } from './chat-message.component';
import { ComposerComponent } from './composer.component';
import { VideoCallMessageComponent } from './video-call-message.component';

/** So near to the oldest message, in pixels, the ones before it are asked for. */
const NEAR = 500;
/** So few pixels away from it, the end of the log is still in view. */
const AT_END = 10;

/** The conversation in view: the other party, what was said, and the box to write in. */
@Component({
  selector: 'messages-chat',
  imports: [
    AvatarComponent,
    ChatMessageComponent,
    ComposerComponent,
    MatIcon,
    MatMenu,
    MatMenuItem,
    MatMenuTrigger,
    RouterLink,
    TranslatePipe,
    UserAvatarComponent,
    VideoCallMessageComponent,
  ],
  templateUrl: './chat.component.html',
  styleUrls: ['./chat-head.scss', './chat.component.scss'],
})
export class ChatComponent {
  private readonly store = inject(Store);
  private readonly router = inject(Router);
  private readonly ask = injectAsk();
  private readonly hasGoneOn = injectHasGoneOn();
  private readonly languageService = inject(LanguageService);
  private readonly dateTimeService = inject(ZnDateTimeService);
  private readonly settings = inject(HorizontalSettingsService).horizontalSettings;
  /**
   * Undefined as long as the template renders no log, so each use checks for it.
   */
  private readonly log = viewChild<ElementRef<HTMLElement>>('log');
  protected readonly conversations = inject(Conversations);
  protected readonly chat = inject(OpenChat);
  protected readonly me = inject(UsersService).currentUser;

  /**
   * Passed as a function so that the user id is read anew when another chat is opened.
   */
  private readonly isReachable = injectCanCall(() => this.chat.userId());
  private readonly isInCall = this.store.selectSignal(videoCallsFeature.selectIsInCall);
  protected readonly canCall = computed(() => this.isReachable() && !this.isInCall());
  protected readonly fullName = fullName;
  protected readonly isRecentlyOnlineShown = computed(() => this.settings()?.enableRecentlyOnline ?? false);
  protected readonly isListAwaited = computed(() => {
    const { hasEnded, hasFailed } = this.conversations.pages();
    return !hasEnded && !hasFailed;
  });
  /**
   * Affiliations are shown only beside a job title or a company. Translated types of "Alumni" with
   * the title "Engineer" and no company give "Alumni, Engineer"; with neither title nor company
   * the result is empty, whatever the affiliations.
   */
  protected readonly userTitle = computed(() => {
    const { affiliations, jobTitle, companyName } = this.chat.participant() ?? {};
    const types = (affiliations ?? []).map((key) => this.languageService.translate(key));
    return jobTitle || companyName ? [...types, jobTitle, companyName].filter(Boolean).join(', ') : '';
  });
  /** The first message of each day brings the day along. */
  protected readonly rows = computed(() => {
    // Days are those of the browser's time zone. Two messages on Monday and one on Tuesday give
    // Monday's date, null and Tuesday's date, in the order of the list.
    const days = new Set<string>();
    return this.chat.messages().map((message) => {
      const day = new Date(message.time).toDateString();
      const isFirstInDay = !days.has(day);
      days.add(day);
      return { message, day: isFirstInDay ? this.dateTimeService.displayByPlatformDateFormat(message.time) : null };
    });
  });

  constructor() {
    // After a page arrives the log may still be too short to scroll, and then no scroll event
    // would ask for the next one. This effect asks again whenever the pages change. What askIfNear
    // reads is untracked, so that it adds no further triggers.
    afterRenderEffect(() => {
      this.chat.pages();
      untracked(() => this.askIfNear());
    });
    // Another conversation, and what the member sends, are shown from the end. Whoever reads further up stays there.
    afterRenderEffect(() => {
      this.chat.messages();
      this.chat.outgoing();
      const log = this.log()?.nativeElement;
      // The two reads above only make the effect run again. Were isEndInView tracked too, merely
      // scrolling back near the end would run it and pull the log the last few pixels.
      if (log && untracked(this.chat.isEndInView)) {
        log.scrollTop = 0;
      }
    });
  }

  protected onScroll(position: number): void {
    // Positions further up are negative: -9 still counts as the end, -10 no longer does.
    this.chat.isEndInView.set(position > -AT_END);
    this.askIfNear();
  }

  /** Positions count from the end of the log, where the latest message stands. */
  protected askIfNear(): void {
    const log = this.log()?.nativeElement;
    const { isLoading, hasFailed, hasEnded } = this.chat.pages();
    // At the top, scrollTop is minus the hidden height, so the sum is the distance to the oldest
    // message. With a log of 3000, 600 of it visible and scrollTop at -2000, that is 400, which is
    // below 500, and earlier messages are requested. Nothing is requested during a load, after a
    // failure or once the first message is there.
    if (log && !isLoading && !hasFailed && !hasEnded && log.scrollHeight - log.clientHeight + log.scrollTop < NEAR) {
      this.chat.getEarlier();
    }
  }

  protected startCall(): void {
    this.store.dispatch(VideoCallsActions.offerCall({ otherUser: this.callPartner() }));
  }

  protected joinCall(call: VideoCall): void {
    this.store.dispatch(VideoCallsActions.joinCall({ otherUser: this.callPartner(), call }));
  }

  protected async deleteConversation(): Promise<void> {
    const isConfirmed = await this.ask({
      dialogTitleKey: 'deleteConversationQuestion',
      dialogContentKey: 'deleteConversationText',
      approveButtonTextKey: 'delete',
      isWarning: true,
    });
    const userId = this.chat.userId();
    if (isConfirmed && userId) {
      await this.conversations.delete(userId);
      // Deleting takes a while, and another chat may have been opened meanwhile. The id noted
      // before the request tells whether the deleted conversation is still the one in view;
      // otherwise the member is left where they are.
      if (!this.hasGoneOn() && this.chat.userId() === userId) {
        void this.router.navigateByUrl('/messages');
      }
    }
  }

  private callPartner() {
    // To be called only once the participant is known, as destructuring undefined would throw. A
    // missing first name becomes an empty one.
    const { id, firstName, photoUrl } = this.chat.participant()!;
    return { id, firstName: firstName ?? '', photoUrl };
  }
}
