import { Component, effect, inject, input, model } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { MatOption } from '@angular/material/core';
import { MatInput } from '@angular/material/input';
import { MatSelect } from '@angular/material/select';
import { CategoryFieldType } from '../../core/category-fields/category-field-type';
import { orElse } from '../../core/helpers/or-else';
import { FORM_FIELD } from '../../shared/form-field/form-field';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { SelectFilterComponent } from '../../shared/selects/select-filter.component';
import { ArchiveType } from '../archive-type';
import { JobLocationComponent } from '../fields/job-location.component';
import { JobsBoardService } from '../jobs-board.service';
import { type JobFilters, noFilters } from '../model/job-search';

type FormOf<T> = { [K in keyof T]: FormControl<T[K]> };

/** Everything that the board can be narrowed down by. */
@Component({
  selector: 'job-filters',
  imports: [
    FORM_FIELD,
    JobLocationComponent,
    MatInput,
    MatOption,
    MatSelect,
    ReactiveFormsModule,
    SelectFilterComponent,
    TranslatePipe,
  ],
  templateUrl: './job-filters.component.html',
  host: { class: 'stack' },
})
export class JobFiltersComponent {
  readonly filters = model.required<JobFilters>();
  /** Jobs that are over or still to come are for administrators. */
  readonly hasArchive = input(false);

  protected readonly jobArchiveTypeOptions = [
    { id: ArchiveType.Active, translationKey: 'archiveTypeActive' },
    { id: ArchiveType.Expired, translationKey: 'archiveTypeExpired' },
    { id: ArchiveType.Future, translationKey: 'future' },
  ];
  protected readonly jobTypes = toSignal(inject(JobsBoardService).getJobTypes().pipe(orElse([])));
  protected readonly jobFunctions = this.itemsOf(CategoryFieldType.JobFunctionField);
  protected readonly industries = this.itemsOf(CategoryFieldType.IndustryField);

  protected readonly form = new FormGroup(
    Object.fromEntries(
      Object.entries(noFilters).map(([name, value]) => [name, new FormControl(value, { nonNullable: true })]),
    ) as unknown as FormOf<JobFilters>,
  );
  private reported?: JobFilters;

  constructor() {
    this.form.valueChanges.pipe(takeUntilDestroyed()).subscribe(() => {
      this.reported = this.form.getRawValue();
      this.filters.set(this.reported);
    });
    // What came from here must not disturb whoever is typing.
    effect(() => {
      const filters = this.filters();
      if (filters !== this.reported) {
        this.form.setValue(filters, { emitEvent: false });
      }
    });
  }

  private itemsOf(type: CategoryFieldType) {
    return toSignal(inject(JobsBoardService).getCategoryFieldItems(type).pipe(orElse([])));
  }
}
