import { Component, inject, signal } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { ReactiveFormsModule } from '@angular/forms';
import { finalize, tap } from 'rxjs';
import { failureIsTold } from '../../../core/feedback/failure-is-told';
import { ZnLoadingService } from '../../../core/feedback/zn-loading.service';
import { injectGroupOfPage } from '../../../core/groups/group-data';
import { EventLogService } from '../../../core/usage-events/event-log.service';
import { ZnValidators } from '../../../core/validators/zn-validators';
import { SaveBarComponent } from '../../../shared/form-field/save-bar.component';
import { protectChanges } from '../../../shared/unsaved-changes/protect-changes';
import { AwaitedComponent } from '../../../shared/widgets/awaited.component';
import { GeneralDetailsComponent } from '../../form/general-details.component';
import type { GroupDetails } from '../../form/group-details';
import { generalDetailsForm, LONGEST_DESCRIPTION } from '../../form/group-form';
import { GroupAdminService, type GroupDetailsUpdate } from '../group-admin.service';

/** Changes who a group is: its name, website, description and pictures. */
@Component({
  selector: 'group-admin-details',
  imports: [AwaitedComponent, GeneralDetailsComponent, ReactiveFormsModule, SaveBarComponent],
  template: `
    @if (details.hasValue()) {
      <form class="stack" novalidate [formGroup]="form">
        <general-details testIdValue="group-admin" [details]="details.value()" [group]="form" />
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
  private readonly loadingService = inject(ZnLoadingService);
  private readonly group = injectGroupOfPage();

  protected readonly form = generalDetailsForm();
  protected readonly details = rxResource({
    params: () => this.group()?.groupId,
    stream: ({ params: groupId }) =>
      this.groupAdminService
        .getGroupDetails(groupId)
        .pipe(tap(({ name, website, description }) => this.form.reset({ name, website: website ?? '', description }))),
  });
  protected readonly isSaving = signal(false);

  constructor() {
    protectChanges(() => this.form.dirty);
    this.form.controls.description.addValidators(ZnValidators.isActualLengthValid(LONGEST_DESCRIPTION));
  }

  protected save(): void {
    const { logoImage, bannerImage } = this.form.controls;
    const { name, website, description } = this.form.getRawValue();
    const update: GroupDetailsUpdate = {
      id: this.details.value()!.id,
      name: name.trim(),
      website: website || null,
      description,
      isLogoModified: logoImage.dirty,
      isBannerModified: bannerImage.dirty,
    };
    this.isSaving.set(true);
    this.groupAdminService
      .updateGroupDetails(update, logoImage.value, bannerImage.value)
      .pipe(finalize(() => this.isSaving.set(false)))
      .subscribe({ next: (details) => details && this.takeOver(details, update), error: failureIsTold });
  }

  private takeOver(details: GroupDetails, update: GroupDetailsUpdate): void {
    this.logChanges(this.details.value()!, update);
    this.form.controls.logoImage.reset();
    this.form.controls.bannerImage.reset();
    this.form.markAsPristine();
    this.details.set(details);
    this.loadingService.stop('SettingsHaveBeenSaved');
  }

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
