import { Component, computed, inject, input } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { ZnDateTimeService } from '../../core/dates/zn-date-time.service';
import { postMarkup } from '../../feed/post/chrome/post-markup';
import { FileNamePipe } from '../../shared/pipes/file-name.pipe';
import { SafeHtmlPipe } from '../../shared/pipes/safe-html.pipe';
import { boldText } from '../model/message-markup';
import type { PrivateMessage } from '../model/conversation';

/** One message with its files. */
@Component({
  selector: 'chat-message',
  imports: [FileNamePipe, MatIcon, SafeHtmlPipe],
  template: `
    @for (file of message().attachments; track file.link) {
      @if (file.previewUrl) {
        <a class="shot" target="_blank" [attr.aria-label]="file.name" [href]="file.link">
          <img alt="" loading="lazy" [src]="file.previewUrl" />
        </a>
      } @else {
        <a class="file" target="_blank" [href]="file.link">
          <mat-icon class="i">insert_drive_file</mat-icon><span class="cut strong">{{ file.name | fileName }}</span>
        </a>
      }
    }
    <div class="written">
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

  protected readonly markup = computed(() => postMarkup(boldText(this.message().text ?? ''), Infinity).start);
  protected readonly time = computed(() => this.dateTimeService.displayByPlatformTimeFormat(this.message().time));
}
