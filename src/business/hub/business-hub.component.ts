import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { MatIcon } from '@angular/material/icon';
import { Router, RouterLink } from '@angular/router';
import { Store } from '@ngrx/store';
import { MobileService } from '../../core/device/mobile.service';
import { UsersService } from '../../core/member/users.service';
import { RightsService } from '../../core/permissions/rights.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { DirectoryView } from '../../directory/model/directory-view';
import { DirectoryViewSelectorComponent } from '../../directory/page/directory-view-selector.component';
import { ListItemAnimationDirective } from '../../shared/directives/list-item-animation.directive';
import { LogIdDirective } from '../../shared/directives/log-id.directive';
import { LocationComponent } from '../../shared/location/location.component';
import { MapComponent } from '../../shared/map/map.component';
import { MobileButtonComponent } from '../../shared/page-layout/mobile-button.component';
import { PageHeadComponent } from '../../shared/page-layout/page-head.component';
import { TwoColLayoutComponent } from '../../shared/page-layout/two-col-layout.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { ScrollTriggerComponent } from '../../shared/lists/scroll-trigger.component';
import { isVisibleTo } from '../model/business';
import { placesOf, pointOf } from '../pieces/business-place';
import { MarkerBusinessCardComponent } from '../pieces/marker-business-card.component';
import { StartPostingComponent } from '../pieces/start-posting.component';
import { businessHubFeature } from '../state/business-hub-state';
import { BusinessHubActions } from '../state/business-hub.actions';
import { BusinessListItemComponent } from './business-list-item.component';
import { BusinessSearchComponent } from './business-search.component';

/** Where members find businesses: as a list with the promoted ones first, and on a map. */
@Component({
  selector: 'business-hub',
  imports: [
    BusinessListItemComponent,
    BusinessSearchComponent,
    DirectoryViewSelectorComponent,
    ListItemAnimationDirective,
    LocationComponent,
    LogIdDirective,
    MapComponent,
    MarkerBusinessCardComponent,
    MatIcon,
    MobileButtonComponent,
    NgTemplateOutlet,
    PageHeadComponent,
    ReactiveFormsModule,
    RouterLink,
    ScrollTriggerComponent,
    StartPostingComponent,
    TranslatePipe,
    TwoColLayoutComponent,
  ],
  templateUrl: './business-hub.component.html',
  styleUrl: './business-hub.component.scss',
})
export class BusinessHubComponent {
  private readonly store = inject(Store);
  private readonly router = inject(Router);
  private readonly currentUser = inject(UsersService).currentUser;

  protected readonly isMobileModeOn = inject(MobileService).isMobileModeOn;
  protected readonly postBusinessPermission = inject(RightsService).may('createbusinesses');
  protected readonly View = DirectoryView;

  protected readonly pages = this.store.selectSignal(businessHubFeature.selectBusinesses);
  protected readonly filter = this.store.selectSignal(businessHubFeature.selectBusinessFilter);
  protected readonly view = this.store.selectSignal(businessHubFeature.selectBusinessView);
  protected readonly categories = this.store.selectSignal(businessHubFeature.selectCategories);
  protected readonly settings = this.store.selectSignal(businessHubFeature.selectBusinessSettings);
  private readonly startLocation = this.store.selectSignal(businessHubFeature.selectStartLocation);

  private readonly businesses = computed(() =>
    this.pages().items.filter((business) => isVisibleTo(business, this.currentUser())),
  );
  protected readonly lists = computed(() => {
    const promoted = this.businesses().filter(({ isPromoted }) => isPromoted);
    const others = this.businesses().filter(({ isPromoted }) => !isPromoted);
    return [
      { titleKey: 'promotedBusinesses', icon: 'star', businesses: promoted },
      { titleKey: promoted.length ? 'otherBusinesses' : 'allBusinesses', icon: null, businesses: others },
    ].filter(({ businesses }) => businesses.length);
  });
  protected readonly places = computed(() => placesOf(this.businesses()));
  protected readonly focus = computed(() => pointOf(this.filter().location) ?? this.startLocation());
  protected readonly isNothingFound = computed(() => this.pages().hasEnded && !this.businesses().length);
  /** Nobody has posted anything yet. */
  protected readonly isHubEmpty = computed(
    () => this.isNothingFound() && !this.filter().freeText && !this.filter().location,
  );

  protected readonly location = new FormControl(this.filter().location);

  constructor() {
    [
      BusinessHubActions.resetPagination(),
      BusinessHubActions.searchBusinesses(),
      BusinessHubActions.getStartLocation(),
      BusinessHubActions.getBusinessSettings(),
      BusinessHubActions.getCategories(),
    ].forEach((action) => this.store.dispatch(action));
    inject(EventLogService).log('userend', 'business_directory_view');
    this.location.valueChanges.pipe(takeUntilDestroyed()).subscribe((place) => {
      const location = place?.formattedAddress ? place : null;
      // An empty box says so again when it is left.
      if (location || this.filter().location) {
        this.store.dispatch(BusinessHubActions.updateFilterLocation({ location }));
        this.getMore();
      }
    });
  }

  protected search(text: string): void {
    this.store.dispatch(BusinessHubActions.updateFilterText({ text }));
    this.getMore();
  }

  protected getMore(): void {
    this.store.dispatch(BusinessHubActions.searchBusinesses());
  }

  protected show(view: DirectoryView): void {
    this.store.dispatch(BusinessHubActions.setBusinessView({ view }));
  }

  protected post(): void {
    void this.router.navigateByUrl('/business-hub/add');
  }
}
