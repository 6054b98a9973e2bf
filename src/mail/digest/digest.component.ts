import { Component, computed, inject, linkedSignal, signal, viewChild } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { MatDialog } from '@angular/material/dialog';
import { MatIcon } from '@angular/material/icon';
import { RouterLink } from '@angular/router';
import { catchError, filter, finalize, map, of, switchMap, tap } from 'rxjs';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { ZnLoadingService } from '../../core/feedback/zn-loading.service';
import { FileHelper } from '../../core/files/file-helper';
import { SavedWhole } from '../../core/settings/saved-whole';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { BeePluginType } from '../../shared/designer/bee-plugin-type';
import type { ApproveDialogData } from '../../shared/dialogs/ready-made/approve-dialog-data';
import { ApproveDialogComponent } from '../../shared/dialogs/ready-made/approve-dialog.component';
import { injectAsk } from '../../shared/dialogs/ready-made/ask';
import type { CroppedImage } from '../../shared/files/cropped-image';
import { ImageSelectAndCropComponent } from '../../shared/files/image-select-and-crop.component';
import { EditedLanguages } from '../../shared/messages/edited-languages';
import type { LocalMessages } from '../../shared/messages/local-message';
import { LocalMessageWithTitleComponent } from '../../shared/messages/local-message-with-title.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import type { RichTextChange } from '../../shared/rich-text/rich-text-change';
import { StyleFormatsCustomEnum } from '../../shared/rich-text/style-formats-custom-enum';
import { protectChanges } from '../../shared/unsaved-changes/protect-changes';
import { LoadFailureComponent } from '../../shared/widgets/load-failure.component';
import { type EmailEntry, EmailListComponent } from '../compose/email-list.component';
import { type DigestDto, type DigestSections, DigestSectionType } from '../model/digest';
import { DigestService } from './digest.service';
import { NextDigestComponent } from './next-digest.component';

/** Writes what the digest begins with, chooses what else it tells, and sends it ahead of its time. */
@Component({
  selector: 'digest',
  imports: [
    EmailListComponent,
    ImageSelectAndCropComponent,
    LoadFailureComponent,
    LocalMessageWithTitleComponent,
    MatIcon,
    NextDigestComponent,
    ReactiveFormsModule,
    RouterLink,
    TranslatePipe,
  ],
  templateUrl: './digest.component.html',
  host: { class: 'stack narrow' },
})
export class DigestComponent {
  private readonly digestService = inject(DigestService);
  private readonly eventLogService = inject(EventLogService);
  private readonly loadingService = inject(ZnLoadingService);
  private readonly dialog = inject(MatDialog);
  private readonly ask = injectAsk();
  private readonly editor = viewChild.required(LocalMessageWithTitleComponent);

  protected readonly digest = rxResource({
    stream: () =>
      this.digestService.getDigest().pipe(
        switchMap((digest) =>
          digest.isBeePluginEnabled
            ? this.digestService.getBeeToken().pipe(map((beeToken) => ({ ...digest, beeToken })))
            : of({ ...digest, beeToken: null }),
        ),
        tap((digest) => this.start(digest)),
      ),
  });
  /** Without the designer, or beside what it makes. */
  protected readonly hasBanner = computed(() => {
    const { isBeePluginEnabled, isDigestBannerSeparated } = this.digest.value()!;
    return !isBeePluginEnabled || Boolean(isDigestBannerSeparated);
  });

  protected readonly story = new FormControl<LocalMessages>({}, { nonNullable: true });
  protected readonly bannerImageSrc = signal<string | null>(null);
  /** The picker shows a new picture before it has been uploaded. */
  protected readonly shownBanner = linkedSignal<string | null | undefined>(() => this.bannerImageSrc());
  /** In the order of the back end. */
  protected readonly sectionTypes = signal<readonly DigestSectionType[]>([]);
  protected readonly sections = new SavedWhole<DigestSections>((sections) =>
    this.digestService.postDigestSections(sections).pipe(filter(Boolean)),
  );
  protected readonly emailsList = new FormControl<readonly EmailEntry[]>([], { nonNullable: true });
  protected readonly isNoAddressValid = signal(false);
  protected readonly isSaving = signal(false);
  /** A subject, a design or the banner. */
  protected readonly isOtherChanged = signal(false);
  protected readonly hasChanges = computed(() => this.isOtherChanged() || this.edited.exist);

  protected readonly designer = BeePluginType.Digest;
  protected readonly sectionNames = DigestSectionType;
  protected readonly styles = {
    isStyleFormatsCustom: true,
    styleFormatsCustomEnum: StyleFormatsCustomEnum.Heading1And2Only,
  };

  private readonly language = signal(0);
  private readonly edited = new EditedLanguages();

  constructor() {
    protectChanges(() => this.hasChanges());
  }

  protected noteLanguage(languageId: number): void {
    this.language.set(languageId);
  }

  protected noteChange(change: LocalMessages | RichTextChange): void {
    if ('textLength' in change) {
      this.edited.note(this.language(), change.content);
    } else {
      this.isOtherChanged.set(true);
    }
  }

  protected sendBanner(image: CroppedImage | null): void {
    if (image instanceof Blob) {
      this.digestService.postDigestBanner(FileHelper.blobToFile(image, image.fileName)).subscribe({
        next: (address) => this.changeBanner(address),
        error: () => this.shownBanner.set(this.bannerImageSrc()),
      });
    }
  }

  protected changeBanner(address: string | null): void {
    this.bannerImageSrc.set(address);
    this.isOtherChanged.set(true);
  }

  protected saveData(): void {
    if (!this.editor().check()) {
      return;
    }
    // The editor goes on writing into its record.
    const story = structuredClone(this.story.value);
    this.isSaving.set(true);
    this.isOtherChanged.set(false);
    this.digestService
      .postDigest({
        translatedMessageWithTitle: story,
        imageUrl: this.hasBanner() ? this.bannerImageSrc() : null,
        sectionsEnabled: this.sections.value()!,
      })
      .pipe(finalize(() => this.isSaving.set(false)))
      .subscribe({
        next: () => {
          for (const [id, { content }] of Object.entries(story)) {
            if (this.edited.has(Number(id))) {
              this.edited.settle(Number(id), content, this.story.value[Number(id)]?.content);
            }
          }
        },
        error: () => this.isOtherChanged.set(true),
      });
  }

  protected chooseSection(type: DigestSectionType, isOn: boolean): void {
    void this.sections.change((sections) => ({ ...sections, [type]: isOn }));
  }

  protected sendPreview(): void {
    const entries = this.emailsList.value;
    const addresses = entries.filter(({ invalid }) => !invalid).map(({ value }) => value);
    this.isNoAddressValid.set(entries.length > 0 && addresses.length === 0);
    if (!this.isNoAddressValid()) {
      this.digestService.postDigestPreview(addresses).subscribe({ error: failureIsTold });
    }
  }

  protected openSendNowDialog(): void {
    if (this.editor().check()) {
      this.digestService.isSendToMailingListsAndAnyDigestSentToday().subscribe({
        next: (isSentToday) => void this.askToSend(isSentToday),
        error: failureIsTold,
      });
    }
  }

  private async askToSend(isSentToday: boolean): Promise<void> {
    const isApproved = await this.ask({
      dialogTitleKey: 'DigestSendNowDialogTitle',
      dialogContentKey: 'DigestSendNowDialogContent',
      dialogCaptionKey: isSentToday ? 'digest_YouAlreadySentOneDigestToday' : undefined,
      approveButtonTextKey: 'send',
    });
    if (isApproved) {
      this.sendNow();
    }
  }

  /** Sending takes long: the dialog does not wait for its end, but goes when nothing is sent. */
  private sendNow(): void {
    this.eventLogService.log('adminend', 'digest_send');
    const progress = this.dialog.open<ApproveDialogComponent, ApproveDialogData>(ApproveDialogComponent, {
      data: {
        dialogContentKey: 'DigestSendNowContinueDialogContent',
        approveButtonTextKey: 'closeDialogBtn',
        cancelable: false,
      },
      width: '320px',
    });
    this.digestService
      .postDigestSendNow()
      .pipe(
        catchError((error: unknown) => {
          progress.close();
          this.loadingService.stop('failed');
          throw error;
        }),
        // The next one may go out later now.
        switchMap(() => this.digestService.getDigest()),
      )
      .subscribe({
        next: ({ nextDigestDate }) => this.digest.update((digest) => digest && { ...digest, nextDigestDate }),
        error: failureIsTold,
      });
  }

  /** Albums have no place in the digest, whatever the back end says. */
  private start({ translatedMessageWithTitle, imageUrl, sectionsEnabled }: DigestDto): void {
    const sections = Object.entries(sectionsEnabled).flatMap(([name, isOn]) => {
      const type = DigestSectionType[(name.charAt(0).toUpperCase() + name.slice(1)) as keyof typeof DigestSectionType];
      return type === undefined || type === DigestSectionType.AlbumsAndPhotos ? [] : [[type, isOn] as const];
    });
    this.story.setValue(translatedMessageWithTitle ?? {});
    this.bannerImageSrc.set(imageUrl);
    this.sectionTypes.set(sections.map(([type]) => type));
    this.sections.load(Object.fromEntries(sections));
  }
}
