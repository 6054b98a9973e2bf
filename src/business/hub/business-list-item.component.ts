import { Component, computed, inject, input } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { Router, RouterLink } from '@angular/router';
import { UsersService } from '../../core/member/users.service';
import { RightsService } from '../../core/permissions/rights.service';
import { LanguageService } from '../../core/translations/language.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { LogIdDirective } from '../../shared/directives/log-id.directive';
import { EditDeleteMenuBuilder } from '../../shared/menus/edit-delete-menu-builder';
import { MenuComponent } from '../../shared/menus/menu.component';
import { AvatarComponent } from '../../shared/people/avatar.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { type Business, captionOf, isManagedBy } from '../model/business';
import { BusinessStatus } from '../model/business-status';
import { injectDefaultPictures } from '../pieces/default-pictures';
import { ManageBusinessService } from '../pieces/manage-business.service';
import { PendingOfferComponent } from '../pieces/pending-offer.component';
import { teaserOf } from './teaser';

/** A business in the list of the hub. */
@Component({
  selector: 'business-list-item',
  imports: [AvatarComponent, LogIdDirective, MatIcon, MenuComponent, PendingOfferComponent, RouterLink, TranslatePipe],
  templateUrl: './business-list-item.component.html',
  styleUrl: './business-list-item.component.scss',
  host: { class: 'row tall' },
})
export class BusinessListItemComponent {
  private readonly manage = inject(ManageBusinessService);
  private readonly eventLogService = inject(EventLogService);
  private readonly languageService = inject(LanguageService);
  private readonly rights = inject(RightsService);
  private readonly currentUser = inject(UsersService).currentUser;
  private readonly router = inject(Router);

  readonly business = input.required<Business>();
  /** Businesses wait for an administrator. */
  readonly isAdminApproval = input(true);

  protected readonly defaults = injectDefaultPictures();
  protected readonly caption = computed(() => {
    const { category, location } = this.business();
    return captionOf(category, [location?.city, location?.state, location?.country]);
  });
  protected readonly teaser = computed(() => teaserOf(this.business().description));
  protected readonly isPending = computed(
    () => this.isAdminApproval() && this.business().approvalStatus === BusinessStatus.Pending,
  );
  protected readonly menu = computed(() => {
    if (!isManagedBy(this.business(), this.currentUser())) {
      return null;
    }
    const [edit, remove] = ['edit', 'delete'].map((key) => this.languageService.translate(key));
    const mayPost = this.rights.may('createbusinesses');
    return EditDeleteMenuBuilder.buildEditDeleteMenu(edit!, remove!).map((items) =>
      items
        .filter(({ key }) => key !== 'edit' || mayPost)
        .map((item) => ({ ...item, id: `btn_business-list-item__${item.key}-${this.business().id}` })),
    );
  });

  protected choose(key: string): void {
    const { id } = this.business();
    if (key === 'delete') {
      void this.manage.delete(this.business(), 'business_directory_delete_offer_main');
    } else {
      this.eventLogService.log('userend', 'business_directory_edit_click_main', { target: String(id) });
      void this.router.navigate(['/business-hub/edit', id]);
    }
  }
}
