import { Component, computed, effect, inject, untracked } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { MatIcon } from '@angular/material/icon';
import { ActivatedRoute, Router, RouterLink } from '@angular/router';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { filter, map } from 'rxjs';
import { MobileService } from '../../core/device/mobile.service';
import { UsersService } from '../../core/member/users.service';
import { namePage } from '../../core/navigation/page-name';
import { RightsService } from '../../core/permissions/rights.service';
import { LogIdDirective } from '../../shared/directives/log-id.directive';
import { MapComponent } from '../../shared/map/map.component';
import { MobileButtonComponent } from '../../shared/page-layout/mobile-button.component';
import { PageHeadComponent } from '../../shared/page-layout/page-head.component';
import { TwoColLayoutComponent } from '../../shared/page-layout/two-col-layout.component';
import { AvatarComponent } from '../../shared/people/avatar.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { SwitchComponent } from '../../shared/small-controls/switch.component';
import { LoadFailureComponent } from '../../shared/widgets/load-failure.component';
import { type Business, captionOf, isManagedBy } from '../model/business';
import { BusinessStatus } from '../model/business-status';
import { placesOf } from '../pieces/business-place';
import { injectDefaultPictures } from '../pieces/default-pictures';
import { ManageBusinessService } from '../pieces/manage-business.service';
import { MarkerBusinessCardComponent } from '../pieces/marker-business-card.component';
import { PendingOfferComponent } from '../pieces/pending-offer.component';
import { StartPostingComponent } from '../pieces/start-posting.component';
import { businessHubFeature } from '../state/business-hub-state';
import { BusinessHubActions } from '../state/business-hub.actions';
import { BusinessCardComponent } from './business-card.component';
import { GetDiscountComponent } from './get-discount.component';

/** One business. Administrators decide about it here, and its owner changes it. */
@Component({
  selector: 'business',
  imports: [
    AvatarComponent,
    BusinessCardComponent,
    GetDiscountComponent,
    LoadFailureComponent,
    LogIdDirective,
    MapComponent,
    MarkerBusinessCardComponent,
    MatIcon,
    MobileButtonComponent,
    PageHeadComponent,
    PendingOfferComponent,
    RouterLink,
    StartPostingComponent,
    SwitchComponent,
    TranslatePipe,
    TwoColLayoutComponent,
  ],
  templateUrl: './business.component.html',
})
export class BusinessComponent {
  private readonly store = inject(Store);
  private readonly router = inject(Router);
  private readonly manage = inject(ManageBusinessService);
  private readonly settings = this.store.selectSignal(businessHubFeature.selectBusinessSettings);
  private readonly businessId = toSignal(
    inject(ActivatedRoute).paramMap.pipe(map((params) => Number(params.get('businessId')))),
    { requireSync: true },
  );

  protected readonly currentUser = inject(UsersService).currentUser;
  protected readonly isMobileModeOn = inject(MobileService).isMobileModeOn;
  protected readonly postBusinessPermission = inject(RightsService).may('createbusinesses');
  protected readonly defaults = injectDefaultPictures();

  protected readonly business = this.store.selectSignal(businessHubFeature.selectCurrentBusiness);
  protected readonly hasFailed = this.store.selectSignal(businessHubFeature.selectHasCurrentBusinessFailed);
  protected readonly caption = computed(() => {
    const { category = null, location } = this.business() ?? {};
    return captionOf(category, [location?.city, location?.country]);
  });
  protected readonly isManaged = computed(() => {
    const business = this.business();
    return business !== null && isManagedBy(business, this.currentUser());
  });
  protected readonly shouldShowPendingOffer = computed(
    () => !!this.settings()?.isAdminApproval && this.business()?.approvalStatus !== BusinessStatus.Approved,
  );
  /** A website alone is no offer. */
  protected readonly hasDiscount = computed(() => {
    const { offerHeadline, phone, email, offerUrl } = this.business() ?? {};
    return Boolean(offerHeadline || phone || email || offerUrl);
  });
  protected readonly places = computed(() => placesOf([this.business()].filter((business) => business !== null)));

  constructor() {
    namePage(() => this.business()?.name);
    this.store.dispatch(BusinessHubActions.getBusinessSettings());
    effect(() => {
      this.businessId();
      untracked(() => this.load());
    });
    inject(Actions)
      .pipe(
        ofType(BusinessHubActions.deleteBusinessSuccess, BusinessHubActions.updateBusinessStatusSuccess),
        filter((change) => change.id === this.businessId()),
        filter((change) => !('status' in change) || change.status === BusinessStatus.Denied),
        takeUntilDestroyed(),
      )
      .subscribe(() => void this.router.navigateByUrl('/business-hub'));
  }

  protected load(): void {
    this.store.dispatch(BusinessHubActions.getBusiness({ id: this.businessId() }));
  }

  protected promote({ id }: Business, isPromoted: boolean): void {
    this.store.dispatch(BusinessHubActions.promoteBusiness({ id, isPromoted }));
  }

  protected delete(business: Business): void {
    void this.manage.delete(business, 'business_directory_delete_offer_business page');
  }

  protected post(): void {
    void this.router.navigateByUrl('/business-hub/add');
  }
}
