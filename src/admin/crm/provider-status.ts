/*
 * Turns the numeric state of the CRM link into what a page needs to show it: a text key, a look,
 * an icon and, for some states, a hint. The type of CRM matters for a configuration error alone.
 */
import { CrmType } from '../../core/crm/crm-type';
import { CrmProviderStatus } from './model/crm-settings';

/** How a state of the link reads, with what to do about it. */
export interface ProviderStatusView {
  textKey: string;
  hintKey?: string;
  /** How its tag looks. */
  look: 'approved' | 'warn' | 'failed';
  icon: string;
}

const failed = (textKey: string, hintKey?: string): ProviderStatusView => ({
  textKey,
  hintKey,
  look: 'failed',
  icon: 'error_outline',
});

/**
 * Other CRM types have no entry, so their configuration error is shown without a hint.
 */
const parameterHints: Partial<Record<CrmType, string>> = {
  [CrmType.BBCRM]: 'pleaseCheckYourInfoSource',
  [CrmType.SalesForce]: 'pleaseCheckYourConstituentDetails',
};

/** Nothing for a state that the client does not know. */
export function getProviderStatusOptionView(
  status: CrmProviderStatus,
  crmType: CrmType,
): ProviderStatusView | undefined {
  switch (status) {
    case CrmProviderStatus.Connected:
      return { textKey: 'connected', look: 'approved', icon: 'check' };
    case CrmProviderStatus.ConfigurationError:
      return { textKey: 'configurationError', hintKey: parameterHints[crmType], look: 'warn', icon: 'warning_amber' };
    case CrmProviderStatus.ProviderError:
      return failed('providerError', 'contactCustomerCare');
    case CrmProviderStatus.GeneralError:
      return failed('generalError', 'contactCustomerCare');
    case CrmProviderStatus.SchedulerError:
      return failed('schedulerError');
    case CrmProviderStatus.Unauthorized:
      return failed('unauthorized', 'pleaseCheckYourConnectionDetails');
    // A number from the back end is not checked against the enum at run time, so callers have to
    // cope with undefined.
    default:
      return undefined;
  }
}
