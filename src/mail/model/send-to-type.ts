/** Who gets an e-mail that the platform sends by itself. */
export enum SendToType {
  Registered = 0,
  /** People of the records who have not registered yet. */
  Prepopulated = 1,
  Both = 2,
  /** For the digest only. */
  MailingList = 3,
}

/** The choice between members and people who are still expected. */
export const sendToOptions: readonly { value: SendToType; titleKey: string }[] = [
  { value: SendToType.Registered, titleKey: 'registeredUsersOnly' },
  { value: SendToType.Prepopulated, titleKey: 'prepopulatedUsersOnly' },
  { value: SendToType.Both, titleKey: 'registeredAndPrepopulatedUsers' },
];
