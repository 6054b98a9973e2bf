import { Component, computed, inject, input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { GroupPrivacyInviteType, GroupPrivacyType, GroupType } from '../../core/groups/group';
import { injectGroupOfPage } from '../../core/groups/group-data';
import { LabelRelatedEntityType } from '../../core/labels/label';
import { UsersService } from '../../core/member/users.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { LabelsControlComponent } from '../../shared/labels/labels-control.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import type { EditSettingsForm } from './group-form';

/** The fields that say how a group works: who may join, whether it is premium, and its labels. */
@Component({
  selector: 'edit-settings',
  imports: [LabelsControlComponent, ReactiveFormsModule, TranslatePipe],
  templateUrl: './edit-settings.component.html',
  host: { class: 'stack' },
})
export class EditSettingsComponent {
  private readonly eventLogService = inject(EventLogService);
  private readonly currentUser = inject(UsersService).currentUser;
  private readonly groupOfPage = injectGroupOfPage();

  readonly group = input.required<EditSettingsForm>();
  /** Starts the ids of the fields. */
  readonly testIdValue = input('');

  protected readonly entityTypes = [LabelRelatedEntityType.Groups];
  protected readonly privacyTypes = [
    { value: GroupPrivacyType.Open, name: 'open', key: 'OpenGroupOption' },
    { value: GroupPrivacyType.Closed, name: 'closed', key: 'ClosedGroupOption' },
  ];
  protected readonly groupTypes = [
    { value: GroupType.Regular, name: 'regular', key: 'SetRegularGroupOption' },
    { value: GroupType.Premium, name: 'premium', key: 'SetPremiumGroupOption' },
  ];
  /** The volunteer portal and its initiatives are never premium. */
  protected readonly mayChoosePremium = computed(
    () => Boolean(this.currentUser()?.isSchoolAdmin) && !this.groupOfPage()?.isVolunteer,
  );

  protected choosePrivacy(type: GroupPrivacyType, name: string): void {
    this.group().controls.group_privacy_invite_type.setValue(
      type === GroupPrivacyType.Closed ? GroupPrivacyInviteType.Automatically : null,
    );
    this.log('group_privacy_settings_edit', name);
  }

  protected log(eventName: string, target: string): void {
    const group = this.groupOfPage();
    // The volunteer portal itself counts as no group here.
    const groupId = group?.isVolunteer && !group.isInitiative ? undefined : group?.groupId;
    this.eventLogService.log('userend', eventName, { ...(groupId && { group_id: String(groupId) }), target });
  }
}
