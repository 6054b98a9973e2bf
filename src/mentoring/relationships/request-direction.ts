/** Who asked for a relationship, seen from the member. */
export enum RequestDirection {
  Received = 1,
  Sent = 2,
  /** Neither did: the people of a program brought the two together. */
  Admin = 3,
}
