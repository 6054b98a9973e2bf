import { Component, computed, inject, input } from '@angular/core';
import { rxResource, toSignal } from '@angular/core/rxjs-interop';
import { CategoryFieldType } from '../../core/category-fields/category-field-type';
import { TranslatedCategoryFieldsService } from '../../core/category-fields/translated-category-fields.service';
import { orElse } from '../../core/helpers/or-else';
import { UrlHelper } from '../../core/helpers/url-helper';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { JobsBoardService } from '../jobs-board.service';
import type { Job } from '../model/job';

/** The details of a job that fit into a word or two. */
@Component({
  selector: 'job-facts',
  imports: [TranslatePipe],
  template: `
    <dl class="facts across">
      @for (fact of facts(); track fact.translationKey) {
        <div>
          <dt>{{ fact.translationKey | translate }}</dt>
          <dd dir="auto">{{ fact.value }}</dd>
        </div>
      }
      @if (website(); as website) {
        <div class="website">
          <dt>{{ 'website' | translate }}</dt>
          <dd>
            <a dir="ltr" rel="noopener" target="_blank" [href]="website">{{ websiteText() }}</a>
          </dd>
        </div>
      }
    </dl>
  `,
  styles: `
    .website {
      grid-column: 1 / -1;
    }
  `,
})
export class JobFactsComponent {
  private readonly boardService = inject(JobsBoardService);
  private readonly fieldsService = inject(TranslatedCategoryFieldsService);

  readonly job = input.required<Job>();

  private readonly jobFunctions = this.itemsOf(CategoryFieldType.JobFunctionField);
  private readonly industries = this.itemsOf(CategoryFieldType.IndustryField);
  private readonly ownIndustry = computed(() => this.namesIn(this.industries()));
  /** A job without an industry has that of its company. */
  private readonly companyIndustry = rxResource({
    params: () =>
      (this.industries() && !this.ownIndustry() ? this.job().company.categoryFieldItemId : null) || undefined,
    stream: ({ params }) => this.fieldsService.getCategoryFieldItemTranslation(params).pipe(orElse(null)),
  });

  protected readonly website = computed(() => UrlHelper.getFormattedUrl(this.job().company.websiteUrl, true));
  protected readonly websiteText = computed(() => UrlHelper.getFormattedUrl(this.job().company.websiteUrl));
  protected readonly facts = computed(() => {
    const { company, jobTypes, recruiterJobNumber } = this.job();
    const companyIndustry = this.companyIndustry.hasValue() ? this.companyIndustry.value()?.value : null;
    return [
      { translationKey: 'organization', value: company.name },
      { translationKey: 'jobFunction', value: this.namesIn(this.jobFunctions()) },
      { translationKey: 'employmentType', value: Object.values(jobTypes).filter(Boolean).join(', ') },
      { translationKey: 'industry', value: this.ownIndustry() || companyIndustry },
      { translationKey: 'recruiterJobID', value: recruiterJobNumber },
    ].filter(({ value }) => value);
  });

  private itemsOf(type: CategoryFieldType) {
    return toSignal(this.boardService.getCategoryFieldItems(type).pipe(orElse([])));
  }

  /** The job's own names of those options that it has. */
  private namesIn(options: readonly { key: number }[] = []): string {
    const names = Object.entries(this.job().categoryFieldItems);
    return names
      .filter(([id]) => options.some(({ key }) => key === Number(id)))
      .map(([, name]) => name)
      .join(', ');
  }
}
