import { UserActionType } from './user-action-type';

/** Who may create something must be able to see it: each create right with the view right it needs. */
export const CreateActionViewMap: ReadonlyMap<UserActionType, UserActionType> = new Map([
  [UserActionType.CreateFeeds, UserActionType.Feed],
  [UserActionType.CreateComments, UserActionType.Comments],
  [UserActionType.CreateEvents, UserActionType.Events],
  [UserActionType.CreateJobs, UserActionType.Jobs],
  [UserActionType.CreateAlbums, UserActionType.Album],
  [UserActionType.CreateGroup, UserActionType.Groups],
  [UserActionType.CreateBusinesses, UserActionType.Businesses],
  [UserActionType.CreateResources, UserActionType.Resources],
]);

/** Rights that hang on a create right. */
export const CoupledActionMasterMap: ReadonlyMap<UserActionType, UserActionType> = new Map([
  [UserActionType.CanSendEventInvitations, UserActionType.CreateEvents],
]);
