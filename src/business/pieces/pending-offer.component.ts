/*
 * Shows a banner with the approval state of a business and, for school administrators, the buttons
 * to change it. A pending business can be approved or denied; a denied one can still be approved,
 * so only the deny button goes away. A click hands the business to ManageBusinessService, which
 * asks first, and the banner changes once a new business object comes in through the input.
 */
import { Component, computed, inject, input } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { UsersService } from '../../core/member/users.service';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import type { Business } from '../model/business';
import { BusinessStatus } from '../model/business-status';
import { ManageBusinessService } from './manage-business.service';

/** Says that a business is not seen by everybody, and lets administrators decide. */
@Component({
  selector: 'pending-offer',
  imports: [MatIcon, TranslatePipe],
  template: `
    <mat-icon class="i">{{ isDenied() ? 'block' : 'schedule' }}</mat-icon>
    <p>{{ (isDenied() ? 'businessApproval_DeniedOffer' : 'businessApproval_PendingOffer') | translate }}</p>
    @if (currentUser()?.isSchoolAdmin) {
      <span class="line">
        @if (!isDenied()) {
          {{ 'businessApproval_AcceptQuestionMark' | translate }}
        }
        <button type="button" class="btn" (click)="manage.updateStatus(business(), Status.Approved)">
          {{ 'approve' | translate }}
        </button>
        @if (!isDenied()) {
          <button type="button" class="btn danger" (click)="manage.updateStatus(business(), Status.Denied)">
            {{ 'deny' | translate }}
          </button>
        }
      </span>
    }
  `,
  styles: `
    :host {
      --text-size: max-content;
      flex-wrap: wrap;
    }
  `,
  host: { class: 'banner warn' },
})
export class PendingOfferComponent {
  protected readonly manage = inject(ManageBusinessService);
  protected readonly currentUser = inject(UsersService).currentUser;

  readonly business = input.required<Business>();

  /**
   * Templates see only members of the class, so the enum needs a field to be usable there.
   */
  protected readonly Status = BusinessStatus;
  /**
   * Splits the states in two: whatever is not Denied is worded as pending, Approved included.
   * Whether the banner belongs on the page at all is not decided here.
   */
  protected readonly isDenied = computed(() => this.business().approvalStatus === BusinessStatus.Denied);
}
