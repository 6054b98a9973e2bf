/*
 * Shows mailing lists page by page and lets people create, edit and delete them. The paged list
 * asks the service for each page with the current group id. Creating and editing go through one
 * dialog and deleting goes straight to the service; each success is then applied to the loaded
 * items, so this component does not fetch the lists again.
 */
import { Component, computed, inject } from '@angular/core';
import { MatDialog } from '@angular/material/dialog';
import { MatIcon } from '@angular/material/icon';
import { finalize } from 'rxjs';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { NoticesService } from '../../core/feedback/notices.service';
import { ZnLoadingService } from '../../core/feedback/zn-loading.service';
import { injectGroupOfPage } from '../../core/groups/group-data';
import { LanguageService } from '../../core/translations/language.service';
import { PagedList } from '../../shared/lists/paged-list';
import { PageHeadComponent } from '../../shared/page-layout/page-head.component';
import { SafeHtmlPipe } from '../../shared/pipes/safe-html.pipe';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { ScrollTriggerComponent } from '../../shared/lists/scroll-trigger.component';
import { type DistributionList, DistributionListDialogSource } from '../model/distribution-list';
import { DistributionListDialogComponent } from './distribution-list-dialog.component';
import { DistributionListItemComponent } from './distribution-list-item.component';
import { DistributionListsService } from './distribution-lists.service';

/**
 * Goes both to the request and to the paged list, which have to agree on the size of a page.
 */
const PER_PAGE = 10;

/** The mailing lists of the platform, or of the group whose page this is. */
@Component({
  selector: 'mailing-lists',
  imports: [
    DistributionListItemComponent,
    MatIcon,
    PageHeadComponent,
    SafeHtmlPipe,
    ScrollTriggerComponent,
    TranslatePipe,
  ],
  template: `
    <zn-page-head [heading]="'mailingLists' | translate">
      <button class="btn primary" id="createMailingList" type="button" (click)="open()">
        <mat-icon class="i">add</mat-icon>{{ 'createList' | translate }}
      </button>
    </zn-page-head>
    @if (lists.isEmpty()) {
      <div class="card empty">
        <mat-icon class="i">mail</mat-icon>
        <p [innerHTML]="'createFirstList' | translate | safeHtml"></p>
      </div>
    } @else {
      <zn-scroll-trigger [pages]="lists.pages()" (scrolled)="lists.getMore()">
        @if (lists.items().length) {
          <div class="card flush">
            @for (list of lists.items(); track list.id) {
              <distribution-list-item
                [distributionList]="list"
                [groupId]="groupId()"
                (delete)="delete(list)"
                (edit)="open(list)"
              />
            }
          </div>
        }
      </zn-scroll-trigger>
    }
  `,
  host: { class: 'stack' },
})
export class MailingListsComponent {
  private readonly distributionListsService = inject(DistributionListsService);
  private readonly loadingService = inject(ZnLoadingService);
  private readonly notices = inject(NoticesService);
  private readonly languageService = inject(LanguageService);
  private readonly dialog = inject(MatDialog);
  /**
   * Stays a field initializer because inject functions work only in an injection context.
   */
  private readonly group = injectGroupOfPage();

  /**
   * 0 stands for the platform, when the page belongs to no group.
   */
  protected readonly groupId = computed(() => this.group()?.groupId ?? 0);
  protected readonly lists = new PagedList<DistributionList, number>({
    query: this.groupId,
    // Takes the group id from the paged list, which got it through query, instead of reading the
    // signal again.
    getPage: (page, groupId) => this.distributionListsService.getDistributionLists(page, PER_PAGE, groupId),
    perPage: PER_PAGE,
    // delete() removes an item by this same id.
    idOf: ({ id }) => id,
  });

  /**
   * Without a list the dialog creates one, with a list it edits that one. The group id is read
   * once, when the dialog opens.
   */
  protected open(list?: DistributionList): void {
    const data = { groupId: this.groupId(), source: DistributionListDialogSource.MailingLists, list };
    DistributionListDialogComponent.open(this.dialog, data).subscribe((saved) => {
      // Nothing saved means that the items stay as they are. An edited list takes the place of the
      // old one; a new one is added at the end.
      if (saved && list) {
        this.lists.replace(saved);
      } else if (saved) {
        this.lists.add(saved, 'last');
      }
    });
  }

  /**
   * The id and name are taken out first, so the notice can still name the list after it has left
   * the items. finalize() stops the loading sign after success and after failure alike.
   */
  protected delete({ id, name }: DistributionList): void {
    this.loadingService.start();
    this.distributionListsService
      .deleteDistributionList(id, this.groupId())
      .pipe(finalize(() => this.loadingService.stop()))
      .subscribe({
        // The row goes only once the back end has answered, so a failed deletion leaves it in
        // place.
        next: () => {
          this.lists.remove(id);
          this.notices.tell(this.languageService.mapTranslateParameter('removedMessage', name));
        },
        error: failureIsTold,
      });
  }
}
