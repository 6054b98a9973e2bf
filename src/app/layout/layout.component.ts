import { Component, computed, type ElementRef, inject, input, viewChild, ViewEncapsulation } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { MatDialog } from '@angular/material/dialog';
import { Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { filter, map, merge } from 'rxjs';
import { selectRingingCall } from '../../calls/ringing-call';
import { MobileService } from '../../core/device/mobile.service';
import type { ShownItem } from '../../core/menu/shown-items';
import { LayersService } from '../../core/navigation/layers.service';
import { injectPageAddress } from '../../core/navigation/page-address';
import { PageFocusService } from '../../core/navigation/page-focus.service';
import { ZnAuthService } from '../../core/sign-in/zn-auth.service';
import { closeDialogsOnBack, holdClosingDialogs } from '../../shared/dialogs/dialog-closing';
import { returnFocusToMenuButtons } from '../../shared/dialogs/dialog-focus';
import { nameDialogs } from '../../shared/dialogs/dialog-names';
import { closeMenusOnBack } from '../../shared/menus/close-menus-on-back';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { BannerComponent } from './banner.component';
import { CookiePolicyComponent } from './cookie-policy.component';
import { HeaderComponent } from './header/header.component';
import { LayoutView } from './layout-view';
import { NavbarComponent } from './navbar/navbar.component';

const addressesWithoutMenu = ['/account', '/privacy-policy', '/terms-of-use'];

/** The frame of every area that carries the community's header: menu at the side or in a drawer, content beside it. */
@Component({
  selector: 'zn-layout',
  imports: [BannerComponent, CookiePolicyComponent, HeaderComponent, NavbarComponent, TranslatePipe],
  templateUrl: './layout.component.html',
  styleUrl: './layout.component.scss',
  // The page behind an open drawer stands still, and it is outside this component.
  encapsulation: ViewEncapsulation.None,
})
export class LayoutComponent {
  private readonly router = inject(Router);
  private readonly dialog = inject(MatDialog);
  private readonly layers = inject(LayersService);
  private readonly znAuthService = inject(ZnAuthService);
  private readonly drawer = viewChild<ElementRef<HTMLDialogElement>>('drawer');

  /** Areas without a menu give none; that of the portal arrives a little later than its frame. */
  readonly navbarItems = input<readonly ShownItem[]>();
  readonly view = input(LayoutView.userView);

  protected readonly LayoutView = LayoutView;
  protected readonly pageFocus = inject(PageFocusService);
  protected readonly isMobileModeOn = inject(MobileService).isMobileModeOn;
  private readonly address = injectPageAddress();
  protected readonly hasSideColumn = computed(
    () => !addressesWithoutMenu.some((start) => this.address().startsWith(start)),
  );
  protected readonly isFeed = computed(() => this.address().startsWith('/feed'));
  protected readonly isLoggedOut = toSignal(
    merge(this.znAuthService.loggedOut$, this.router.events).pipe(map(() => this.znAuthService.isLoggedOut())),
    { initialValue: this.znAuthService.isLoggedOut() },
  );

  constructor() {
    closeDialogsOnBack();
    closeMenusOnBack();
    holdClosingDialogs();
    nameDialogs();
    returnFocusToMenuButtons();
    const rings$ = inject(Store).select(selectRingingCall).pipe(filter(Boolean));
    // Nothing beside an open drawer can be pressed, so it makes way for calls and for dialogs, such as that of a failed
    // request.
    merge(this.router.events, this.dialog.afterOpened, rings$)
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.drawer()?.nativeElement.close());
  }

  protected toggleSideMenu(): void {
    const drawer = this.drawer()?.nativeElement;
    if (drawer?.open) {
      drawer.close();
    } else if (drawer) {
      this.dialog.closeAll();
      drawer.showModal();
      const endLayer = this.layers.add(() => {
        drawer.close();
        endLayer();
      });
      drawer.addEventListener('close', endLayer, { once: true });
    }
  }
}
