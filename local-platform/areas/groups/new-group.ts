import { GroupMemberStatus, GroupPrivacyType, GroupType } from '../../../src/core/groups/group.ts';
import { LabelRelatedEntityType } from '../../../src/core/labels/label.ts';
import type { MemberFilter } from '../../community/find-members.ts';
import { groupById, groups, isAdminOf, VOLUNTEERS_GROUP, type Group } from '../../community/groups.ts';
import { storeLabels } from '../../community/labels.ts';
import type { Person } from '../../community/person.ts';
import { Failure } from '../../server/answers.ts';
import type { Call, Routes } from '../../server/feature.ts';
import { nextId } from '../../server/records.ts';
import { kindOf, list, optional, record, text, whole, words } from '../../server/shape.ts';
import { storePicture, type UploadedFile } from '../../server/uploads.ts';
import { featureSettings } from '../platform-settings/platform.ts';
import { listedGroup } from './listed-group.ts';
import { chosenBy } from './rules.ts';

const groupSettings = record({
  groupPrivacyType: kindOf<GroupPrivacyType>(GroupPrivacyType),
  groupType: kindOf<GroupType>(GroupType),
  groupLabels: optional(list(record({ name: words(100) }))),
});
const newGroup = record({
  name: words(200),
  website: optional(text(500)),
  description: words(40_000),
  groupSettings: optional(groupSettings),
  groupFilters: optional(whole<MemberFilter>()),
});

type NewGroup = ReturnType<typeof newGroup>;

export function newGroupRoutes({ may, post }: Routes): void {
  may('CreateGroup').post('/groups', newGroup, (call) => {
    mayBePremium(call.me, call.body.groupSettings?.groupType);
    return create(call, null);
  });
  post('/volunteers', newGroup, (call) => {
    if (!isAdminOf(groupById(VOLUNTEERS_GROUP), call.me)) {
      throw new Failure(401, 'Initiatives are created by administrators of the volunteer portal.');
    }
    return create(call, VOLUNTEERS_GROUP);
  });
}

export function mayBePremium(me: Person, groupType?: GroupType): void {
  if (groupType !== GroupType.Premium) {
    return;
  }
  const limit = featureSettings.maxAllowedPremiumGroups;
  const count = groups.filter((group) => group.groupType === GroupType.Premium).length;
  if (!me.isSchoolAdmin || !featureSettings.isPremiumGroupsEnabled || (limit && count >= limit)) {
    throw new Failure(400, 'There cannot be another premium group.');
  }
}

/** The address of a picture that came along; empty without one. */
export function pictureIn(files: readonly UploadedFile[], field: string): string {
  const file = files.find((entry) => entry.field === field);
  return file ? storePicture(file) : '';
}

/** Whoever creates a group looks after it. Those of members wait until an administrator has seen them. */
function create({ me, body, files }: Call<NewGroup>, parentId: number | null): object {
  const { name, website, description, groupSettings: settings, groupFilters } = body;
  const group: Group = {
    id: nextId(groups),
    name,
    description,
    website: website || null,
    logoUrl: pictureIn(files, 'logo'),
    bannerUrl: pictureIn(files, 'banner'),
    groupType: settings?.groupType ?? GroupType.Regular,
    groupPrivacyType: settings?.groupPrivacyType ?? GroupPrivacyType.Open,
    labels: storeLabels(settings?.groupLabels ?? [], LabelRelatedEntityType.Groups),
    parentId,
    memberships: new Map([me.id, ...chosenBy(groupFilters ?? {})].map((id) => [id, GroupMemberStatus.Approved])),
    adminIds: [me.id],
    isPending: !me.isSchoolAdmin,
    created: new Date(),
    rules: groupFilters ?? {},
  };
  groups.push(group);
  return listedGroup(group, me);
}
