import {
  Component,
  computed,
  DestroyRef,
  type ElementRef,
  inject,
  input,
  model,
  signal,
  viewChildren,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { MatIcon } from '@angular/material/icon';
import { map } from 'rxjs';
import { AppConstants } from '../../core/environment/app-constants';
import { FileHelper, type FileValidationRequest } from '../../core/files/file-helper';
import { fileRefusal } from '../../core/files/file-refusal';
import { FileValidationResult } from '../../core/files/file-validation-result';
import { BrowserHelper } from '../../core/helpers/browser-helper';
import { orElse } from '../../core/helpers/or-else';
import { ZnErrorsService } from '../../core/feedback/zn-errors.service';
import { SubscriptionService } from '../../core/settings/subscription.service';
import { LanguageService } from '../../core/translations/language.service';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { SpinnerComponent } from '../../shared/widgets/spinner.component';
import { AttachmentFileType } from '../model/feed-enums';
import { VjsPlayerComponent } from '../post/video/vjs-player.component';
import { FeedService } from '../services/feed.service';
import { isBrokenVideo } from './broken-video';
import type { MediaAttachment } from './media-attachment';
import { takeFiles } from '../../shared/files/take-files';
import { injectTellAdded } from '../../shared/files/tell-added';

const MIN_WIDTH = 296;
const MIN_HEIGHT = 330;

/** The pictures and videos of a post that is being written. */
@Component({
  selector: 'image-attachments',
  imports: [MatIcon, SpinnerComponent, TranslatePipe, VjsPlayerComponent],
  templateUrl: './image-attachments.component.html',
  styleUrl: './image-attachments.component.scss',
})
export class ImageAttachmentsComponent {
  private readonly feedService = inject(FeedService);
  private readonly znErrorsService = inject(ZnErrorsService);
  private readonly languageService = inject(LanguageService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly tellAdded = injectTellAdded();
  private readonly players = viewChildren<ElementRef<HTMLVideoElement>>('player');

  readonly attachments = model<readonly MediaAttachment[]>([]);
  readonly isPostSubmitted = input(false);

  private readonly isVideoUploadEnabled = toSignal(
    inject(SubscriptionService)
      .getFeatureSettings()
      .pipe(
        map(({ isVideoUploadEnabled }) => isVideoUploadEnabled !== false),
        orElse(false),
      ),
    { initialValue: false },
  );
  readonly supportedMediaTypes = computed(() =>
    this.isVideoUploadEnabled() ? AppConstants.supportedMediaTypes : AppConstants.supportedImageTypes,
  );
  /** Pictures are still being read: a post sent now would lack them. */
  readonly isPreparing = signal(false);
  private lastChoice = Promise.resolve();
  /** How many turns are under way: a post sent now would lack them. */
  readonly turns = signal(0);
  private lastTurn = Promise.resolve();
  /** One choice may go beyond it. */
  readonly shouldShowAddBtn = computed(() => this.attachments().length < this.feedService.uploadedImageAmountLimit);
  protected readonly FileType = AttachmentFileType;
  protected readonly isSafari = BrowserHelper.isSafari;
  protected readonly isHlsSrc = (address: string): boolean => address.endsWith('.m3u8');

  constructor() {
    this.destroyRef.onDestroy(() => this.attachments().forEach(release));
  }

  /** Seconds of each new video, in their order. */
  getVideoDurations(): { videoName: string; duration: number }[] {
    return this.players().map(({ nativeElement: { title, duration } }) => ({ videoName: title, duration }));
  }

  /** One choice after the other, so that the limits hold for all together. */
  handleUploadedFileArray(files: readonly File[]): Promise<void> {
    this.lastChoice = this.lastChoice.then(() => this.add(files));
    return this.lastChoice;
  }

  choose(input: HTMLInputElement): void {
    void this.handleUploadedFileArray(takeFiles(input));
  }

  protected removeItem(attachment: MediaAttachment): void {
    release(attachment);
    this.attachments.update((attachments) => attachments.filter((other) => other !== attachment));
  }

  /** One turn after the other. */
  protected onRotatePhoto({ chosen }: MediaAttachment): void {
    this.turns.update((count) => count + 1);
    const turn = () => this.rotate(chosen);
    this.lastTurn = this.lastTurn.then(turn, turn).finally(() => this.turns.update((count) => count - 1));
  }

  /** A quarter clockwise, from how it lies now. */
  private async rotate(chosen?: File): Promise<void> {
    const attachment = this.attachments().find((other) => other.chosen === chosen);
    if (attachment?.file) {
      const { file } = await FileHelper.rotateImage(90, attachment.originalUrl, attachment.file);
      this.attachments.update((attachments) =>
        attachments.map((other) => (other === attachment ? attachmentOf(file, chosen) : other)),
      );
      release(attachment);
    }
  }

  private async add(files: readonly File[]): Promise<void> {
    if (files.length === 0 || this.destroyRef.destroyed) {
      return;
    }
    this.isPreparing.set(true);
    if (await this.isAccepted(files)) {
      const unreadable: string[] = [];
      // One at a time: large pictures take much memory while they are open.
      for (const file of files) {
        const prepared = isImage(file) ? await FileHelper.compressImage(file).catch(() => null) : file;
        if (this.destroyRef.destroyed) {
          return;
        }
        if (prepared) {
          this.attachments.update((attachments) => [...attachments, attachmentOf(prepared)]);
        } else {
          unreadable.push(file.name);
        }
      }
      this.tellAdded(files.filter(({ name }) => !unreadable.includes(name)));
      if (unreadable.length > 0) {
        this.refuse(FileValidationResult.FileSize, unreadable);
      }
    }
    this.isPreparing.set(false);
  }

  /** A choice is taken as a whole or, with one message, not at all. */
  private async isAccepted(files: readonly File[]): Promise<boolean> {
    const [result, detail] = await FileHelper.validateFiles({ ...this.limits(), files });
    if (result !== FileValidationResult.Valid) {
      this.refuse(result, detail ?? []);
      return false;
    }
    const videos = files.filter((file) => !isImage(file));
    const areBroken = await Promise.all(videos.map((video) => isBrokenVideo(video).catch(() => true)));
    const broken = videos.filter((_, index) => areBroken[index]);
    if (broken.length > 0) {
      this.refuse(
        FileValidationResult.FileType,
        broken.map(({ name }) => name),
      );
    }
    return broken.length === 0;
  }

  private limits(): FileValidationRequest {
    const newFiles = this.attachments().flatMap(({ file }) => file ?? []);
    return {
      files: [],
      currentNumOfFiles: newFiles.length,
      maxNumOfFiles: AppConstants.maximumNumberOfPhotos,
      types: this.isVideoUploadEnabled() ? AppConstants.supportedMediaTypesSet : AppConstants.supportedImageTypesSet,
      currentTotalSizeOfFiles: newFiles.reduce((sum, { size }) => sum + size, 0),
      totalLegalSizeOfFiles: AppConstants.maximumMediaSize,
      minWidth: MIN_WIDTH,
      minHeight: MIN_HEIGHT,
      fileMaxSize: this.feedService.uploadedImageMaxSizeInBytes,
    };
  }

  private refuse(result: FileValidationResult, names: string[]): void {
    this.znErrorsService.notifyGenericError(fileRefusal(this.languageService, this.limits(), result, names));
  }
}

const isImage = ({ type }: File): boolean => type.startsWith('image');

function attachmentOf(file: File, chosen = file): MediaAttachment {
  const fileType = isImage(file) ? AttachmentFileType.Image : AttachmentFileType.Video;
  return { name: file.name, originalUrl: URL.createObjectURL(file), fileType, file, chosen };
}

function release({ file, originalUrl }: MediaAttachment): void {
  if (file) {
    URL.revokeObjectURL(originalUrl);
  }
}
