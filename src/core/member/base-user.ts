/** A member's short card. */
export class BaseUser {
  id = 0;
  firstName = '';
  maidenName = '';
  lastName = '';
  photoUrl = '';
  pronouns = '';

  constructor(details?: Partial<BaseUser>) {
    Object.assign(this, details);
  }
}
