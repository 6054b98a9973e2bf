import { inject } from '@angular/core';
import { ZnEnvironment } from '../../core/environment/zn-environment';

/** What stands for a business without pictures of its own. */
export function injectDefaultPictures(): { image: string; logo: string } {
  const folder = `${inject(ZnEnvironment).cdnUrl}/global/business-hub`;
  return { image: `${folder}/original/business0.jpg`, logo: `${folder}/default-logo.svg` };
}
