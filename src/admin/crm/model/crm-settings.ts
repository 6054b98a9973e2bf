import type { FieldControlType } from '../../../core/category-fields/field-control-type';
import type { CrmExecutionType } from '../../../core/crm/crm-execution-type';

export enum CrmProviderStatus {
  Connected = 1,
  ProviderError = 2,
  SchedulerError = 3,
  GeneralError = 4,
  ConfigurationError = 5,
  Unauthorized = 6,
}

export type CrmProviderStatusName = keyof typeof CrmProviderStatus;

/** A configuration that does not fit yet needs no new connection. */
export const isConnected = (status: string | undefined): boolean =>
  status === 'Connected' || status === 'ConfigurationError';

/** The platform's link to its CRM. No password is ever part of it. */
export interface PlatformCrmSettings {
  status?: CrmProviderStatusName;
  connectedTo?: string;
  /** Under which the platform is registered there. */
  applicationId?: string;
  executionType?: CrmExecutionType;
  url?: string;
  userName?: string;
  domain?: string;
  dataBase?: string;
  infoSource?: string;
  batchTemplate?: string;
  /** Where in the CRM company records come from. */
  companiesDataSource?: string;
  connectionEnvironment?: 'Live' | 'Sandbox';
  version?: string;
  constituentObject?: string;
  idFieldName?: string;
  customLoginUrl?: string;
}

/** The back end takes these with capitals, except for the source of companies. */
export interface PlatformCrmSettingsUpdate {
  Url?: string;
  UserName?: string;
  Password?: string;
  Domain?: string;
  DataBase?: string;
  InfoSource?: string;
  BatchTemplate?: string;
  companiesDataSource?: string;
  ConstituentObject?: string;
  Version?: string;
  IdFieldName?: string;
  CustomLoginUrl?: string;
  ConnectionEnvironment?: 'Live' | 'Sandbox';
}

export interface CrmUser {
  id: number;
  firstName: string;
  lastName: string;
  photoUrl: string;
}

export interface CrmCompanySetting {
  key: string;
  value: string | boolean | null;
  controlType: FieldControlType;
}

export interface CrmSyncSettings {
  syncMode: CrmExecutionType;
  testUsers: CrmUser[] | null;
  crmCompanySettings: CrmCompanySetting[];
  lastSync: string | null;
  nextSync: string | null;
  /** A number here, while the link tells its name. */
  status: CrmProviderStatus;
}

/** As the picker of people holds them. */
export interface CrmTestUser {
  id: number;
  value: string;
  imageUrl: string;
}

export interface CrmSyncSettingsForPost extends Omit<CrmSyncSettings, 'testUsers'> {
  testUsers: CrmTestUser[];
  testUsersIds: number[];
}
