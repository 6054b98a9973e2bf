import { Component, inject, signal } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { MatDialog } from '@angular/material/dialog';
import { MatIcon } from '@angular/material/icon';
import { ActivatedRoute, RouterLink } from '@angular/router';
import { forkJoin, map, switchMap } from 'rxjs';
import { ZnDateTimeService } from '../../../core/dates/zn-date-time.service';
import { saveFile } from '../../../core/files/file-saver';
import { namePage } from '../../../core/navigation/page-name';
import { BadgeComponent } from '../../../shared/badges/badge.component';
import { PageHeadComponent } from '../../../shared/page-layout/page-head.component';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { AwaitedComponent } from '../../../shared/widgets/awaited.component';
import type { Badge } from '../badge';
import { BadgeTextsService } from '../badge-texts.service';
import { BadgesService } from '../badges.service';
import { GiveBadgeDialogComponent } from './give-badge-dialog.component';
import { readTable } from './read-table';

const ROWS_AT_ONCE = 100;

/** A badge and the members who have it. The back end tells them as a file only, so the page shows what that holds. */
@Component({
  selector: 'badge-holders',
  imports: [AwaitedComponent, BadgeComponent, MatIcon, PageHeadComponent, RouterLink, TranslatePipe],
  templateUrl: './badge-holders.component.html',
  host: { class: 'stack' },
})
export class BadgeHoldersComponent {
  private readonly badgesService = inject(BadgesService);
  private readonly dialog = inject(MatDialog);
  private readonly dateTimeService = inject(ZnDateTimeService);
  private readonly id = inject(ActivatedRoute).snapshot.paramMap.get('id')!;

  protected readonly texts = inject(BadgeTextsService);
  protected readonly page = rxResource({
    stream: () =>
      forkJoin({ badge: this.badgesService.get(this.id), file: this.badgesService.getHolders(this.id) }).pipe(
        switchMap(async ({ badge, file }) => ({ badge, file, table: readTable(await file.text()) })),
        map(({ table: [heading = [], ...rows], ...page }) => ({ ...page, heading, rows })),
      ),
  });
  protected readonly shownRows = signal(ROWS_AT_ONCE);

  constructor() {
    namePage(() => (this.page.hasValue() ? this.texts.titleOf(this.page.value().badge) : undefined));
  }

  protected shown(value: string): string {
    return this.dateTimeService.getFormattedDay(value);
  }

  protected showMore(): void {
    this.shownRows.update((count) => count + ROWS_AT_ONCE);
  }

  protected download(file: Blob): void {
    saveFile(file, 'badge.csv');
  }

  protected give(badge: Badge, isTaking: boolean): void {
    GiveBadgeDialogComponent.open(this.dialog, { badge, isTaking }).subscribe(() => this.page.reload());
  }
}
