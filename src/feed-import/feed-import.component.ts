/*
 * Frames the pages of an import with a heading and two tabs, worded by the target that the route
 * provides.
 */
import { Component, inject } from '@angular/core';
import { LanguageService } from '../core/translations/language.service';
import { PageHeadComponent } from '../shared/page-layout/page-head.component';
import { TabsComponent } from '../shared/page-layout/tabs.component';
import { TranslatePipe } from '../shared/pipes/translate.pipe';
import { FEED_TARGET_TYPE } from './feed-scope';
import { FeedTargetType } from './model/import-feed';

/** The import of jobs or of events: its feeds, and what became of their entries. */
@Component({
  selector: 'feed-import',
  imports: [PageHeadComponent, TabsComponent, TranslatePipe],
  template: `
    <zn-page-head [heading]="(isForJobs ? 'importJobs' : 'importEvents') | translate" />
    <zn-tabs [navLinks]="tabs" />
  `,
  host: { class: 'stack' },
})
export class FeedImportComponent {
  private readonly languageService = inject(LanguageService);

  /**
   * Read once, which is enough because each import's route provides its own fixed value.
   */
  protected readonly isForJobs = inject(FEED_TARGET_TYPE) === FeedTargetType.job;
  /**
   * The paths must match the child routes of the same names. The labels are translated once, at
   * construction, while the heading goes through the pipe.
   */
  protected readonly tabs = [
    { path: 'automated', label: this.languageService.translate('automated') },
    { path: 'history', label: this.languageService.translate('history') },
  ];
}
