/*
 * Shows the banner and lets administrators replace or delete it. The service's `banner` signal
 * holds the stored address, and `bannerImage` follows it but can be overwritten locally while an
 * upload runs. Both changes go to the server first; on success they meet in `finish`, which
 * updates the service, and on failure the service keeps its value.
 */
import { Component, DestroyRef, inject, linkedSignal, signal } from '@angular/core';
import { MatDialog } from '@angular/material/dialog';
import { MatIcon } from '@angular/material/icon';
import { MatMenu, MatMenuItem, MatMenuTrigger } from '@angular/material/menu';
import { filter, switchMap } from 'rxjs';
import { FileHelper } from '../../core/files/file-helper';
import { emptyRefuses } from '../../core/gateway/request-options';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import { NoticesService } from '../../core/feedback/notices.service';
import { ZnLoadingService } from '../../core/feedback/zn-loading.service';
import { ZnBannerService } from '../../core/portal/zn-banner.service';
import { ZnAuthService } from '../../core/sign-in/zn-auth.service';
import type { ApproveDialogData } from '../../shared/dialogs/ready-made/approve-dialog-data';
import { ApproveDialogComponent } from '../../shared/dialogs/ready-made/approve-dialog.component';
import type { CroppedImage } from '../../shared/files/cropped-image';
import { ImageSelectAndCropComponent } from '../../shared/files/image-select-and-crop.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';

/** The wide picture above the feed. Administrators change it in place. */
@Component({
  selector: 'banner',
  imports: [ImageSelectAndCropComponent, MatIcon, MatMenu, MatMenuItem, MatMenuTrigger, TranslatePipe],
  templateUrl: './banner.component.html',
  styleUrl: './banner.component.scss',
  host: { class: 'cover', '[hidden]': '!bannerImage() && !isAdmin()' },
})
export class BannerComponent {
  private readonly znApiService = inject(ZnApiService);
  private readonly znAuthService = inject(ZnAuthService);
  private readonly bannerService = inject(ZnBannerService);
  private readonly loadingService = inject(ZnLoadingService);
  private readonly notices = inject(NoticesService);
  private readonly dialog = inject(MatDialog);

  /** The picker shows a new picture at once; until it is stored the old one can return. */
  protected readonly bannerImage = linkedSignal(() => this.bannerService.banner());
  protected readonly isCropping = signal(false);
  protected readonly ratio = 1368 / 271;

  constructor() {
    // The service outlives this component, so the banner is taken back from it when the component
    // goes.
    inject(DestroyRef).onDestroy(() => this.bannerService.removeBanner());
  }

  protected isAdmin(): boolean {
    return this.znAuthService.isSchoolAdmin();
  }

  /**
   * Does nothing for null or for an image without `dataUrl`, so no request is sent and the stored
   * banner stays.
   */
  protected replace(image: CroppedImage | null): void {
    if (!image || !('dataUrl' in image)) {
      return;
    }
    const file = FileHelper.blobToFile(FileHelper.dataUrlToBlob(image.dataUrl), image.fileName);
    // Started once per upload and stopped once, either in `finish` or in the error branch. A new
    // way out of this method has to stop it as well.
    this.loadingService.start();
    this.znApiService.uploadFile<string>('/feed/banner', file, undefined, emptyRefuses).subscribe({
      next: (address) => this.finish(address),
      error: () => {
        // The stored address has not changed, so the linked signal would not recompute by itself;
        // the old value must be written back explicitly.
        this.bannerImage.set(this.bannerService.banner());
        this.loadingService.stop();
      },
    });
  }

  protected delete(): void {
    const data: ApproveDialogData = {
      dialogTitleKey: 'deletePhoto',
      dialogContentKey: 'aCoverPhotoIsAGreat',
      approveButtonTextKey: 'delete',
      cancelButtonTextKey: 'noThanks',
    };
    this.dialog
      .open(ApproveDialogComponent, { width: '300px', data })
      .afterClosed()
      .pipe(
        filter(Boolean),
        switchMap(() => {
          // Started after the confirmation rather than on opening the dialog, so a cancelled
          // dialog leaves no loading indicator running.
          this.loadingService.start();
          return this.znApiService.delete('/feed/banner');
        }),
      )
      .subscribe({ next: () => this.finish(null), error: () => this.loadingService.stop() });
  }

  private finish(address: string | null): void {
    // Setting the service's signal also moves `bannerImage`, which is derived from it. After a
    // deletion the address is null, and the host element is then hidden from those who are not
    // administrators.
    this.bannerService.banner.set(address);
    this.loadingService.stop();
    this.notices.tell('updateSuccessful');
  }
}
