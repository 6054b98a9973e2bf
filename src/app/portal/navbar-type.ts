/** Which menu the member area shows. */
export enum NavbarType {
  Portal = 0,
  Volunteer = 1,
  Initiative = 2,
}

export function getNavbarType(address: string): NavbarType {
  // Has to come first: `/volunteer/initiatives/12` also contains `volunteer` and would otherwise
  // end up as Volunteer.
  if (address.includes('initiatives/')) {
    return NavbarType.Initiative;
  }
  return address.includes('volunteer') ? NavbarType.Volunteer : NavbarType.Portal;
}
