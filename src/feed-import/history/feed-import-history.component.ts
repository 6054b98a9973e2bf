/*
 * Loads the runs of one import and offers a report of each for download. The scope is fixed at
 * construction and decides which history is read, which words are shown and how a report is named.
 * The history comes through a resource, while a report is requested only when asked for.
 */
import { Component, inject } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { MatIcon } from '@angular/material/icon';
import { RouterLink } from '@angular/router';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { saveFile } from '../../core/files/file-saver';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { AwaitedComponent } from '../../shared/widgets/awaited.component';
import { FeedExecutionType, type FeedImportRun } from '../model/feed-import-run';
import { FeedImportService } from '../feed-import.service';
import { injectFeedScope } from '../feed-scope';
import { FeedTargetType } from '../model/import-feed';

/** Every run of the import, with what became of its entries. */
@Component({
  selector: 'feed-import-history',
  imports: [AwaitedComponent, MatIcon, RouterLink, TranslatePipe],
  templateUrl: './feed-import-history.component.html',
  styleUrl: './feed-import-history.component.scss',
})
export class FeedImportHistoryComponent {
  private readonly feedImportService = inject(FeedImportService);
  private readonly scope = injectFeedScope();

  /**
   * It has no parameters to react to, so it loads once by itself when the component is built.
   */
  protected readonly history = rxResource({ stream: () => this.feedImportService.getHistory(this.scope) });
  protected readonly importedKeys =
    this.scope.target === FeedTargetType.job
      ? { one: 'importedJob', many: 'ImportedJobs' }
      : { one: 'importedEvent', many: 'ImportedEvents' };
  protected readonly manual = FeedExecutionType.manual;

  protected downloadReport({ id, eExecutionType }: FeedImportRun): void {
    const { target } = this.scope;
    // Indexing a numeric enum by its value gives the member's name: run 12 of jobs, started
    // manually, becomes `job-report-12-manual.csv`.
    const name = `${FeedTargetType[target]}-report-${id}-${FeedExecutionType[eExecutionType]}.csv`;
    this.feedImportService.getExecutionReport(target, id).subscribe({
      next: (file) => saveFile(file, name),
      error: failureIsTold,
    });
  }
}
