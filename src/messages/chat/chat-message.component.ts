/*
 * Draws one message as a bubble, with its files as links above the text and the time. Everything
 * on show is computed from the message input. A file is drawn as a picture only if it has a
 * preview and a type that includes "image"; other files get an icon and a strong name, even beside
 * a preview. A message without a type counts as one written by a user, so it is not styled as a
 * letter.
 */
import { Component, computed, inject, input } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { ZnDateTimeService } from '../../core/dates/zn-date-time.service';
import { postMarkup } from '../../feed/post/chrome/post-markup';
import { FileNamePipe } from '../../shared/pipes/file-name.pipe';
import { SafeHtmlPipe } from '../../shared/pipes/safe-html.pipe';
import { PrivateMessageType } from '../../shared/private-message/private-message-type';
import { boldText } from '../model/message-markup';
import type { PrivateMessage } from '../model/conversation';

/** One message with its files. */
@Component({
  selector: 'chat-message',
  imports: [FileNamePipe, MatIcon, SafeHtmlPipe],
  template: `
    @for (file of message().attachments; track file.link) {
      @let isPicture = file.previewUrl && file.type?.includes('image');
      <a target="_blank" [class]="isPicture ? 'shot' : 'file'" [href]="file.link">
        @if (file.previewUrl) {
          <img alt="" loading="lazy" [src]="file.previewUrl" />
        }
        @if (!isPicture) {
          <mat-icon class="i">insert_drive_file</mat-icon>
        }
        <span class="cut" [class.strong]="!isPicture">{{ file.name | fileName }}</span>
      </a>
    }
    <div class="written" [class.letter]="isLetter()">
      <span [innerHTML]="markup() | safeHtml"></span>
      <time>{{ time() }}</time>
    </div>
  `,
  styleUrl: './chat-message.component.scss',
  host: { class: 'bubble', dir: 'auto', '[class.mine]': '!message().isIncoming' },
})
export class ChatMessageComponent {
  private readonly dateTimeService = inject(ZnDateTimeService);

  readonly message = input.required<PrivateMessage>();

  /**
   * A message may consist of files alone, so a missing text becomes an empty one. boldText comes
   * first because postMarkup works on its result.
   */
  protected readonly markup = computed(
    () => postMarkup(boldText(this.message().text ?? ''), Infinity, true, '_blank').start,
  );
  /** Written in the editor, which puts line breaks between blocks. What was typed here has its own. */
  protected readonly isLetter = computed(
    () => (this.message().privateMessageTypeId ?? PrivateMessageType.Users) !== PrivateMessageType.Users,
  );
  /**
   * No day is shown here: the chat works that out for the first message of each day.
   */
  protected readonly time = computed(() => this.dateTimeService.displayByPlatformTimeFormat(this.message().time));
}
