import { Component, computed, inject, input } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { MatIcon } from '@angular/material/icon';
import { RouterLink } from '@angular/router';
import type { NavbarItem } from '../../../core/menu/navbar-item';
import { SsoService } from '../../../core/navigation/sso.service';
import { ZnAuthService } from '../../../core/sign-in/zn-auth.service';
import { MenuEntry } from './menu-entry';
import { MenuLabelComponent } from './menu-label.component';

/** An entry in the list below another one, to any depth. */
@Component({
  selector: 'zn-child-menu',
  imports: [MatIcon, MenuLabelComponent, RouterLink],
  templateUrl: './child-menu.component.html',
  styleUrl: './menu-entry.scss',
})
export class ChildMenuComponent extends MenuEntry {
  private readonly znAuthService = inject(ZnAuthService);
  private readonly ssoService = inject(SsoService);

  readonly parentItem = input.required<NavbarItem>();

  /** Groups carry their own names, which are no text keys. */
  protected override readonly title = computed(() =>
    this.parentItem().title === 'Groups'
      ? (this.item().title ?? '')
      : this.languageService.translate(this.item().title),
  );
  private readonly isSso = computed(
    () => this.title().toLowerCase() === this.languageService.translate('Sso').toLowerCase(),
  );
  private readonly ssoSettings = rxResource({
    params: () => this.isSso() || undefined,
    stream: () => this.ssoService.getEnabledSettings(),
  });
  protected readonly isShown = computed(() => {
    const { roleSettingsProperty, hideIfDisabled } = this.item();
    const isRefused =
      hideIfDisabled && roleSettingsProperty && !this.znAuthService.hasPermissionForAction(roleSettingsProperty);
    return (
      this.routingStateService.displayNavbarItem(this.item(), this.featureSettings()) &&
      !isRefused &&
      (!this.isSso() || Boolean(this.ssoSettings.value()?.isEnabled))
    );
  });

  /** A press on the entry above may lead here: then this list is open as well. */
  override ngOnInit(): void {
    super.ngOnInit();
    const { routerLink } = this.item();
    if (routerLink && this.parentItem().routerLink?.endsWith(routerLink)) {
      this.isOpen.set(true);
    }
  }
}
