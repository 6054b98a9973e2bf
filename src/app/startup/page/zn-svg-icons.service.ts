import { inject, Service } from '@angular/core';
import { MatIconRegistry } from '@angular/material/icon';
import { DomSanitizer } from '@angular/platform-browser';

/** The icons that no icon font has, by the names that views use. */
@Service()
export class ZnSvgIconsService {
  private readonly registry = inject(MatIconRegistry);
  private readonly sanitizer = inject(DomSanitizer);

  private readonly svgIconsList = {
    znGroupsIcon: 'group',
    znFacebookMessengerIcon: 'facebook-messenger',
    googleIcon: 'google',
    znMessageSettingsVariantIcon: 'message-settings-variant',
    znEmailReceiveIcon: 'email-receive',
    znEmailSendIcon: 'email-send',
    znPencilBoxIcon: 'pencil-box',
    znBallotIcon: 'ballot',
    znYoutubeIcon: 'youtube',
  };

  initSvgIcons(): void {
    for (const [name, file] of Object.entries(this.svgIconsList)) {
      this.registry.addSvgIcon(name, this.sanitizer.bypassSecurityTrustResourceUrl(`assets/icons/${file}.svg`));
    }
  }
}
