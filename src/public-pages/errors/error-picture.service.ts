import { inject, Service } from '@angular/core';
import { MobileService } from '../../core/device/mobile.service';
import { ZnEnvironment } from '../../core/environment/zn-environment';

/** The picture behind the error pages and the maintenance page. */
@Service()
export class ErrorPictureService {
  private readonly environment = inject(ZnEnvironment);
  private readonly mobileService = inject(MobileService);

  get backgroundImgUrl(): string {
    const name = this.mobileService.isUpright() ? 'error-page-bg-mobile' : 'error-page-bg';
    return `${this.environment.cdnUrl}/global/${name}.png`;
  }
}
