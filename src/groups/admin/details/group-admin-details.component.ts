import { Component, inject, signal } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { ReactiveFormsModule } from '@angular/forms';
import { finalize, switchMap, tap } from 'rxjs';
import { failureIsTold } from '../../../core/feedback/failure-is-told';
import { ZnLoadingService } from '../../../core/feedback/zn-loading.service';
import { injectGroupOfPage } from '../../../core/groups/group-data';
import { changesOver } from '../../../core/saving/changes-over';
import { EventLogService } from '../../../core/usage-events/event-log.service';
import { ZnValidators } from '../../../core/validators/zn-validators';
import { SaveBarComponent } from '../../../shared/form-field/save-bar.component';
import { protectChanges } from '../../../shared/unsaved-changes/protect-changes';
import { AwaitedComponent } from '../../../shared/widgets/awaited.component';
import { GeneralDetailsComponent } from '../../form/general-details.component';
import type { GroupDetails } from '../../form/group-details';
import { type GeneralDetailsForm, generalDetailsForm, LONGEST_DESCRIPTION } from '../../form/group-form';
import { GroupAdminService, type GroupDetailsUpdate } from '../group-admin.service';

const textsOf = ({ name, website, description }: Pick<GroupDetails, 'name' | 'website' | 'description'>) => ({
  name,
  website: website ?? '',
  description,
});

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
        .pipe(tap((details) => this.form.reset((this.before = textsOf(details))))),
  });
  protected readonly isSaving = signal(false);
  /** What the fields said when they were filled or saved last. */
  private before = textsOf(this.form.getRawValue());

  constructor() {
    protectChanges(() => this.form.dirty);
    this.form.controls.description.addValidators(ZnValidators.isActualLengthValid(LONGEST_DESCRIPTION));
  }

  protected save(): void {
    const { id } = this.details.value()!;
    const { logoImage, bannerImage } = this.form.controls;
    const pictures = { isLogoModified: logoImage.dirty, isBannerModified: bannerImage.dirty };
    const sent = this.form.getRawValue();
    this.isSaving.set(true);
    this.groupAdminService
      .getGroupDetails(id)
      .pipe(
        switchMap((stored) => {
          const { name, website, description } = changesOver(textsOf(stored), this.before, textsOf(sent));
          const update = { id, name: name.trim(), website: website || null, description, ...pictures };
          return this.groupAdminService.updateGroupDetails(update, sent.logoImage, sent.bannerImage).pipe(
            tap((details) => {
              this.logChanges(stored, update);
              this.takeOver(details, update, sent);
            }),
          );
        }),
        finalize(() => this.isSaving.set(false)),
      )
      .subscribe({ error: failureIsTold });
  }

  /** What was written or chosen since it was sent stays. */
  private takeOver(
    details: GroupDetails,
    update: GroupDetailsUpdate,
    sent: ReturnType<GeneralDetailsForm['getRawValue']>,
  ): void {
    const { logoImage, bannerImage, ...texts } = this.form.controls;
    this.before = textsOf(update);
    for (const name of ['name', 'website', 'description'] as const) {
      const field = texts[name];
      if (field.value === sent[name]) {
        field.markAsPristine();
        if (field.value !== this.before[name]) {
          field.setValue(this.before[name]);
        }
      }
    }
    if (update.isLogoModified && logoImage.value === sent.logoImage) {
      logoImage.reset();
    }
    if (update.isBannerModified && bannerImage.value === sent.bannerImage) {
      bannerImage.reset();
    }
    // The stored pictures would take the place of one that was chosen since.
    if (logoImage.pristine && bannerImage.pristine) {
      this.details.set(details);
    }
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
