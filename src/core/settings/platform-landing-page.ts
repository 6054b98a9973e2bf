/** The page on which members land, where it is not the feed. */
export enum PlatformLandingPage {
  Mentoring = 'Mentoring',
}
