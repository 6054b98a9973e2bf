import { Component, computed, effect, inject, signal } from '@angular/core';
import { rxResource, toSignal } from '@angular/core/rxjs-interop';
import { ReactiveFormsModule } from '@angular/forms';
import { MatDialog } from '@angular/material/dialog';
import { MatIcon } from '@angular/material/icon';
import { MatInput } from '@angular/material/input';
import { ActivatedRoute, RouterLink } from '@angular/router';
import { Store } from '@ngrx/store';
import { filter, finalize, forkJoin, map, type Observable, switchMap, tap } from 'rxjs';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { injectGroupOfPage } from '../../core/groups/group-data';
import { injectHasGoneOn } from '../../core/navigation/has-gone-on';
import { injectLeadOn } from '../../core/navigation/lead-on';
import { namePage } from '../../core/navigation/page-name';
import { injectReadBeforeSaving } from '../../core/saving/read-before-saving';
import { LanguageService } from '../../core/translations/language.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import type { InfoDialogData } from '../../shared/dialogs/ready-made/info-dialog-data';
import { InfoDialogComponent } from '../../shared/dialogs/ready-made/info-dialog.component';
import { FieldErrorPipe } from '../../shared/form-field/field-error.pipe';
import { FORM_FIELD } from '../../shared/form-field/form-field';
import { SaveBarComponent } from '../../shared/form-field/save-bar.component';
import { SendingDirective } from '../../shared/form-field/sending.directive';
import { PagedList } from '../../shared/lists/paged-list';
import { LocationComponent } from '../../shared/location/location.component';
import { PageHeadComponent } from '../../shared/page-layout/page-head.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { ScrollTriggerComponent } from '../../shared/lists/scroll-trigger.component';
import { SelectFilterComponent } from '../../shared/selects/select-filter.component';
import { SwitchComponent } from '../../shared/small-controls/switch.component';
import { protectChanges } from '../../shared/unsaved-changes/protect-changes';
import type { AutoCompleteUserFilters } from '../../shared/user-picker/auto-complete-user-filters';
import { AutocompleteActionType } from '../../shared/user-picker/autocomplete-action-type';
import { AutocompleteChipsExtendedComponent } from '../../shared/user-picker/autocomplete-chips-extended.component';
import { GroupTaggableUsersType } from '../../shared/user-picker/group-taggable-users-type';
import { SearchableUsersService } from '../../shared/user-picker/searchable-users.service';
import { AwaitedComponent } from '../../shared/widgets/awaited.component';
import { LoadFailureComponent } from '../../shared/widgets/load-failure.component';
import { injectLibraryAddress } from '../library-address';
import type { AlbumForEdit, StoredPhoto } from '../model/album';
import type { AlbumWrite } from '../model/library-write';
import { PHOTOS_PER_PAGE } from '../model/page-sizes';
import { AlbumService } from '../services/album.service';
import { photoFeature } from '../store/photo-state';
import { PhotoActions } from '../store/photo.actions';
import {
  albumForm,
  albumOver,
  descriptionLengthLimit,
  fillAlbumForm,
  selectedIds,
  storedAlbum,
  writtenAlbum,
} from './album-form';
import { PhotoCardsComponent } from './photo-cards.component';
import { PhotoDrafts } from './photo-drafts';
import { UploadProgressComponent } from './upload-progress.component';

/** Creates an album with the photos that were chosen on the board, or changes one. */
@Component({
  selector: 'album-create',
  imports: [
    AutocompleteChipsExtendedComponent,
    AwaitedComponent,
    FieldErrorPipe,
    FORM_FIELD,
    LoadFailureComponent,
    LocationComponent,
    MatIcon,
    MatInput,
    PageHeadComponent,
    PhotoCardsComponent,
    ReactiveFormsModule,
    RouterLink,
    SaveBarComponent,
    ScrollTriggerComponent,
    SelectFilterComponent,
    SendingDirective,
    SwitchComponent,
    TranslatePipe,
    UploadProgressComponent,
  ],
  templateUrl: './album-create.component.html',
  host: { class: 'stack' },
})
export class AlbumCreateComponent {
  private readonly albumService = inject(AlbumService);
  private readonly eventLogService = inject(EventLogService);
  private readonly languageService = inject(LanguageService);
  private readonly store = inject(Store);
  private readonly dialog = inject(MatDialog);
  private readonly hasGoneOn = injectHasGoneOn();
  private readonly leadOn = injectLeadOn();
  private readonly group = injectGroupOfPage();

  protected readonly library = injectLibraryAddress();
  protected readonly searchableUsersService = inject(SearchableUsersService);
  protected readonly descriptionLengthLimit = descriptionLengthLimit;
  /** 0 for a new one. */
  protected readonly albumId = Number(inject(ActivatedRoute).snapshot.paramMap.get('albumId'));
  protected readonly groupId = computed(() => this.group()?.groupId);
  protected readonly isVolunteer = computed(() => this.group()?.isVolunteer ?? false);
  protected readonly userFilters = computed<AutoCompleteUserFilters>(() => ({
    autocompleteActionType: AutocompleteActionType.Album,
    groupTaggableUsersType: GroupTaggableUsersType.UsersForAlbum,
    groupId: this.groupId() ?? null,
  }));

  protected readonly photos = new PhotoDrafts();
  protected readonly form = albumForm(this.photos);
  private readonly readBeforeSaving = injectReadBeforeSaving();
  /** The album that is changed, as it was opened. */
  private readonly opened = signal<AlbumForEdit | null>(null);
  protected readonly isPublic = toSignal(this.form.controls.isPublic.valueChanges, { initialValue: false });
  /** In percent; null while nothing is on its way. */
  protected readonly progress = signal<number | null>(null);

  protected readonly groups = rxResource({
    stream: () =>
      (this.albumId
        ? this.albumService.getAvailableGroupList(this.albumId, this.groupId())
        : this.albumService.getAllowedGroupList()
      ).pipe(tap((groups) => this.chooseGroups(selectedIds(groups)))),
  });

  /** Of the album that is changed; its first page also brings the album. */
  protected readonly storedPhotos = new PagedList({
    query: () => (this.albumId ? { groupId: this.groupId() } : undefined),
    perPage: PHOTOS_PER_PAGE,
    idOf: ({ id }: StoredPhoto) => id,
    getPage: (page, { groupId }) =>
      this.albumService.getAlbumForEdit(this.albumId, page, groupId).pipe(
        filter((album) => album !== null),
        map((album) => {
          if (page === 1) {
            fillAlbumForm(this.form, album);
            this.opened.set(album);
          }
          return album.photos;
        }),
      ),
  });
  /** An album is stored as a whole: what had not come yet would be gone. */
  protected readonly isComplete = computed(
    () => !this.albumId || (this.groups.hasValue() && this.storedPhotos.pages().readCount > 0),
  );

  constructor() {
    namePage(() => this.opened()?.name);
    protectChanges(() => this.form.dirty);
    let shownCount = 0;
    effect(() => {
      const stored = this.storedPhotos.items();
      this.photos.addStored(stored.slice(shownCount));
      shownCount = stored.length;
    });
    const chosen = this.store.selectSignal(photoFeature.selectCreatePhotos)();
    if (!this.albumId && chosen.length) {
      this.photos.add(chosen);
      this.store.dispatch(PhotoActions.uploadPhotos({ files: [] }));
    }
  }

  protected publish(): void {
    const album = writtenAlbum(this.form, this.photos, this.albumId, this.groupId());
    const opened = this.opened();
    this.progress.set(0);
    (opened
      ? this.readBeforeSaving(this.readAgain()).pipe(
          switchMap((stored) => {
            const before = { ...opened, photos: this.storedPhotos.items() };
            return this.send(albumOver(stored, storedAlbum(before, this.groups.value()!, this.groupId()), album));
          }),
        )
      : this.send(album)
    )
      .pipe(finalize(() => this.progress.set(null)))
      .subscribe({ next: () => this.finish(), error: failureIsTold });
  }

  protected loadAgain(): void {
    if (this.groups.status() === 'error') {
      this.groups.reload();
    }
    if (this.storedPhotos.pages().hasFailed) {
      this.storedPhotos.getMore();
    }
  }

  private send(album: AlbumWrite): Observable<unknown> {
    const groupId = this.groupId();
    const files = this.photos.files();
    const showProgress = (percent: number) => this.progress.set(percent);
    this.logTags(album);
    return album.id
      ? this.albumService.updateAlbum(album, files, showProgress, groupId)
      : this.albumService.createAlbum(album, files, showProgress, groupId);
  }

  /** The album as others have left it, with as many of its photos as are on show. */
  private readAgain(): Observable<AlbumWrite | null> {
    const groupId = this.groupId();
    const pageCount = this.storedPhotos.pages().readCount / PHOTOS_PER_PAGE;
    const pages = Array.from({ length: pageCount }, (_, index) =>
      this.albumService.getAlbumForEdit(this.albumId, index + 1, groupId),
    );
    return forkJoin([this.albumService.getAvailableGroupList(this.albumId, groupId), forkJoin(pages)]).pipe(
      map(([groups, albums]) => {
        const photos = albums.flatMap((album) => album?.photos ?? []);
        return albums[0] ? storedAlbum({ ...albums[0], photos }, groups, groupId) : null;
      }),
    );
  }

  private finish(): void {
    this.form.markAsPristine();
    if (!this.hasGoneOn()) {
      this.dialog
        .open<InfoDialogComponent, InfoDialogData>(InfoDialogComponent, {
          data: {
            dialogMaterialIconName: 'photo_size_select_actual',
            dialogSubTitle: `${this.languageService.translate('success')}!`,
            dialogSubContentKey: 'yourAlbumHasBeenPublishedSuccessfully',
          },
        })
        .afterClosed()
        .subscribe(() => void this.leadOn(this.library()));
    }
  }

  /** An album made in a group is always shown there. */
  private chooseGroups(ids: readonly number[]): void {
    const own = this.groupId();
    this.form.controls.groupIds.setValue([...new Set([...(own ? [own] : []), ...ids])]);
  }

  private logTags({ id, taggedUsers, photos, newPhotos = [] }: AlbumWrite): void {
    this.eventLogService.log('userend', 'photo_album_user_tagging', { target: { albumId: id, taggedUsers } });
    for (const photo of [...photos, ...newPhotos]) {
      const target = { photoId: photo.id, taggedUsers: photo.taggedUserIds };
      this.eventLogService.log('userend', 'photo_user_tagging', { target });
    }
  }
}
