/*
 * Loads a group's details into a form and saves what was changed there. Each load resets the form,
 * so dirty means changed since the last load. A save goes through SharedForm, which is given a way
 * to fetch the details again and passes the stored ones to the callback along with the values to
 * send. Those stored details also decide which changes are logged.
 */
import { Component, inject, signal } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { ReactiveFormsModule } from '@angular/forms';
import { finalize, tap } from 'rxjs';
import { failureIsTold } from '../../../core/feedback/failure-is-told';
import { NoticesService } from '../../../core/feedback/notices.service';
import { injectGroupOfPage } from '../../../core/groups/group-data';
import { SharedForm } from '../../../core/saving/shared-form';
import { EventLogService } from '../../../core/usage-events/event-log.service';
import { ZnValidators } from '../../../core/validators/zn-validators';
import { SaveBarComponent } from '../../../shared/form-field/save-bar.component';
import { protectChanges } from '../../../shared/unsaved-changes/protect-changes';
import { AwaitedComponent } from '../../../shared/widgets/awaited.component';
import { GeneralDetailsComponent } from '../../form/general-details.component';
import type { GroupDetails } from '../../form/group-details';
import { generalDetailsForm, LONGEST_DESCRIPTION } from '../../form/group-form';
import { GroupAdminService, type GroupDetailsUpdate } from '../group-admin.service';

/** What the form says of a group. Pictures in it are chosen anew. */
const valuesOf = ({ name, website, description }: GroupDetails) => ({
  name,
  website: website ?? '',
  description,
  logoImage: null,
  bannerImage: null,
});

/** Changes who a group is: its name, website, description and pictures. */
@Component({
  selector: 'group-admin-details',
  imports: [AwaitedComponent, GeneralDetailsComponent, ReactiveFormsModule, SaveBarComponent],
  template: `
    @if (details.hasValue()) {
      <form class="stack" novalidate [formGroup]="form">
        <general-details [details]="details.value()" [group]="form" />
        <zn-save-bar [form]="form" [isSaving]="isSaving()" (save)="save()" />
      </form>
    } @else {
      <zn-awaited class="card" [of]="details" />
    }
  `,
  host: { class: 'stack narrow' },
})
export class GroupAdminDetailsComponent {
  private readonly groupAdminService = inject(GroupAdminService);
  private readonly eventLogService = inject(EventLogService);
  private readonly notices = inject(NoticesService);
  private readonly group = injectGroupOfPage();

  protected readonly form = generalDetailsForm();
  protected readonly details = rxResource({
    params: () => this.group()?.groupId,
    // The form is filled before the resource has its value, so the template never shows the form
    // with the values of an earlier load.
    stream: ({ params: groupId }) =>
      this.groupAdminService.getGroupDetails(groupId).pipe(tap((details) => this.form.reset(valuesOf(details)))),
  });
  /**
   * The group can be asserted because the save bar appears only after its details have been
   * loaded.
   */
  private readonly shared = new SharedForm(
    () => this.form,
    () => this.groupAdminService.getGroupDetails(this.group()!.groupId),
    valuesOf,
  );
  protected readonly isSaving = signal(false);

  constructor() {
    // Passed as a function, so the state is read when somebody asks and not once at the start.
    protectChanges(() => this.form.dirty);
    this.form.controls.description.addValidators(ZnValidators.isActualLengthValid(LONGEST_DESCRIPTION));
  }

  protected save(): void {
    const { logoImage, bannerImage } = this.form.controls;
    // Null is also the value of an untouched picture, so only the dirty state tells a change. It
    // is read at the click; a picture chosen during the request does not alter this update.
    const pictures = { isLogoModified: logoImage.dirty, isBannerModified: bannerImage.dirty };
    this.isSaving.set(true);
    this.shared
      .save(({ name, website, description, ...files }, stored) => {
        // Turns the empty text that stands for a missing website back into null, the reverse of
        // valuesOf. The pictures are split off and travel as arguments of their own.
        const update = { id: stored.id, name: name.trim(), website: website || null, description, ...pictures };
        return this.groupAdminService
          .updateGroupDetails(update, files.logoImage, files.bannerImage)
          .pipe(tap(() => this.logChanges(stored, update)));
      })
      .pipe(finalize(() => this.isSaving.set(false)))
      .subscribe({
        next: (details) => {
          // The stored pictures would take the place of one that was chosen since.
          if (logoImage.pristine && bannerImage.pristine) {
            // Sets the value without running the stream, so the reset there does not wipe out what
            // was typed during the save.
            this.details.set(details);
          }
          this.notices.tell('SettingsHaveBeenSaved');
        },
        error: failureIsTold,
      });
  }

  /**
   * The keys are the names of the events. A stored website of null or empty text counts as the
   * same, since the update carries null for both. Changing only "Rowing" to "Rowers" logs just
   * group_name_edit.
   */
  private logChanges(before: GroupDetails, after: GroupDetailsUpdate): void {
    const changes = {
      group_name_edit: after.name !== before.name,
      group_website_edit: after.website !== (before.website || null),
      group_description_edit: after.description !== before.description,
      group_logo_edit: after.isLogoModified,
      group_banner_edit: after.isBannerModified,
    };
    Object.entries(changes)
      .filter(([, isChanged]) => isChanged)
      .forEach(([event]) => this.eventLogService.log('userend', event, { group_id: String(after.id) }));
  }
}
