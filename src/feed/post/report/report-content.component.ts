/*
 * Offers a one-entry menu on a post or comment and opens the report dialog when the entry is
 * clicked. The dialog gets the inputs as they are at that moment, and its code is fetched only
 * then.
 */
import { Component, computed, inject, input } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { LanguageService } from '../../../core/translations/language.service';
import { DialogLoader } from '../../../shared/dialogs/dialog-loader.service';
import { MenuComponent } from '../../../shared/menus/menu.component';
import { FeedEntityType, FeedOrigin } from '../../model/feed-enums';
import type { FeedComment, FeedItem } from '../../model/feed-item';
import type { ReportContentData } from './report-content-dialog.component';

/** Lets a member tell the administrators about a post or comment that does not belong here. */
@Component({
  selector: 'report-content',
  imports: [MenuComponent],
  template: `<zn-menu [menuGroups]="menu()" [menuMaterialIconName]="icon()" (menuItemClick)="reportContent()" />`,
})
export class ReportContentComponent {
  private readonly dialogLoader = inject(DialogLoader);
  private readonly route = inject(ActivatedRoute);
  private readonly languageService = inject(LanguageService);

  readonly feed = input.required<FeedItem | FeedComment>();
  readonly inappropriateOriginType = input(FeedOrigin.Feeds);

  protected readonly icon = computed(() => (this.feed().type === FeedEntityType.Comment ? 'more_horiz' : 'flag'));
  /**
   * One group with one entry. The click handler does not look at which entry was chosen, so a
   * second entry would need a check in `reportContent`.
   */
  protected readonly menu = computed(() => [
    [{ key: 'report', title: this.languageService.translate('reportConentAsInappropriate') }],
  ]);

  protected reportContent(): void {
    // The group id is the `id` parameter of the current route, and null where the route has none.
    const data: ReportContentData = {
      feed: this.feed(),
      inappropriateOriginType: this.inappropriateOriginType(),
      groupId: this.route.snapshot.paramMap.get('id'),
    };
    // The dynamic import keeps the dialog out of the code loaded with the feed. For that reason
    // the import at the top takes a type only; importing a value from there would load the dialog
    // early.
    void this.dialogLoader.open(
      async () => (await import('./report-content-dialog.component')).ReportContentDialogComponent,
      { width: '700px', data },
    );
  }
}
