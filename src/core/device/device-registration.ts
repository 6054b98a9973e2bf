export enum DevicePlatformType {
  Unknown = 0,
  Android = 1,
  Ios = 2,
  AndroidContainer = 3,
  IosContainer = 4,
}

export enum DeviceRegistrationStatus {
  LoggedOut = 0,
  LoggedIn = 1,
}

/** How the back end knows a device that it sends push messages to. */
export interface DeviceRegistration {
  /** 0 until the back end has registered the device. */
  id: number;
  deviceUUID: string;
  deviceRegistrationToken: string;
  /** -1 before anybody signed in. */
  userId: number;
  devicePlatformType: DevicePlatformType;
  registrationStatus: DeviceRegistrationStatus;
}
