/** What people of a group are searched for. */
export enum GroupTaggableUsersType {
  UsersForCreate = 0,
  UsersForInvite = 1,
  UsersForEdit = 2,
  AdminsForEdit = 3,
  UsersForFeed = 4,
  UsersForEvent = 5,
  UsersForPhoto = 6,
  UsersForAlbum = 7,
}
