import { Component, computed, inject } from '@angular/core';
import { RouterLink } from '@angular/router';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import { Guid } from '../../core/helpers/guid';
import { UsersService } from '../../core/member/users.service';
import { HorizontalSettingsService } from '../../core/settings/horizontal-settings.service';

/** The community's logo, which leads to its start page. */
@Component({
  selector: 'zn-logo',
  imports: [RouterLink],
  template: `<a [routerLink]="home()"><img [alt]="name" [src]="address" /></a>`,
  styles: `
    a {
      min-inline-size: 0;
      /* 44 px to touch on phones */
      margin-block: -4px;
      padding-block: 4px;
    }

    img {
      object-fit: contain;
    }
  `,
  host: { class: 'logo' },
})
export class LogoComponent {
  private readonly usersService = inject(UsersService);

  /** A new address each time, so that a changed logo shows at once. */
  protected readonly address = `${inject(ZnApiService).logoUrl}?v=${Guid.newGuid()}`;
  protected readonly name = inject(HorizontalSettingsService).schoolName;
  protected readonly home = computed(() => (this.usersService.currentUser()?.id ? '/feed' : '/'));
}
