import type { CrmUser } from './crm-settings';

export enum CrmFieldSyncStatus {
  Pending = 1,
  Success = 2,
  Failure = 3,
  NotRelevant = 4,
}

export enum CrmSyncFilter {
  All = 0,
  Success = 1,
  Failed = 2,
}

export enum CrmDateType {
  SyncDate = 0,
  UpdateDate = 1,
}

export enum CrmOrderType {
  Desc = 0,
  Asc = 1,
}

/** What came of sending one field. The names are text keys. */
export enum CrmSyncStatusCode {
  OK = 1,
  ConnectionError = 2,
  GeneralError = 3,
  UserNotFoundInCrm = 5,
  CompanyNotFoundInCrm = 6,
  RelationshipAlreadyExists = 7,
  UserNotApproved = 8,
  ErrorOnBatchCreation = 9,
  ValueAlreadyExists = 10,
  InvalidURLFormat = 11,
  ConfigurationError = 12,
  CRMError = 13,
  DataFormatError = 14,
  MissingUniqueId = 15,
  RegistrationMoreThenOneUserFound = 16,
  UniqueIDAlreadyExists = 17,
  DataRulesLogic = 18,
  CompanyDoesNotExistInPlatform = 19,
  UserDoesNotExistInPlatform = 20,
  MentoringPartnerMissingUniqueId = 21,
  CompanyMissingUniqueId = 22,
  NotValidError = 1000,
}

export interface CrmPaginationFilter {
  dateType: CrmDateType;
  fromDate: Date;
  toDate?: Date;
  orderType: CrmOrderType;
  /** From 1. */
  pageNumber: number;
  perPage: number;
  searchText: string | null;
  crmSyncFilter: CrmSyncFilter;
}

/** What the log and the batch board say of a changed field. */
export interface CrmFieldUpdate {
  user?: CrmUser;
  /** Ties the member to a record of the CRM. */
  uniqueId: string;
  fieldName: string;
  /** A text key. */
  fieldTypeName: string;
  /** JSON, as the new value may be. */
  fieldMapping: string;
  data: string;
  hasJsonData: boolean;
  updateDate: string;
}

export interface CrmSyncLogEntry extends CrmFieldUpdate {
  status: CrmFieldSyncStatus;
  oldData: string;
  syncStatusCode: CrmSyncStatusCode;
  syncDate: string | null;
}

export interface CrmSyncLogPage {
  syncData: CrmSyncLogEntry[];
  totalCount: number;
  totalSucceeded: number;
  totalFailed: number;
}

export interface CrmBatchEntry extends CrmFieldUpdate {
  id: number;
  userId: number;
}

export interface CrmBatchPage {
  batchData: CrmBatchEntry[];
  totalCount: number;
}
