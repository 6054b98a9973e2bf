/*
 * Puts a confirmation dialog in front of deleting a business or changing its approval status, and
 * dispatches the matching action only after a yes. The back end is not called here: the effects
 * listening for these actions do that, so the returned promises end with the dispatch and say
 * nothing about the outcome.
 */
import { inject, Service } from '@angular/core';
import { Store } from '@ngrx/store';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { LanguageService } from '../../core/translations/language.service';
import { injectAsk } from '../../shared/dialogs/ready-made/ask';
import type { Business } from '../model/business';
import { BusinessStatus } from '../model/business-status';
import { BusinessHubActions } from '../state/business-hub.actions';

/** What owners and administrators do with a business, in its row and on its page. Each asks first. */
@Service()
export class ManageBusinessService {
  private readonly store = inject(Store);
  private readonly languageService = inject(LanguageService);
  private readonly eventLogService = inject(EventLogService);
  /**
   * Set up in a field because injection works only while the service is being created.
   */
  private readonly ask = injectAsk();

  async delete({ id, name }: Business, eventName: string): Promise<void> {
    // The name is put in by a function, since a plain replacement string would give signs such as
    // "$&" in a name a special meaning.
    const isDeleted = await this.ask({
      dialogTitle: this.languageService.translate('deleteBusinessName').replace('#businessName#', () => name),
      dialogContentKey: 'areYouSureYouWouldLikeToDeleteThisBusiness',
      approveButtonTextKey: 'yesRemove',
      cancelButtonTextKey: 'noKeepIt',
      isWarning: true,
    });
    // A declined question leaves both the store and the event log untouched. The caller chooses
    // the event name, so each place can log its own.
    if (isDeleted) {
      this.store.dispatch(BusinessHubActions.deleteBusiness({ id }));
      this.eventLogService.log('userend', eventName, { target: String(id) });
    }
  }

  async updateStatus({ id }: Business, status: BusinessStatus): Promise<void> {
    // Any status other than Approved gets the deny wording and the warning look.
    const question =
      status === BusinessStatus.Approved
        ? {
            dialogTitleKey: 'businessApproval_ApproveBusinessDialogTitle',
            dialogContentKey: 'businessApproval_ApproveBusinessDialogText',
            approveButtonTextKey: 'approveCapitals',
          }
        : {
            dialogTitleKey: 'businessApproval_DenyBusinessDialogTitle',
            dialogContentKey: 'businessApproval_DenyBusinessDialogText',
            approveButtonTextKey: 'denyCapitals',
            isWarning: true,
          };
    if (await this.ask({ ...question, cancelButtonTextKey: 'cancel' })) {
      this.store.dispatch(BusinessHubActions.updateBusinessStatus({ id, status }));
    }
  }
}
