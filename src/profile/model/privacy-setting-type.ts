/** What members can hide of themselves. The answers come as a list in this order. */
export enum PrivacySettingType {
  Phone = 0,
  Email = 1,
  Location = 2,
  Messages = 3,
  Skype = 4,
  FacebookMessenger = 5,
  GoogleHangsout = 6,
  GoogleCalendar = 7,
}
