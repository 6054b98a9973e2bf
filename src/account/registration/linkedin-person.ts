/** What LinkedIn says of somebody who registers with it. */
export interface LinkedinPerson {
  firstName?: string;
  lastName?: string;
  emailAddress?: string;
  pictureUrl?: string;
  publicProfileUrl?: string;
  positions?: { values?: { company?: { name?: string }; title?: string }[] };
  currentPosition?: { company?: { name?: string }; title?: string };
  summary?: string;
}
