/*
 * Defines the form of the settings page and maps stored settings to the values that it takes, with
 * people reduced to an id and a full name.
 */
import { FormGroup } from '@angular/forms';
import { fullName } from '../../../core/member/full-name';
import { editSettingsForm } from '../../form/group-form';
import { type GroupAdminSettings, type GroupUser, MassMessagingPermissionType } from './group-settings';
import { massMessagingForm } from './mass-messaging.component';

/** The fields of the settings page, but for the links, which have a form of their own. */
export const settingsForm = () => new FormGroup({ settings: editSettingsForm(), messaging: massMessagingForm() });

/**
 * Derived from the form, so a control added there stops valuesOf from compiling until it is mapped
 * as well.
 */
export type SettingsValues = ReturnType<ReturnType<typeof settingsForm>['getRawValue']>;

/**
 * A group without the two messaging fields gets type None and no users, so the form is filled
 * completely either way.
 */
export const valuesOf = (settings: GroupAdminSettings<GroupUser>): SettingsValues => ({
  settings: {
    group_privacy_type: settings.groupPrivacyType,
    group_privacy_invite_type: settings.groupPrivacyInviteType,
    group_access_type: settings.groupAccessType,
    group_type: settings.groupType,
    labels: settings.groupLabels,
  },
  messaging: {
    type: settings.massMessagingPermissionType ?? MassMessagingPermissionType.None,
    users: (settings.massMessagingAllowedUsers ?? []).map((user) => ({ id: user.id, value: fullName(user) })),
  },
});
