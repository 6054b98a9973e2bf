/*
 * Prepares a folder for its tile: the cover, the date of making and the length of the
 * description's preview. Cover and date are computed from the `folder` input and follow it when
 * the parent passes another one. The date puts no-break spaces between day, month and year.
 */
import { Component, computed, inject, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { ZnDateTimeService } from '../../core/dates/zn-date-time.service';
import { UserAvatarComponent } from '../../shared/people/user-avatar.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { ReadMoreComponent } from '../../shared/widgets/read-more.component';
import { CoverImageComponent } from '../cover/cover-image.component';
import { coverOf } from '../model/cover-image';
import type { Folder } from '../model/resource';
import { injectLibrary } from '../services/library';
import { FolderMenuComponent } from './folder-menu.component';

/** A folder as a picture, with all there is to know written on it. */
@Component({
  selector: 'grid-view-card',
  imports: [
    CoverImageComponent,
    FolderMenuComponent,
    ReadMoreComponent,
    RouterLink,
    TranslatePipe,
    UserAvatarComponent,
  ],
  templateUrl: './grid-view-card.component.html',
  styleUrl: './grid-view-card.component.scss',
})
export class GridViewCardComponent {
  private readonly dateTimeService = inject(ZnDateTimeService);
  private readonly library = injectLibrary();

  readonly folder = input.required<Folder>();

  /** Of the description, in letters. */
  protected readonly previewLength = 60;
  /**
   * `coverOf` turns the folder's stored image into the cover model, the same way as in the board's
   * rows.
   */
  protected readonly cover = computed(() => coverOf(this.folder()));
  /** Stays on one line. */
  protected readonly date = computed(() =>
    this.dateTimeService.getFormattedDateCustom(this.folder().createDate, 'D\u00a0MMM\u00a0YYYY'),
  );

  /**
   * Logs the same event with the same target as FolderBoardCardComponent, so a folder opened from
   * either layout counts alike.
   */
  protected logView(): void {
    this.library.log('resources_folder_view', { target: String(this.folder().id) });
  }
}
