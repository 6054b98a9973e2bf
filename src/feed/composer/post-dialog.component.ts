import { NgTemplateOutlet } from '@angular/common';
import {
  afterNextRender,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  Injector,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { MAT_DIALOG_DATA, MatDialogRef } from '@angular/material/dialog';
import { MatIcon } from '@angular/material/icon';
import { MatTooltip } from '@angular/material/tooltip';
import {
  catchError,
  EMPTY,
  finalize,
  fromEvent,
  map,
  of,
  Subject,
  switchMap,
  takeUntil,
  throwIfEmpty,
  type Observable,
} from 'rxjs';
import { MobileService } from '../../core/device/mobile.service';
import { ZnNativeCameraService } from '../../core/device/zn-native-camera.service';
import { AppConstants } from '../../core/environment/app-constants';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { orElse } from '../../core/helpers/or-else';
import { toPlainText } from '../../core/helpers/strip-html';
import { UsersService } from '../../core/member/users.service';
import { NoticesService } from '../../core/feedback/notices.service';
import { ZnErrorsService } from '../../core/feedback/zn-errors.service';
import { isHeld } from '../../core/saving/hold';
import { LanguageService } from '../../core/translations/language.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import type { EventFields } from '../../core/usage-events/platform-event';
import { ZnValidators } from '../../core/validators/zn-validators';
import { injectClosing } from '../../shared/dialogs/dialog-closing';
import { focusFirstError } from '../../shared/form-field/focus-first-error';
import { CheckboxMenuComponent } from '../../shared/menus/checkbox-menu.component';
import type { MenuItem } from '../../shared/menus/menu-item';
import { AvatarComponent } from '../../shared/people/avatar.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { RichTextComponent } from '../../shared/rich-text/rich-text.component';
import { AutocompleteActionType } from '../../shared/user-picker/autocomplete-action-type';
import { AutocompleteChipsExtendedComponent } from '../../shared/user-picker/autocomplete-chips-extended.component';
import type { AutocompleteOption } from '../../shared/user-picker/autocomplete-option';
import { GroupTaggableUsersType } from '../../shared/user-picker/group-taggable-users-type';
import { SearchableUsersService } from '../../shared/user-picker/searchable-users.service';
import { FeedItemsService } from '../items/feed-items.service';
import { AttachmentFileType, FeedEntityType } from '../model/feed-enums';
import type { FeedItem } from '../model/feed-item';
import type { FeedItemForPost, UploadedVideo } from '../model/feed-item-for-post';
import { fullName } from '../../core/member/full-name';
import { RightsService } from '../../core/permissions/rights.service';
import type { AllowedAlbum } from '../model/photo-edit';
import { LinkPreviewCardComponent } from '../post/link-preview/link-preview-card.component';
import { FeedService } from '../services/feed.service';
import { type DocumentAttachment, FileAttachmentsComponent } from './file-attachments.component';
import { ImageAttachmentsComponent } from './image-attachments.component';
import type { MediaAttachment } from './media-attachment';
import { fromPlainText, hasLink, isPlainText } from './post-text';
import { VideoUploaderService } from './video-uploader.service';

/** Who opens the composer, and for what. */
export interface PostDialogData {
  /** The post to be edited; without it a new one is written. */
  feedItem?: FeedItem;
  /** The group whose feed gets the post. */
  groupId?: number;
  isGroupAdmin?: boolean;
}

/** The window in which members write a post, or edit one. */
@Component({
  selector: 'post-dialog',
  imports: [
    AutocompleteChipsExtendedComponent,
    AvatarComponent,
    CheckboxMenuComponent,
    FileAttachmentsComponent,
    ImageAttachmentsComponent,
    LinkPreviewCardComponent,
    MatIcon,
    MatTooltip,
    NgTemplateOutlet,
    ReactiveFormsModule,
    RichTextComponent,
    TranslatePipe,
  ],
  templateUrl: './post-dialog.component.html',
  styleUrl: './post-dialog.component.scss',
  host: {
    '[class.whole-screen]': 'isMobile',
    '[style.block-size.px]': 'height()',
    '(document:dragover)': 'keepPage($event)',
    '(document:drop)': 'keepPage($event)',
  },
})
export class PostDialogComponent {
  private readonly feedService = inject(FeedService);
  private readonly feedItems = inject(FeedItemsService);
  private readonly videoUploader = inject(VideoUploaderService);
  private readonly znErrorsService = inject(ZnErrorsService);
  private readonly notices = inject(NoticesService);
  private readonly languageService = inject(LanguageService);
  private readonly eventLogService = inject(EventLogService);
  private readonly camera = inject(ZnNativeCameraService);
  private readonly dialogRef = inject(MatDialogRef<PostDialogComponent>);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly injector = inject(Injector);
  private readonly cancelled = new Subject<void>();
  protected readonly images = viewChild.required(ImageAttachmentsComponent);
  private readonly editor = viewChild<RichTextComponent>('editor');
  private readonly field = viewChild<ElementRef<HTMLTextAreaElement>>('field');

  protected readonly data = inject<PostDialogData>(MAT_DIALOG_DATA);
  protected readonly currentUser = inject(UsersService).currentUser;
  /** Decides once how the window is laid out. */
  protected readonly isMobile = inject(MobileService).isMobileModeOn();
  protected readonly feedItem = this.data.feedItem;
  /** A phone has a plain field, except for a post whose links, lists or bold words would be lost in it. */
  protected readonly isFieldPlain = this.isMobile && isPlainText(this.feedItem?.text ?? '');
  protected readonly messageLengthLimit = this.feedService.messageLengthLimit;
  protected readonly maximumMediaSize = `${Math.ceil(AppConstants.maximumMediaSize / 2 ** 30)}GB`;
  protected readonly searchableUsers = inject(SearchableUsersService);
  protected readonly autoCompleteUserFilters = {
    autocompleteActionType: this.data.groupId ? AutocompleteActionType.Groups : AutocompleteActionType.Feed,
    groupId: this.data.groupId ?? null,
    groupTaggableUsersType: GroupTaggableUsersType.UsersForFeed,
  };

  protected readonly message = new FormControl(this.initialText(), { nonNullable: true });
  protected readonly taggedUsers = new FormControl<AutocompleteOption[]>(
    (this.feedItem?.taggedUsers ?? []).map((user) => ({ id: user.id, value: fullName(user), imageUrl: user.photoUrl })),
    { nonNullable: true },
  );
  protected readonly written = toSignal(this.message.valueChanges, { initialValue: this.message.value });
  /** The text as it is sent: untouched, it stays as it was stored. */
  private readonly text = computed(() => {
    const written = this.written();
    if (written === this.initialText()) {
      return this.feedItem?.text ?? '';
    }
    return this.isFieldPlain ? fromPlainText(written) : written.trim();
  });
  protected readonly isTagAll = signal(this.feedItem?.isTagAll);
  private readonly areTagsOpen = signal(this.taggedUsers.value.length > 0);
  protected readonly shouldShowTaggedUser = computed(() => this.areTagsOpen() && !this.isTagAll());
  protected readonly canTagAll = computed(() => this.currentUser()?.isSchoolAdmin || this.data.isGroupAdmin);

  protected readonly media = signal<readonly MediaAttachment[]>(
    (this.feedItem?.basicPhotos ?? []).map(({ image }) => ({
      name: image.name ?? '',
      originalUrl: image.originalUrl,
      fileType: image.fileType,
      existing: image,
    })),
  );
  protected readonly documents = signal<readonly DocumentAttachment[]>(
    (this.feedItem?.files ?? []).map((existing) => ({ name: existing.name, existing })),
  );
  protected readonly acceptedMedia = computed(() => this.images().supportedMediaTypes());
  protected readonly canAddMedia = computed(() => this.documents().length === 0 && this.images().shouldShowAddBtn());
  protected readonly canAddDocuments = computed(() => this.media().length === 0);

  private readonly allowedAlbumsList = toSignal(this.getAllowedAlbums(), { initialValue: [] });
  protected readonly canAddToAlbum = computed(() => this.allowedAlbumsList().length > 0 && this.media().length > 0);
  private readonly albumChoice = viewChild(CheckboxMenuComponent);
  protected readonly albumMenu = computed<MenuItem[][]>(() => [
    [{ key: 'done', title: this.languageService.translate('done') }],
    this.allowedAlbumsList().map(({ id, name }) => ({ key: String(id), title: name, materialIconName: 'checkbox' })),
  ]);

  protected readonly isSubmitted = signal(false);
  protected readonly hasVideos = signal(false);
  protected readonly isTooLong = computed(() => ZnValidators.getActualLength(this.text()) > this.messageLengthLimit);
  protected readonly isFormValid = computed(() => {
    const isWritten = toPlainText(this.text()) !== '';
    const areImagesReady = !this.images().isPreparing() && !this.images().turns();
    return isWritten && !this.isTooLong() && !this.isSubmitted() && areImagesReady && !isHeld(this.message);
  });
  /** The keyboard of a phone covers the window: what remains is the dialog's. Zooming changes nothing. */
  protected readonly height = toSignal(
    this.isMobile && globalThis.visualViewport
      ? fromEvent(visualViewport!, 'resize').pipe(map(() => visualViewport!.height * visualViewport!.scale))
      : EMPTY,
  );

  /** The editor takes a moment to load; whoever has gone on to something else meanwhile is left alone. */
  protected readonly focusMessage = (): void => {
    if (!this.host.contains(document.activeElement)) {
      this.editor()?.editorFocus();
    }
  };

  /** A running upload is given up. The post itself is waited for: it arrives, or what was written is still there. */
  protected readonly closeDialog = injectClosing(
    () => this.hasChanges(),
    () => this.isSubmitted() && !this.hasVideos(),
  );

  constructor() {
    inject(DestroyRef).onDestroy(() => this.cancelled.next());
    afterNextRender(() => this.field()?.nativeElement.focus());
  }

  protected get hasNativeCamera(): boolean {
    return this.camera.useNativeCamera;
  }

  /** A file that is dropped on the page would take its place, and all that was written would be gone. */
  protected keepPage(event: DragEvent): void {
    if (event.dataTransfer?.types.includes('Files')) {
      event.preventDefault();
    }
  }

  /** Whoever opens the field wants to write a name. */
  protected toggleTaggableUsersView(): void {
    this.areTagsOpen.update((areOpen) => !areOpen);
    const focusField = () => this.host.querySelector<HTMLElement>('zn-autocomplete-chips-extended input')?.focus();
    afterNextRender(focusField, { injector: this.injector });
  }

  protected toggleTagAll(): void {
    this.isTagAll.update((isTagAll) => !isTagAll);
  }

  protected getPictureFromDevice(): void {
    this.camera.getPictureFromDevice().subscribe({
      next: (picture) => void this.images().handleUploadedFileArray([picture]),
      error: () => this.notices.tell('failed'),
    });
  }

  private hasChanges(): boolean {
    if (this.isSubmitted()) {
      return this.hasVideos();
    }
    const { basicPhotos, files } = this.feedItem ?? {};
    return (
      toPlainText(this.text()) !== toPlainText(this.initialText()) ||
      this.media().length !== (basicPhotos?.length ?? 0) ||
      this.documents().length !== (files?.length ?? 0) ||
      [...this.media(), ...this.documents()].some(({ file }) => file)
    );
  }

  protected submitPostForm(): void {
    if (!this.isFormValid()) {
      return;
    }
    if (this.taggedUsers.invalid) {
      focusFirstError(this.host);
      return;
    }
    const newMedia = this.media().filter(({ file }) => file);
    const videos = newMedia.filter(({ fileType }) => fileType === AttachmentFileType.Video);
    const files = [...newMedia.filter((attachment) => !videos.includes(attachment)), ...this.documents()].flatMap(
      ({ file }) => file ?? [],
    );
    if (files.reduce((sum, { size }) => sum + size, 0) >= AppConstants.maximumFilesSize) {
      this.znErrorsService.notifyGenericError(this.languageService.translate('maximumFilesSize'));
      return;
    }
    this.isSubmitted.set(true);
    this.hasVideos.set(videos.length > 0);
    this.videoUploader
      .uploadVideos(videos, (video, uploadProgress) => this.showProgress(video, uploadProgress))
      .pipe(
        takeUntil(this.cancelled),
        catchError((error: unknown) => {
          this.znErrorsService.notifyGenericError(this.languageService.translate('videoUploadFailed'));
          throw error;
        }),
        switchMap((uploadedFiles) => this.send(uploadedFiles, files)),
        throwIfEmpty(),
        finalize(() => {
          this.isSubmitted.set(false);
          this.hasVideos.set(false);
        }),
      )
      .subscribe({ next: (saved) => this.announce(saved, files), error: failureIsTold });
  }

  private send(uploadedFiles: UploadedVideo[], files: File[]): Observable<FeedItem> {
    this.hasVideos.set(false);
    const record = this.mapFormToFeedItem(uploadedFiles);
    const saved$ = this.feedItem
      ? this.feedService.updateFeedItem(record, files, this.data.groupId)
      : this.feedService.insertFeedItem(record, files, this.data.groupId);
    return saved$.pipe(
      map((saved) => {
        if (!saved) {
          this.znErrorsService.notifyGenericError(this.languageService.translate('postWasNotSaved'));
          throw new Error('The back end answered without the post.');
        }
        return saved;
      }),
    );
  }

  private announce(saved: FeedItem, files: readonly File[]): void {
    if (this.feedItem) {
      this.feedItems.hold(saved, this.data.groupId);
      this.log('edit_feed_post', saved.id);
    } else {
      this.feedItems.announceNew(saved);
      this.logEvents(saved.id, files);
    }
    this.notices.tell(this.feedItem ? 'updateSuccessful' : 'posted');
    this.dialogRef.close();
  }

  private mapFormToFeedItem(uploadedFiles: UploadedVideo[]): FeedItemForPost {
    const { groupId } = this.data;
    const isTagAll = this.isTagAll();
    return {
      id: this.feedItem?.id ?? 0,
      parentId: null,
      parentType: null,
      type: FeedEntityType.Post,
      text: this.text(),
      isTagAll,
      taggedUserIds: isTagAll ? [] : this.taggedUsers.value.map(({ id }) => Number(id)),
      isPublic: this.feedItem?.isPublic ?? !groupId,
      existingFiles: {
        image: this.media().flatMap(({ existing }) => existing ?? []),
        file: this.documents().flatMap(({ existing }) => existing ?? []),
      },
      groupIds: this.feedItem?.baseGroups?.map(({ id }) => String(id)) ?? (groupId ? [String(groupId)] : []),
      // What shows as ticked counts, however the menu was closed.
      albumIds: (this.albumChoice()?.ticked() ?? []).map(Number),
      uploadedFiles,
    };
  }

  private logEvents(postId: number, files: readonly File[]): void {
    const durations = this.images().getVideoDurations();
    const isImage = ({ type }: File) => type.startsWith('image/');
    const isTagAll = Boolean(this.isTagAll());
    const events: [boolean, string, EventFields?][] = [
      [files.some((file) => !isImage(file)), 'post_create', { type: 'attachment' }],
      [isTagAll, 'post_create', { type: 'isTagAll' }],
      [
        durations.length > 0,
        'post_create',
        { type: 'video', target: { postId: String(postId), videoDurations: durations } },
      ],
      [files.some(isImage), 'post_create', { type: 'image' }],
      [!isTagAll && this.taggedUsers.value.length > 0, 'post_user_tag'],
      [hasLink(this.text()), 'post_create', { type: 'link' }],
      [true, 'post_create', { type: 'post' }],
    ];
    events.filter(([applies]) => applies).forEach(([, event, fields]) => this.log(event, postId, fields));
  }

  private log(event: string, postId: number, fields: EventFields = {}): void {
    const { groupId } = this.data;
    this.eventLogService.log('userend', event, { group_id: groupId, target: String(postId), ...fields });
  }

  private showProgress(video: MediaAttachment, uploadProgress: number): void {
    this.media.update((media) =>
      media.map((attachment) => (attachment.file === video.file ? { ...attachment, uploadProgress } : attachment)),
    );
  }

  private getAllowedAlbums(): Observable<AllowedAlbum[]> {
    const { groupId } = this.data;
    return inject(RightsService).may('album', groupId)
      ? this.feedService.getAllowedAlbumsList(groupId).pipe(orElse([]), takeUntilDestroyed())
      : of([]);
  }

  private initialText(): string {
    const text = this.data.feedItem?.text ?? '';
    if (this.isFieldPlain) {
      return toPlainText(text);
    }
    // The editor would join the lines of a post that has bare line ends.
    return isPlainText(text) ? fromPlainText(toPlainText(text)) : text;
  }
}
