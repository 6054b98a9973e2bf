/*
 * Lays out a folder with its cover, a title that links to it, its author, a shortened description
 * and its labels. The parent passes the folder and says whether it is a search hit; the rest is
 * derived from these two and from the mobile mode. The title's link is relative, so the folder's
 * id is added to the route the card stands in. A total of 1 takes the text 'oneResource', while 0
 * or 5 take 'resourcesCount' with the number in place of `#count#`.
 */
import { Component, computed, inject, input } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { RouterLink } from '@angular/router';
import { MobileService } from '../../core/device/mobile.service';
import { LabelsListComponent } from '../../shared/labels/labels-list.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { ReadMoreComponent } from '../../shared/widgets/read-more.component';
import { CoverImageComponent } from '../cover/cover-image.component';
import { coverOf } from '../model/cover-image';
import type { Folder } from '../model/resource';
import { injectLibrary } from '../services/library';
import { FolderAuthorComponent } from './folder-author.component';
import { FolderMenuComponent } from './folder-menu.component';

/** A folder as a row of the board. Among the hits of a search it says that it is one. */
@Component({
  selector: 'folder-board-card',
  imports: [
    CoverImageComponent,
    FolderAuthorComponent,
    FolderMenuComponent,
    LabelsListComponent,
    MatIcon,
    ReadMoreComponent,
    RouterLink,
    TranslatePipe,
  ],
  template: `
    @let one = folder();
    @let count = one.totalCountOfResources.toString();
    <cover-image [coverImage]="cover()" [openOnClick]="!isMobileModeOn()" [useThumb]="true">
      <span class="tag desk">{{
        (count === '1' ? 'oneResource' : 'resourcesCount') | translate: '' : [{ replace: '#count#', with: count }]
      }}</span>
    </cover-image>
    <div class="about">
      <div class="card-head">
        <h3>
          <a class="whole" dir="auto" [id]="'folder-title_' + one.id" [routerLink]="[one.id]" (click)="logView()">{{
            one.name
          }}</a>
        </h3>
        @if (one.canEdit && !isSearchResult()) {
          <folder-menu [folder]="one" />
        }
      </div>
      <folder-author class="small" [folder]="one" />
      @if (one.description) {
        <zn-read-more class="soft" [isPlain]="true" [maxLength]="60" [text]="one.description" />
      }
      @if (isSearchResult()) {
        <p class="line small soft"><mat-icon class="i small">folder_open</mat-icon>{{ 'folder' | translate }}</p>
      } @else if (one.labels.length) {
        <labels-list [labels]="one.labels" [maxVisible]="isMobileModeOn() ? 2 : 4" />
      }
    </div>
  `,
  styleUrl: './tall-row.scss',
  host: { class: 'row tall' },
})
export class FolderBoardCardComponent {
  private readonly library = injectLibrary();

  readonly folder = input.required<Folder>();
  /**
   * A hit loses its menu, even for those who may edit, and shows the word for a folder where the
   * labels would be.
   */
  readonly isSearchResult = input(false);

  /**
   * The signal itself is kept, not its value, so the template follows a change of mode. In mobile
   * mode the cover no longer opens on a click and at most 2 labels show instead of 4.
   */
  protected readonly isMobileModeOn = inject(MobileService).isMobileModeOn;
  protected readonly cover = computed(() => coverOf(this.folder()));

  /**
   * Runs on the click of the title's link, beside the navigation and without holding it up.
   */
  protected logView(): void {
    this.library.log('resources_folder_view', { target: String(this.folder().id) });
  }
}
