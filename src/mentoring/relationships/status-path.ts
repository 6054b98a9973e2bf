import { RequestStatus } from '../../profile/model/request-status';

/** The tab of a status, as its address names it. */
export const pathOf = (status: RequestStatus): string => RequestStatus[status].toLowerCase();
