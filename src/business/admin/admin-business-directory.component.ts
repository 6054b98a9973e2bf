/*
 * Lets an administrator change the settings of the business directory one at a time: three
 * switches and the payment link. The settings are loaded into a resource, and every accepted
 * change is also written into that local copy, so nothing is loaded again after a save. A switch
 * changes the copy first and is put back when the request fails, while the link reaches the copy
 * only after the server has accepted it. Only the link sits in a form, so only the link can count
 * as an unsaved change.
 */
import { Component, inject, signal } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { MatInput } from '@angular/material/input';
import { finalize, type Observable, tap } from 'rxjs';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { NoticesService } from '../../core/feedback/notices.service';
import { settle } from '../../core/saving/settle';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { ZnValidators } from '../../core/validators/zn-validators';
import { injectAsk } from '../../shared/dialogs/ready-made/ask';
import { FORM_FIELD } from '../../shared/form-field/form-field';
import { PageHeadComponent } from '../../shared/page-layout/page-head.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { SwitchComponent } from '../../shared/small-controls/switch.component';
import { protectChanges } from '../../shared/unsaved-changes/protect-changes';
import { AwaitedComponent } from '../../shared/widgets/awaited.component';
import type { BusinessSettings } from '../model/business-settings';
import { AdminBusinessDirectoryService } from './admin-business-directory.service';
import { BusinessCategoriesComponent } from './business-categories.component';

type Switch = 'isAdminApproval' | 'isPaymentLinkOn' | 'sortOptionsAlphabetically';

/** How the members' business directory works. */
@Component({
  selector: 'business-directory',
  imports: [
    AwaitedComponent,
    BusinessCategoriesComponent,
    FORM_FIELD,
    MatInput,
    PageHeadComponent,
    ReactiveFormsModule,
    SwitchComponent,
    TranslatePipe,
  ],
  templateUrl: './admin-business-directory.component.html',
  host: { class: 'stack narrow' },
})
export class AdminBusinessDirectoryComponent {
  private readonly businessDirectoryService = inject(AdminBusinessDirectoryService);
  private readonly eventLogService = inject(EventLogService);
  private readonly notices = inject(NoticesService);
  private readonly ask = injectAsk();

  protected readonly form = new FormGroup({
    linkUrl: new FormControl('', { nonNullable: true, validators: ZnValidators.znUrl }),
  });
  protected readonly settings = rxResource({
    stream: () =>
      this.businessDirectoryService.getBusinessDirectorySettings().pipe(
        tap(({ linkUrl }) => {
          // The control holds no null, so a missing link becomes an empty string here and turns
          // back into null in saveLink.
          this.firstLink = linkUrl ?? '';
          // A reset also leaves the form pristine, so the loaded link does not count as a change
          // of the member.
          this.form.reset({ linkUrl: this.firstLink });
        }),
      ),
  });
  /** As it was when the page opened: reports compare with that. */
  private firstLink = '';
  protected readonly isSavingLink = signal(false);

  constructor() {
    // Handed over as a function, so that dirty is read when somebody asks and not once while the
    // page is built.
    protectChanges(() => this.form.dirty);
  }

  /** Businesses that wait for approval show at once when it ends, so that is asked first. */
  protected async switchApproval(isOn: boolean): Promise<void> {
    // The copy takes the new position before the question is asked. Without this step a refusal
    // would write true over true, and a binding sees no difference in that.
    this.show({ isAdminApproval: isOn });
    // Turning approval on skips the dialog, because isOn already answers the question.
    const isSure =
      isOn ||
      (await this.ask({
        dialogTitleKey: 'businessApproval_AdminToggleDialogTitle',
        dialogContentKey: 'businessApproval_AdminToggleDialogText',
        approveButtonTextKey: 'continueCapitals',
      }));
    if (isSure) {
      this.save('isAdminApproval', isOn, this.businessDirectoryService.updateAdminApprovalOption(isOn));
    } else {
      // Only turning off can be refused, so the position to return to is true.
      this.show({ isAdminApproval: true });
    }
  }

  protected switchPremium(isOn: boolean): void {
    this.show({ isPaymentLinkOn: isOn });
    this.save(
      'isPaymentLinkOn',
      isOn,
      this.businessDirectoryService.updatePremiumOption(isOn),
      'business_directory_update_premium_listings',
    );
  }

  protected switchOrder(isOn: boolean): void {
    this.show({ sortOptionsAlphabetically: isOn });
    this.save(
      'sortOptionsAlphabetically',
      isOn,
      this.businessDirectoryService.toggleSortOptionsAlphabetically(isOn),
      'business_directory_update_category_sort',
    );
  }

  protected saveLink(): void {
    // Taken before the request goes out: the field can be edited while the answer is awaited, and
    // settle is to compare with what was really sent.
    const sent = this.form.getRawValue();
    // A field that is empty or holds only spaces gives null, which the service sends as a removal.
    const linkUrl = sent.linkUrl.trim() || null;
    this.isSavingLink.set(true);
    this.businessDirectoryService
      .updatePaymentLink(linkUrl)
      .pipe(finalize(() => this.isSavingLink.set(false)))
      .subscribe({
        next: () => {
          this.show({ linkUrl });
          settle(this.form, sent);
          this.notices.tell('UpdateSuccessful');
          // Saving does not move firstLink, so two saves in a row, from A to B and then to C, both
          // report A.
          this.eventLogService.log('adminend', 'business_directory_update_link_payment', { keywords: this.firstLink });
        },
        error: failureIsTold,
      });
  }

  /** The switch follows the finger and goes back when the change was refused. */
  private save(setting: Switch, isOn: boolean, request: Observable<unknown>, event?: string): void {
    // A switch has two positions, so the one before the change is the opposite of what was sent.
    const goBack = () => this.show({ [setting]: !isOn });
    request.subscribe({
      next: () => {
        this.notices.tell('UpdateSuccessful');
        if (event) {
          this.eventLogService.log('adminend', event, { status: String(isOn) });
        }
      },
      error: goBack,
    });
  }

  private show(changes: Partial<BusinessSettings>): void {
    // Before the settings have arrived the value stays undefined and the change is dropped.
    // Otherwise a new object is made, because a signal tells changes by identity.
    this.settings.update((settings) => settings && { ...settings, ...changes });
  }
}
