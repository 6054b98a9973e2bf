import { FormGroup } from '@angular/forms';
import type { GroupSettings } from '../../core/groups/group';
import type { Label } from '../../core/labels/label';
import { type GroupFilters, groupFiltersOf } from '../form/group-filters';
import { addMembersForm, editSettingsForm, generalDetailsForm } from '../form/group-form';

/** What the wizard asks for, step by step. */
export function newGroupForm() {
  return new FormGroup({
    general_details: generalDetailsForm(),
    edit_settings: editSettingsForm(),
    add_members: addMembersForm(),
  });
}

/** A group as the back end takes it; an initiative has no settings. */
export interface NewGroup {
  id: 0;
  name: string;
  website: string | null;
  description: string;
  groupSettings?: Omit<GroupSettings, 'groupLabels'> & { groupLabels: Label[] | null };
  groupFilters: GroupFilters | null;
}

export function newGroupOf(form: ReturnType<typeof newGroupForm>, isInitiative: boolean): NewGroup {
  const { name, website, description } = form.controls.general_details.getRawValue();
  const settings = form.controls.edit_settings.getRawValue();
  const filters = groupFiltersOf(form.controls.add_members.getRawValue());
  return {
    id: 0,
    name: name.trim(),
    website: website || null,
    description,
    ...(!isInitiative && {
      groupSettings: {
        groupAccessType: settings.group_access_type,
        groupPrivacyInviteType: settings.group_privacy_invite_type,
        groupPrivacyType: settings.group_privacy_type,
        groupType: settings.group_type,
        socialMediaLinks: [],
        groupLabels: settings.labels,
      },
    }),
    groupFilters: Object.values(filters).some((list: unknown[]) => list.length) ? filters : null,
  };
}
