/** The pages of the registration, as the back end numbers them. */
export enum RegistrationStep {
  BasicProfile = 0,
  AdvancedProfile = 1,
  WillingToHelp = 2,
  SeekingHelp = 3,
  Subscriptions = 4,
}

/** One page of the registration for the chosen user types. */
export interface RegisterStep {
  registrationStepType: RegistrationStep;
  /** Translation key of the step's label. */
  stepName: string;
  stepNumber: number;
}
