import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { forkJoin, map, of, switchMap } from 'rxjs';
import { CategoryFieldType } from '../../core/category-fields/category-field-type';
import { orElse } from '../../core/helpers/or-else';
import { UsersService } from '../../core/member/users.service';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { JobPeopleComponent } from '../job-people.component';
import { JobsBoardService } from '../jobs-board.service';

/** How the directory knows job functions. */
const JOB_FUNCTION_FILTER = 16;

/** Members with the same job function as the one who looks. */
@Component({
  selector: 'job-same-field',
  imports: [JobPeopleComponent, TranslatePipe],
  template: `
    @if (field(); as field) {
      <job-people
        allEventName="job_company_widget_view_all"
        [directoryQuery]="field.directoryQuery"
        [hasMore]="true"
        [people]="field.people"
        [title]="('peopleWorkSameField' | translate) + ' ' + field.name"
      />
    }
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class SameFieldComponent {
  private readonly boardService = inject(JobsBoardService);
  private readonly usersService = inject(UsersService);
  private readonly myId = this.usersService.currentUser()?.id ?? 0;

  protected readonly field = toSignal(
    this.usersService.getUserJobInfo(this.myId).pipe(
      switchMap(({ jobFunction: ids }) => (ids?.length ? this.find(ids) : of(null))),
      orElse(null),
    ),
  );

  private find(jobFunctionIds: readonly number[]) {
    const [id] = jobFunctionIds;
    return forkJoin([
      this.boardService.getCategoryFieldItems(CategoryFieldType.JobFunctionField),
      this.boardService.getRelatedUsers(id!),
    ]).pipe(
      map(([functions, users]) => {
        const people = users.filter((user) => user.id !== this.myId);
        return people.length
          ? {
              people,
              name: functions.find(({ key }) => key === id)?.value ?? '',
              directoryQuery: { filterId: JOB_FUNCTION_FILTER, filterValues: jobFunctionIds.join(',') },
            }
          : null;
      }),
    );
  }
}
