/*
 * Manages the job types and the switch for the feed's job widget, beside the form for the banner.
 * The list on show is derived from jobTypes, which the resource loads. Naming reads the stored
 * list first, so that names given by others are kept; naming and removing then both end in
 * follow(), which logs the change, waits for its outcome and has the list read again. Arranging
 * saves the whole list through jobTypes instead.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { MatIcon } from '@angular/material/icon';
import { firstValueFrom, map, type Observable } from 'rxjs';
import { NoticesService } from '../../core/feedback/notices.service';
import { ArrayHelper } from '../../core/helpers/array-helper';
import { orElse } from '../../core/helpers/or-else';
import { HorizontalSettingsService } from '../../core/settings/horizontal-settings.service';
import { injectReadBeforeSaving } from '../../core/saving/read-before-saving';
import { SavedWhole } from '../../core/saving/saved-whole';
import { LanguageService } from '../../core/translations/language.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { type FieldTranslationSubmit, namesOver } from '../../shared/dialogs/field-translation';
import { FieldTranslationDialogComponent } from '../../shared/dialogs/field-translation-dialog.component';
import { injectAsk } from '../../shared/dialogs/ready-made/ask';
import { PageHeadComponent } from '../../shared/page-layout/page-head.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { DndEditableListComponent } from '../../shared/small-controls/dnd-editable-list.component';
import { SwitchComponent } from '../../shared/small-controls/switch.component';
import { AwaitedComponent } from '../../shared/widgets/awaited.component';
import { ExternalJobService } from '../settings/external-job.service';
import type { JobType } from '../settings/job-type';
import { ExternalJobComponent } from './external-job.component';

const MAX_JOB_TYPES = 10;

/** What administrators decide about jobs: their kinds, and what the feed and the board show of them. */
@Component({
  selector: 'jobs-rss',
  imports: [
    AwaitedComponent,
    DndEditableListComponent,
    ExternalJobComponent,
    FieldTranslationDialogComponent,
    MatIcon,
    PageHeadComponent,
    SwitchComponent,
    TranslatePipe,
  ],
  templateUrl: './jobs-rss.component.html',
  host: { class: 'stack narrow' },
})
export class JobsRssComponent {
  private readonly externalJobService = inject(ExternalJobService);
  private readonly horizontalSettingsService = inject(HorizontalSettingsService);
  private readonly eventLogService = inject(EventLogService);
  private readonly notices = inject(NoticesService);
  private readonly languageId = inject(LanguageService).currentLanguage;
  private readonly ask = injectAsk();
  private readonly readBeforeSaving = injectReadBeforeSaving();

  private readonly jobTypes = new SavedWhole<readonly JobType[]>(
    () => this.externalJobService.getJobTypes(),
    (jobTypes) => this.externalJobService.updateJobTypes(jobTypes),
  );
  protected readonly stored = rxResource({ stream: () => this.jobTypes.load() });
  /**
   * A copy, so that reordering the items on the page does not touch the stored list; it is empty
   * until something has been loaded.
   */
  protected readonly shown = computed(() => [...(this.jobTypes.value() ?? [])]);
  /**
   * A list that is already longer counts as full too.
   */
  protected readonly isFull = computed(() => this.shown().length >= MAX_JOB_TYPES);

  /** Nothing while a new one is named. */
  protected readonly edited = signal<JobType | null>(null);
  protected readonly isNaming = signal(false);

  /**
   * False as long as there are no chosen settings.
   */
  protected readonly hasFeedWidget = computed(() =>
    Boolean(this.horizontalSettingsService.chosenSettings()?.isJobsWidget),
  );

  /** In the administrator's language, or in another one that it has. */
  protected nameOf({ jobTypeTranslations: names }: JobType): string {
    // With names in languages 2 and 3 and an administrator reading in 1, the one in 2 is shown if
    // it comes first in the list. A type without names gives an empty string.
    return (names.find(({ sharedLanguageId }) => sharedLanguageId === this.languageId()) ?? names[0])?.value ?? '';
  }

  /**
   * Null starts a new type. saveNames() reads edited again when the names are submitted, so it has
   * to keep its value until then.
   */
  protected name(jobType: JobType | null): void {
    this.edited.set(jobType);
    this.isNaming.set(true);
  }

  /** Others name the same kinds: only the names that were changed here are put into what is stored by now. */
  protected readonly saveNames = async ({ translations }: FieldTranslationSubmit): Promise<boolean> => {
    // The id 0 stands for a type that does not exist yet, and decides below between inserting and
    // updating.
    const { id: jobTypeId, jobTypeTranslations: known } = this.edited() ?? { id: 0, jobTypeTranslations: [] };
    // Without the current list there is nothing to lay the new names over, so the save ends here
    // when none comes back.
    const stored = await this.jobTypes.refresh(this.readBeforeSaving(this.jobTypes.load()));
    if (!stored) {
      return false;
    }
    // The names stored now go before those seen when the naming began; known steps in for a new
    // type, or for one that is no longer in the list.
    const names = stored.find(({ id }) => id === jobTypeId)?.jobTypeTranslations ?? known;
    const jobTypeTranslations = namesOver(names, known, translations).map((name) => ({ ...name, jobTypeId }));
    // A new type goes to the end: with 3 stored it gets the order 4.
    const order = stored.length + 1;
    return jobTypeId
      ? this.follow(this.externalJobService.updateJobTypeTranslations(jobTypeTranslations), 'job_type_edit')
      : this.follow(this.externalJobService.insertJobType({ id: 0, jobTypeTranslations, order }), 'job_type_create');
  };

  protected async remove(jobType: JobType): Promise<void> {
    const isSure = await this.ask({
      dialogTitleKey: 'deleteConfirmation',
      dialogContent: this.nameOf(jobType),
      approveButtonTextKey: 'delete',
      isWarning: true,
    });
    if (isSure) {
      void this.follow(this.externalJobService.deleteJobType(jobType.id), 'job_type_delete', 'jobTypeDeleted');
    }
  }

  protected async arrange(arranged: readonly JobType[]): Promise<void> {
    const ids = arranged.map(({ id }) => id);
    // Only the ids of the arranged list are used, so the names in that copy are not written back.
    // Ids 7, 3 and 5 give those types the orders 1, 2 and 3.
    const isSaved = await this.jobTypes.change((jobTypes) =>
      ArrayHelper.inOrder(jobTypes, ids, ({ id }) => id).map((jobType, index) => ({ ...jobType, order: index + 1 })),
    );
    if (isSaved) {
      this.notices.tell('jobTypesOrderChanged');
    }
  }

  protected showFeedWidget(isJobsWidget: boolean): void {
    this.eventLogService.log('adminend', 'job_widget_toggle');
    void this.horizontalSettingsService.updateHorizontalSettings({ isJobsWidget });
  }

  /** Whatever became of the change, the list then shows what is stored. */
  private async follow(request$: Observable<unknown>, event: string, doneKey?: string): Promise<boolean> {
    // Logged as the change is sent, whether or not it succeeds.
    this.eventLogService.log('adminend', event);
    // A failed request becomes false instead of a rejection, so remove(), which does not wait for
    // the outcome, needs no handler of its own.
    const isDone = await firstValueFrom(
      request$.pipe(
        map(() => true),
        orElse(false),
      ),
    );
    if (isDone && doneKey) {
      this.notices.tell(doneKey);
    }
    // Runs after a failure as well and is not waited for, so the caller may have its result before
    // the list is fresh.
    void this.jobTypes.refresh();
    return isDone;
  }
}
