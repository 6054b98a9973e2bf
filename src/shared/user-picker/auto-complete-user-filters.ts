import type { AutoCompleteEntityType } from './auto-complete-entity-type';
import type { AutocompleteActionType } from './autocomplete-action-type';
import type { GroupTaggableUsersType } from './group-taggable-users-type';

/** Tells the back end whom a page may offer. Names as the back end expects them. */
export interface AutoCompleteUserFilters {
  autocompleteActionType?: AutocompleteActionType | null;
  groupId?: number | null;
  groupTaggableUsersType?: GroupTaggableUsersType;
  AutoCompleteEntityType?: AutoCompleteEntityType | null;
  /** The mentoring program or badge that `AutoCompleteEntityType` refers to. */
  EntityId?: number | string | null;
}
