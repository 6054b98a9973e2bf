/*
 * Shows a source's photos one at a time and carries out what the member does with them: turning,
 * editing, deleting, adding to albums. PreviewPhotos holds the loaded photos and the position, and
 * an effect loads a page whenever it reports one missing. Each loaded photo is also held in
 * FeedItemsService as a post, from which the comments side is drawn, so a change of text or tags
 * has to reach both. Requests go through the source, which keeps the viewer independent of where
 * the photos come from. Closing and turning first ask about unsent text.
 */
import { hasModifierKey } from '@angular/cdk/keycodes';
import { Component, computed, effect, ElementRef, inject, signal, untracked } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { MAT_DIALOG_DATA, MatDialogRef } from '@angular/material/dialog';
import { MatIcon } from '@angular/material/icon';
import type { MatMenu } from '@angular/material/menu';
import { finalize } from 'rxjs';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { NoticesService } from '../../core/feedback/notices.service';
import { injectGroupData } from '../../core/groups/group-data';
import { orElse } from '../../core/helpers/or-else';
import { withLists } from '../../core/helpers/with-lists';
import { UsersService } from '../../core/member/users.service';
import { injectPageAddress, pathOf } from '../../core/navigation/page-address';
import { PageFocusService } from '../../core/navigation/page-focus.service';
import { LanguageService } from '../../core/translations/language.service';
import { injectAskToDiscard, injectClosing } from '../../shared/dialogs/dialog-closing';
import { CheckboxMenuComponent } from '../../shared/menus/checkbox-menu.component';
import type { MenuItem } from '../../shared/menus/menu-item';
import { MenuComponent } from '../../shared/menus/menu.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { LoadFailureComponent } from '../../shared/widgets/load-failure.component';
import { FeedDialogsService } from '../dialogs/feed-dialogs.service';
import { FeedItemsService } from '../items/feed-items.service';
import { AttachmentFileType, FeedEntityType } from '../model/feed-enums';
import { mapToConcreteFeedItemForView } from '../model/feed-item';
import type { PreviewPhoto, PreviewPhotosPage } from '../model/photo-edit';
import { FeedItemPostComponent } from '../post/feed-item-post.component';
import { VjsPlayerComponent } from '../post/video/vjs-player.component';
import type { PhotoViewerData } from './photo-viewer.service';
import { PreviewPhotos } from './preview-photos';

/** The photos and videos of a source on the whole screen, one at a time beside its comments. */
@Component({
  selector: 'dialog-images',
  imports: [
    CheckboxMenuComponent,
    FeedItemPostComponent,
    LoadFailureComponent,
    MatIcon,
    MenuComponent,
    TranslatePipe,
    VjsPlayerComponent,
  ],
  templateUrl: './dialog-images.component.html',
  styleUrl: './dialog-images.component.scss',
})
export class DialogImagesComponent {
  private readonly notices = inject(NoticesService);
  private readonly currentUser = inject(UsersService).currentUser;
  private readonly languageService = inject(LanguageService);
  private readonly feedItems = inject(FeedItemsService);
  private readonly dialogs = inject(FeedDialogsService);
  private readonly dialogRef = inject<MatDialogRef<DialogImagesComponent>>(MatDialogRef);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly data = inject<PhotoViewerData>(MAT_DIALOG_DATA);

  protected readonly FileType = AttachmentFileType;
  protected readonly source = this.data.source;
  protected readonly photos = new PreviewPhotos(this.data.index);
  /**
   * The page whose loading failed, for retry to ask for again; null when there is none.
   */
  protected readonly failedPage = signal<number | null>(null);
  protected readonly isRemoving = signal(false);
  /** The photo on show as a post, with its likes and comments. It is as pinned as the post that it belongs to. */
  protected readonly feedItem = computed(() => {
    // Undefined until the page with this photo has come. The item is the copy that take() put into
    // FeedItemsService, so likes and comments changed there show up here.
    const photo = this.photos.current();
    const item = photo && this.feedItems.item(photo);
    return item && { ...item, isPinned: this.source.post?.isPinned ?? item.isPinned };
  });
  /** Stands in until the first photos have come. What is written or liked then would be the post's, not the photo's. */
  protected readonly post = computed(() => (this.photos.total() === undefined ? this.source.post : undefined));

  private readonly groupData = injectGroupData();
  /**
   * Asked for as soon as the viewer opens. If that fails the list stays empty, and the menu simply
   * lacks its album entry.
   */
  private readonly albums = toSignal(this.source.getAlbums().pipe(orElse([])), { initialValue: [] });
  /**
   * A signal, so that mainMenuItems is built again once the nested menu exists.
   */
  protected readonly albumsMenu = signal<MatMenu | undefined>(undefined);
  protected readonly mayChange = computed(() => {
    // Only the photo's author or a school admin may change it. Without a known author nobody may,
    // not even an admin.
    const user = this.currentUser();
    const author = this.photos.current()?.user;
    return !!author && (author.id === user?.id || !!user?.isSchoolAdmin);
  });
  protected readonly mainMenuItems = computed<MenuItem[][]>(() => [
    [
      { key: 'delete', title: this.languageService.translate('Delete'), materialIconName: 'delete' },
      { key: 'edit', title: this.languageService.translate('Edit'), materialIconName: 'edit' },
      ...(this.albums().length > 0 && !this.groupData()?.isVolunteer
        ? [
            {
              key: 'add_to_album',
              title: this.languageService.translate('addToAlbum'),
              materialIconName: 'add_to_photos',
              nestedMatMenu: this.albumsMenu(),
            },
          ]
        : []),
    ],
  ]);
  /**
   * An album's key is its position in the list, not its id: the third album has key 2.
   * addPhotoToAlbums relies on that. Albums that already hold the photo are disabled.
   */
  protected readonly checkboxMenuItems = computed<MenuItem[][]>(() => [
    [{ key: 'done', title: this.languageService.translate('done') }],
    this.albums().map(({ id, name }, at) => ({
      key: String(at),
      title: name,
      materialIconName: 'checkbox',
      isDisabled: this.photos.current()?.albumIds?.includes(id) ?? false,
    })),
  ]);

  /**
   * Both take a function, so the text fields are looked at when the question arises and not when
   * the dialog is built.
   */
  protected readonly triggerClose = injectClosing(() => this.isWriting());
  private readonly mayDiscard = injectAskToDiscard(() => this.isWriting());

  constructor() {
    // Wherever the focus is. A menu or another dialog above the photos keeps its keys.
    this.dialogRef.keydownEvents().subscribe((event) => this.changeImage(event));
    effect(() => {
      // Read inside the effect, so that a change in the photos or the position runs it again. The
      // loading is untracked, or signals read by the source would run it too.
      const page = this.photos.takeMissingPage();
      if (page !== null) {
        untracked(() => this.load(page));
      }
    });
    // A name, a face or a group leads to a page, which would open out of sight.
    const address = injectPageAddress();
    // The path at opening, kept as a plain value to compare later addresses with.
    const page = pathOf(address());
    const pageFocus = inject(PageFocusService);
    effect(() => {
      if (pathOf(address()) !== page) {
        // Subscribed before the closing starts, so that the focus moves to the new page only once
        // the dialog is gone. afterClosed completes by itself and needs no cleanup.
        this.dialogRef.afterClosed().subscribe(() => pageFocus.enterContent());
        untracked(() => void this.triggerClose());
      }
    });
  }

  /** The next photo has comments of its own: a half-written one would be gone. */
  protected async step(to: number | undefined): Promise<void> {
    // Compared with undefined because 0 is a valid position. Where there is no photo in that
    // direction, nothing is asked.
    if (to !== undefined && (await this.mayDiscard())) {
      this.photos.index.set(to);
    }
  }

  /** Arrow keys turn the photos, except where they move the cursor in a text or a menu. With Alt they go back a page. */
  private changeImage(event: KeyboardEvent): void {
    // closest also finds a field around the target, such as an editable block around a nested
    // element. A key that something else has already handled arrives with defaultPrevented set.
    const isInText = (event.target as HTMLElement).closest('input, textarea, video, [contenteditable]');
    if (isInText || hasModifierKey(event) || event.defaultPrevented) {
      return;
    }
    // From right to left the next photo lies to the left, so the two arrows change places. The
    // direction is read at each key press.
    const isRtl = getComputedStyle(this.host).direction === 'rtl';
    if (event.key === (isRtl ? 'ArrowRight' : 'ArrowLeft')) {
      void this.step(this.photos.previousIndex());
    } else if (event.key === (isRtl ? 'ArrowLeft' : 'ArrowRight')) {
      void this.step(this.photos.nextIndex());
    }
  }

  protected menuAction(key: string): void {
    // Needs a photo on show, so the menu must not be offered before one has loaded. Keys other
    // than these two do nothing here.
    const photo = this.photos.current()!;
    if (key === 'edit') {
      void this.edit(photo);
    } else if (key === 'delete') {
      void this.remove(photo);
    }
  }

  protected addPhotoToAlbums(keys: readonly string[]): void {
    // The id is taken now, so the answer is applied to this photo even if the member has turned to
    // another meanwhile.
    const { id } = this.photos.current()!;
    // Keys must be positions from checkboxMenuItems. With album ids 4, 8 and 9, the keys 0 and 2
    // give 4 and 9.
    const added = keys.map((key) => this.albums()[Number(key)]!.id);
    if (added.length > 0) {
      // Ticked for good at once: nobody adds it twice while the answer is on its way.
      this.photos.update(id, (photo) => ({ ...photo, albumIds: [...(photo.albumIds ?? []), ...added] }));
      this.source.addToAlbums(id, added).subscribe({
        next: () => this.notices.tell('PhotoAddedToAlbumsSuccessfully'),
        // Takes back only what this call added: albums 3, 4 and 9 become 3 again if 4 and 9 were
        // refused. Those two can then be ticked once more.
        error: () =>
          this.photos.update(id, (photo) => ({
            ...photo,
            albumIds: photo.albumIds?.filter((albumId) => !added.includes(albumId)),
          })),
      });
    }
  }

  protected retry(page: number): void {
    // Cleared before loading, so that a new failure is not wiped out by it.
    this.failedPage.set(null);
    this.load(page);
  }

  protected closeBesidePhoto({ target, currentTarget }: MouseEvent): void {
    // A click on a child bubbles up with another target and leaves the viewer open.
    if (target === currentTarget) {
      void this.triggerClose();
    }
  }

  private isWriting(): boolean {
    // Read from the page itself, so it covers text fields of child components too. Spaces alone do
    // not count as writing.
    return [...this.host.querySelectorAll('textarea')].some(({ value }) => value.trim());
  }

  private load(page: number): void {
    // Noted before the request, because a deletion while it is under way shifts the positions:
    // page 2 starts at position 5, but once an earlier photo is gone, that photo stands at 4.
    const deletions = this.photos.deletionCount;
    // A failure and a null answer are treated alike: both mark the page as failed.
    this.source
      .getPage(page)
      .pipe(orElse(null))
      .subscribe((answer) => (answer ? this.take(answer, page, deletions) : this.failedPage.set(page)));
  }

  private take(answer: PreviewPhotosPage, page: number, deletions: number): void {
    const photosForView = answer.photosForView.map((photo) => withLists(photo, 'taggedUsers'));
    // Held before the photos are inserted, so that feedItem finds the post as soon as its photo
    // becomes the current one.
    photosForView.forEach((photo) => this.feedItems.hold(mapToConcreteFeedItemForView(photo)));
    this.photos.insert({ ...answer, photosForView }, page, deletions);
    // With nothing to show, the dialog closes directly, without the question about unsent text.
    if (this.photos.total() === 0) {
      this.dialogRef.close();
    }
  }

  private async edit({ id, text, taggedUsers }: PreviewPhoto): Promise<void> {
    // The dialog saves through the source, and its result is empty when nothing was saved. Only
    // then is the viewer left as it was.
    const saved = await this.dialogs.editPhoto({
      photo: { id, text, taggedUsers, canEdit: true, isAlbumCoverPhoto: false, photo: null, image: null },
      groupId: this.source.groupId,
      save: (photo) => this.source.save(photo),
    });
    if (saved) {
      // Only these two fields are copied, into the photo and into its post. Likes, comments and
      // albums that changed in the meantime stay.
      const changes = { text: saved.text, taggedUsers: saved.taggedUsers };
      this.photos.update(id, (photo) => ({ ...photo, ...changes }));
      this.feedItems.change({ id, type: FeedEntityType.Photo }, (photo) => ({ ...photo, ...changes }));
      this.notices.tell('PhotoEditedSuccessfully');
    }
  }

  private async remove({ id }: PreviewPhoto): Promise<void> {
    // isRemoving is checked after the question, so it also catches a deletion that began while the
    // question was open.
    if (!(await this.dialogs.askToDeletePhoto(id, this.source.groupId)) || this.isRemoving()) {
      return;
    }
    // finalize resets it after success and failure alike; otherwise one failed attempt would block
    // later deletions.
    this.isRemoving.set(true);
    this.source
      .remove(id)
      .pipe(finalize(() => this.isRemoving.set(false)))
      .subscribe({
        // The photo leaves the list only when the source confirms it, and deleting the last one
        // closes the viewer.
        next: () => {
          this.photos.remove(id);
          this.notices.tell('PhotoDeletedSuccessfully');
          if (this.photos.total() === 0) {
            this.dialogRef.close();
          }
        },
        error: failureIsTold,
      });
  }
}
