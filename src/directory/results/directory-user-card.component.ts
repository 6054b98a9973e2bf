import { Component, computed, inject, input } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { RouterLink } from '@angular/router';
import { MobileService } from '../../core/device/mobile.service';
import { fullName } from '../../core/member/full-name';
import { injectPageCheck } from '../../core/navigation/area-pages';
import { HorizontalSettingsService } from '../../core/settings/horizontal-settings.service';
import type { UserType } from '../../core/settings/user-type';
import { UserBadgesComponent } from '../../shared/badges/user-badges.component';
import { LogIdDirective } from '../../shared/directives/log-id.directive';
import { ProviderMarkComponent } from '../../shared/login/provider-mark.component';
import { AvatarComponent } from '../../shared/people/avatar.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { UserNameHelper } from '../../shared/user-picker/user-name-helper';
import { ChipLabelComponent } from '../../shared/widgets/chip-label.component';
import { detailsOf, type DirectoryUser, profileAddressOf } from '../model/directory-user';
import { InvitationService } from './invitation.service';

const NUMBER_OF_MORE_USER_TYPES_TO_SHOW = 3;

/** Somebody whom the directory found. People who have not registered yet can be invited here. */
@Component({
  selector: 'directory-user-card',
  imports: [
    AvatarComponent,
    ChipLabelComponent,
    LogIdDirective,
    MatIcon,
    ProviderMarkComponent,
    RouterLink,
    TranslatePipe,
    UserBadgesComponent,
  ],
  templateUrl: './directory-user-card.component.html',
  styles: `
    h2 {
      font: var(--t-3);
    }

    .above {
      position: relative;
      z-index: 1;
    }

    .btn {
      margin-inline-start: calc(-1 * var(--s-3));
    }
  `,
})
export class DirectoryUserCardComponent {
  private readonly userNameHelper = inject(UserNameHelper);
  private readonly hasPage = injectPageCheck();

  readonly directoryUser = input.required<DirectoryUser>();
  readonly userTypes = input.required<readonly UserType[]>();
  readonly recentlyOnlineEnabled = input(false);

  protected readonly school = [{ replace: '#school#', with: inject(HorizontalSettingsService).schoolName }];
  protected readonly invitations = inject(InvitationService);
  protected readonly isMobileModeOn = inject(MobileService).isMobileModeOn;
  protected readonly name = computed(() => fullName(this.directoryUser()));
  protected readonly details = computed(() => detailsOf(this.directoryUser()));
  protected readonly address = computed(() => {
    const address = profileAddressOf(this.directoryUser());
    return this.hasPage(address) ? address : null;
  });
  /** Types that the platform no longer has are left out. */
  protected readonly types = computed(() => {
    const ids = this.directoryUser().userTypesIds ?? [];
    const known = ids.flatMap((id) => this.userTypes().find((type) => type.id === id) ?? []);
    const rest = known.slice(NUMBER_OF_MORE_USER_TYPES_TO_SHOW);
    return {
      shown: known.slice(0, NUMBER_OF_MORE_USER_TYPES_TO_SHOW),
      restCount: rest.length,
      restNames: this.userNameHelper.getUserTypeTranslations(
        rest.map(({ id }) => id),
        this.userTypes(),
      ),
    };
  });
}
