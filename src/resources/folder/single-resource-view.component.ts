/*
 * Shows one resource as a row and carries out what can be done with it. Cover, kind, address and
 * rights are derived from the resource input, so they follow when the row is given another one.
 * Opening leads to the large picture or to a download. The menu's keys go through choose to edit,
 * which loads the edit dialog on demand, or to delete, which asks first and changes the store
 * after the request has worked.
 */
import { Component, computed, inject, input } from '@angular/core';
import { MatDialog } from '@angular/material/dialog';
import { MatIcon } from '@angular/material/icon';
import { RouterLink } from '@angular/router';
import { Store } from '@ngrx/store';
import { MobileService } from '../../core/device/mobile.service';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { NoticesService } from '../../core/feedback/notices.service';
import { UrlHelper } from '../../core/helpers/url-helper';
import { LanguageService } from '../../core/translations/language.service';
import { DialogLoader } from '../../shared/dialogs/dialog-loader.service';
import { injectAsk } from '../../shared/dialogs/ready-made/ask';
import { LabelsListComponent } from '../../shared/labels/labels-list.component';
import { EditDeleteMenuBuilder } from '../../shared/menus/edit-delete-menu-builder';
import { MenuComponent } from '../../shared/menus/menu.component';
import { FormattedDatePipe } from '../../shared/pipes/formatted-date.pipe';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { CoverImageComponent } from '../cover/cover-image.component';
import { ResourceDialogComponent } from '../cover/resource-dialog.component';
import { coverOf } from '../model/cover-image';
import { type Folder, type Resource, ResourceType } from '../model/resource';
import { injectLibrary } from '../services/library';
import { ResourcesService } from '../services/resources.service';
import { ResourcesActions } from '../store/resources.actions';

/** Covers from before this day have no small picture. */
const FIRST_DAY_OF_THUMBS = new Date(2022, 10, 16);

/**
 * Holds just the types that differ from a plain file; kind supplies the fallback for the others.
 */
const kinds: Readonly<Partial<Record<ResourceType, { key: string; icon: string }>>> = {
  [ResourceType.Link]: { key: 'link', icon: 'link' },
  [ResourceType.Image]: { key: 'picture', icon: 'image' },
};

/** A file, a picture or a link as a row. Its name opens it. */
@Component({
  selector: 'single-resource-view',
  imports: [
    CoverImageComponent,
    FormattedDatePipe,
    LabelsListComponent,
    MatIcon,
    MenuComponent,
    RouterLink,
    TranslatePipe,
  ],
  templateUrl: './single-resource-view.component.html',
  styleUrl: '../board/tall-row.scss',
  host: { class: 'row tall' },
})
export class SingleResourceViewComponent {
  private readonly dialog = inject(MatDialog);
  private readonly dialogLoader = inject(DialogLoader);
  private readonly languageService = inject(LanguageService);
  private readonly notices = inject(NoticesService);
  private readonly resourcesService = inject(ResourcesService);
  private readonly store = inject(Store);
  private readonly ask = injectAsk();
  protected readonly isMobileModeOn = inject(MobileService).isMobileModeOn;
  protected readonly library = injectLibrary();

  readonly resource = input.required<Resource>();
  /** The folder that holds it, where that is not the page. */
  readonly folder = input<Folder>();

  protected readonly cover = computed(() => coverOf(this.resource()));
  /**
   * Months count from 0 in Date, so the limit is 16 November 2022 at local midnight, and that day
   * itself is included. A date that cannot be parsed compares as false and gives no small picture.
   */
  protected readonly hasThumb = computed(() => new Date(this.resource().createDate) >= FIRST_DAY_OF_THUMBS);
  /**
   * A type without an entry in kinds is shown as a file.
   */
  protected readonly kind = computed(() => kinds[this.resource().type] ?? { key: 'file', icon: 'insert_drive_file' });
  protected readonly isLink = computed(() => this.resource().type === ResourceType.Link);
  /** Nothing for an address that would run as a script. */
  protected readonly address = computed(() => UrlHelper.getFormattedUrl(this.resource().url, true) || null);
  /**
   * All three have to hold: the right to this resource, the right to create in the library, and a
   * mode other than mobile.
   */
  protected readonly canChange = computed(
    () => this.resource().canEdit && this.library.canCreate() && !this.isMobileModeOn(),
  );
  protected readonly menuGroups = computed(() =>
    EditDeleteMenuBuilder.buildEditDeleteMenu(
      this.languageService.translate('edit'),
      this.languageService.translate('delete'),
    ),
  );

  /**
   * An image with a file opens in the dialog; anything else goes to download(). An opening that
   * ends in a download is therefore logged twice, once under each event name.
   */
  protected open(): void {
    const { type, file } = this.resource();
    this.log('resorces_link');
    if (type === ResourceType.Image && file) {
      ResourceDialogComponent.open(this.dialog, file.originalUrl);
    } else {
      this.download();
    }
  }

  protected download(): void {
    const { file } = this.resource();
    // Without a file or its address nothing is logged or fetched, so open() may call this for a
    // resource that has none.
    if (file?.originalUrl) {
      this.log('resources_download');
      this.resourcesService.downloadResource(file);
    }
  }

  protected choose(key: string): void {
    // Any key other than 'edit' deletes, so a further menu entry needs a branch of its own here.
    void (key === 'edit' ? this.edit() : this.delete());
  }

  protected log(eventName: string): void {
    const { id, folderId } = this.resource();
    // status carries the id of the resource and target that of its folder, the same pairing as in
    // the edit dialog's log.
    this.library.log(eventName, { status: String(id), target: String(folderId) });
  }

  private edit(): Promise<unknown> {
    // The import at the time of the click keeps the dialog and its form out of the code loaded
    // with the list. The resource passed as data becomes the dialog's listed one.
    return this.dialogLoader.open(
      async () => (await import('./resource-dialog-edit.component')).ResourceDialogEditComponent,
      { data: this.resource(), maxWidth: '100vw', panelClass: 'whole-screen' },
    );
  }

  private async delete(): Promise<void> {
    // Held before the question, because the input may change while the dialog is open; request and
    // store then still mean the same resource.
    const resource = this.resource();
    // The key is put together and ends in Link or File, so pictures are asked about as files. Both
    // full keys have to exist among the translations, though neither is written out here.
    const isApproved = await this.ask({
      dialogContentKey: `areYouSureYouWouldLikeToDeleteThis${this.isLink() ? 'Link' : 'File'}`,
      approveButtonTextKey: 'delete',
      isWarning: true,
    });
    if (isApproved) {
      // Logged once approved, before the answer, so a deletion that fails is counted too.
      this.log('resources_delete_resource_InFolder');
      this.resourcesService.deleteResource(resource, this.library.groupId()).subscribe({
        // The store hears of it after success, so a failed request leaves the list as it was.
        next: () => {
          this.store.dispatch(ResourcesActions.deleteResourceSuccessfully({ resourceId: resource.id }));
          this.notices.tell('resourceDeletedSuccessfully');
        },
        error: failureIsTold,
      });
    }
  }
}
