/*
 * Edits the draft of the open chat and sends it. The text, the files and the mark of a failed
 * attempt are kept in OpenChat, so this component only passes changes to write and shows what the
 * draft then holds. Enter and the button both end in send, which checks the message, hands it over
 * and then signals that the next one begins. Typing clears the mark of failure, and with it the
 * error above the box.
 */
import { Component, computed, type ElementRef, inject, input, viewChild } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { MatIcon } from '@angular/material/icon';
import { merge, Subject } from 'rxjs';
import { MobileService } from '../../core/device/mobile.service';
import type { Attachment } from '../../shared/files/attachment';
import { FileUploadInputComponent } from '../../shared/files/file-upload-input.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { OpenChat } from '../open-chat';

const MESSAGE_MAX_LENGTH = 4000;

/** The box to write in. Files wait above the text; Enter sends, with Shift it begins a line. */
@Component({
  selector: 'messages-textbox',
  imports: [FileUploadInputComponent, MatIcon, TranslatePipe],
  template: `
    @if (draft().hasFailed) {
      <p class="error" role="alert">
        <mat-icon class="i">warning</mat-icon><span>{{ 'messageNotSent' | translate }}</span>
      </p>
    } @else if (isTooLong()) {
      <p class="error" role="alert">
        <mat-icon class="i">warning</mat-icon>
        <span>{{ 'maxCharacters' | translate: '' : [{ replace: '#param0', with: maxLength }] }}</span>
      </p>
    }
    @if (draft().files.length) {
      <div class="chips">
        @for (file of draft().files; track file) {
          <span class="chip">
            @if (file.prepared()) {
              <mat-icon class="i">{{ file.type.includes('image') ? 'image' : 'insert_drive_file' }}</mat-icon>
            } @else {
              <span class="spin"></span>
            }
            <span class="cut" dir="auto" [title]="file.name">{{ file.name }}</span>
            <button type="button" [attr.aria-label]="('remove' | translate) + ' ' + file.name" (click)="remove(file)">
              <mat-icon class="i">close</mat-icon>
            </button>
          </span>
        }
      </div>
    }
    <div class="write-line">
      <div class="box">
        @let placeholder = 'writeMessageOrAttachFile' | translate;
        <div class="grow">
          <span translate="no">{{ draft().text || placeholder }}</span>
          <textarea
            #box
            dir="auto"
            rows="1"
            [attr.aria-label]="('message' | translate) + ' ' + firstName()"
            [placeholder]="placeholder"
            [value]="draft().text"
            (input)="chat.write({ text: box.value, hasFailed: false })"
            (keydown.enter)="sendByKey($event)"
          ></textarea>
        </div>
        <zn-file-upload-input
          icon="attach_file"
          maxSize="10"
          text=""
          [hideOutput]="true"
          [multiple]="true"
          [parentLoaded]="fresh$"
          [primaryColor]="false"
          (onFileAttach)="add($event)"
        />
      </div>
      <button
        class="btn primary"
        type="button"
        [attr.aria-label]="'send' | translate"
        [disabled]="!isMessageValid()"
        (click)="send()"
      >
        <mat-icon class="i flip">send</mat-icon>
      </button>
    </div>
  `,
  styleUrls: ['../../shared/form-field/growing-field.scss', './composer.component.scss'],
})
export class ComposerComponent {
  protected readonly chat = inject(OpenChat);
  readonly firstName = input('');

  private readonly isMobileModeOn = inject(MobileService).isMobileModeOn;
  private readonly box = viewChild.required<ElementRef<HTMLTextAreaElement>>('box');
  /**
   * Fires after each message handed over. Merged with changes of the user id, it reaches the
   * upload input as parentLoaded.
   */
  private readonly sent = new Subject<void>();
  /** What was said of a file concerned the message before, or somebody else. */
  protected readonly fresh$ = merge(this.sent, toObservable(this.chat.userId));
  protected readonly maxLength = MESSAGE_MAX_LENGTH;
  protected readonly draft = this.chat.draft;
  /**
   * Exactly 4000 is still allowed, 4001 is not. The length counts UTF-16 units, so many emoji
   * count as two or more.
   */
  protected readonly isTooLong = computed(() => this.draft().text.length > MESSAGE_MAX_LENGTH);
  /**
   * Whether the draft can go out at all is for OpenChat to say; the limit on length is added here.
   * Both the button and send rely on this one signal.
   */
  protected readonly isMessageValid = computed(() => this.chat.isReady() && !this.isTooLong());

  protected add(file: Attachment): void {
    // Builds a new array instead of pushing into the old one, so that signals comparing by
    // reference notice the change.
    this.chat.write({ files: [...this.draft().files, file] });
    this.goOnWriting();
  }

  protected remove(file: Attachment): void {
    // Compares the objects and not their names, so of two files called "plan.pdf" only the one
    // clicked is taken out.
    this.chat.write({ files: this.draft().files.filter((other) => other !== file) });
    this.goOnWriting();
  }

  /** An Enter that ends a word of a writing system composed by several keys is no order to send. */
  protected sendByKey(event: Event): void {
    const { shiftKey, isComposing } = event as KeyboardEvent;
    if (!shiftKey && !isComposing) {
      // Without this the textarea would add a line break as well. It applies even if the message
      // turns out not to be valid, so a plain Enter in an empty box leaves no blank line. With
      // Shift, or while a word is being composed, the browser handles the key as usual.
      event.preventDefault();
      this.send();
    }
  }

  protected send(): void {
    // The disabled button stops clicks only. Enter arrives here regardless, so the check has to be
    // repeated.
    if (this.isMessageValid()) {
      this.chat.send();
      // Comes after the message was handed over, so listeners to fresh$ run once chat.send has
      // returned.
      this.sent.next();
    }
  }

  /** The next Enter is to send. On a phone the keyboard would cover the messages. */
  private goOnWriting(): void {
    if (!this.isMobileModeOn()) {
      this.box().nativeElement.focus();
    }
  }
}
