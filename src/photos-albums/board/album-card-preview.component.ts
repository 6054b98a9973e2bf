import { LowerCasePipe } from '@angular/common';
import { Component, computed, inject, input, output } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { RouterLink } from '@angular/router';
import { LanguageService } from '../../core/translations/language.service';
import { LogIdDirective } from '../../shared/directives/log-id.directive';
import { ItemMenuComponent } from '../../shared/menus/item-menu.component';
import { FormattedDatePipe } from '../../shared/pipes/formatted-date.pipe';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { albumMenu } from '../album/album-menu';
import type { AlbumCard } from '../model/album';

/** An album on the board: its cover, where it is shown, and what the member may do with it. */
@Component({
  selector: 'album-card-preview',
  imports: [FormattedDatePipe, ItemMenuComponent, LogIdDirective, LowerCasePipe, MatIcon, RouterLink, TranslatePipe],
  templateUrl: './album-card-preview.component.html',
  styleUrl: './album-card-preview.component.scss',
})
export class AlbumCardPreviewComponent {
  private readonly languageService = inject(LanguageService);

  readonly album = input.required<AlbumCard>();
  /** Where its page is. */
  readonly address = input.required<string>();
  /** The group whose board it is on. */
  readonly groupId = input<number>();
  readonly menuItemClick = output<string>();

  protected readonly groupsNames = computed(() =>
    this.album()
      .baseGroups.map(({ name }) => name)
      .join(', '),
  );
  protected readonly menu = computed(() =>
    albumMenu(this.album(), this.groupId(), (key) => this.languageService.translate(key)),
  );
}
