/** A right that is on or off. Its name is also the text key of its label. */
export interface ActionAuthorization {
  eUserActionId: string;
  eTranslationId: string | number;
  isAuthorized: boolean;
}

/** A right that holds towards members of these user types. */
export interface RelationAuthorization {
  eUserActionId: string;
  eTranslationId: string | number;
  targetUserTypes: number[];
}

/** A kind of members, called affiliation on the screens. The back end has ten of them, in use or free. */
export interface UserTypeItem {
  id: number;
  /** Place in the list, from 1; -1 while it is free. */
  order: number;
  /** Key of the text that names it. */
  translationKey: string;
  membersCount: number;
}

/** A user type with what its members may do. */
export interface UserTypePermissions extends UserTypeItem {
  actions: {
    /** Pages that they see. */
    view: ActionAuthorization[];
    /** What they write there. */
    create: ActionAuthorization[];
    multiSelect: RelationAuthorization[];
    switch: ActionAuthorization[];
  };
}

/** Completes what the back end sends: a list that is empty may be missing there. */
export const toUserType = ({ actions, ...type }: UserTypePermissions): UserTypePermissions => ({
  ...type,
  actions: {
    view: actions.view ?? [],
    create: actions.create ?? [],
    multiSelect: (actions.multiSelect ?? []).map((right) => ({
      ...right,
      targetUserTypes: right.targetUserTypes ?? [],
    })),
    switch: actions.switch ?? [],
  },
});

/** Rights as the back end takes them. */
export interface PermissionActionGroup {
  /** "new" and "removed" where a user type comes or goes. */
  id: 'view' | 'create' | 'simple' | 'new' | 'removed';
  userTypeId: number;
  translationKey: string;
  label: string;
  actions: PermissionActionItem[];
}

export interface PermissionActionItem {
  id: string;
  translationKey: string | number;
  isActivated: boolean;
  /** Whether the right is on offer: nobody writes on a page that they do not see. */
  isShown: boolean;
}

export interface UserTypeRelationGroup {
  id: string;
  userTypeId: number;
  translationKey: string | number;
  label: string;
  relatedUserTypes: { id: number; translationKey: string; isActivated: boolean }[];
  relatedActions: PermissionActionItem[];
}

export interface UserTypeChangeRequest {
  activeUserTypes: UserTypeItem[];
  actions: PermissionActionGroup;
  related: UserTypeRelationGroup[];
}
