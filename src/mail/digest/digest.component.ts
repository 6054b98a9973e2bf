import { Component, computed, inject, linkedSignal, signal, viewChild } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { MatDialog } from '@angular/material/dialog';
import { MatIcon } from '@angular/material/icon';
import { RouterLink } from '@angular/router';
import { filter, forkJoin, map, of, switchMap, tap } from 'rxjs';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { FileHelper } from '../../core/files/file-helper';
import { ObjectHelper } from '../../core/helpers/object-helper';
import { orElse } from '../../core/helpers/or-else';
import { SavedWhole } from '../../core/saving/saved-whole';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { BeePluginType } from '../../shared/designer/bee-plugin-type';
import type { ApproveDialogData } from '../../shared/dialogs/ready-made/approve-dialog-data';
import { ApproveDialogComponent } from '../../shared/dialogs/ready-made/approve-dialog.component';
import { injectAsk } from '../../shared/dialogs/ready-made/ask';
import type { CroppedImage } from '../../shared/files/cropped-image';
import { ImageSelectAndCropComponent } from '../../shared/files/image-select-and-crop.component';
import { EditedLanguages } from '../../shared/messages/edited-languages';
import { emptyMessage, type LocalMessages } from '../../shared/messages/local-message';
import { LocalMessageWithTitleComponent } from '../../shared/messages/local-message-with-title.component';
import { PageHeadComponent } from '../../shared/page-layout/page-head.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import type { RichTextChange } from '../../shared/rich-text/rich-text-change';
import { StyleFormatsCustomEnum } from '../../shared/rich-text/style-formats-custom-enum';
import { protectChanges } from '../../shared/unsaved-changes/protect-changes';
import { AwaitedComponent } from '../../shared/widgets/awaited.component';
import { type EmailEntry, EmailListComponent } from '../compose/email-list.component';
import { type DigestDto, type DigestForPost, type DigestSections, DigestSectionType } from '../model/digest';
import { DigestService } from './digest.service';
import { NextDigestComponent } from './next-digest.component';

/** Writes what the digest begins with, chooses what else it tells, and sends it ahead of its time. */
@Component({
  selector: 'digest',
  imports: [
    AwaitedComponent,
    EmailListComponent,
    ImageSelectAndCropComponent,
    LocalMessageWithTitleComponent,
    MatIcon,
    NextDigestComponent,
    PageHeadComponent,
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
  private readonly dialog = inject(MatDialog);
  private readonly ask = injectAsk();
  private readonly editor = viewChild.required(LocalMessageWithTitleComponent);

  private readonly stored = new SavedWhole(() => this.digestService.getDigest());
  protected readonly digest = rxResource({
    stream: () =>
      this.stored.load().pipe(
        switchMap((digest) =>
          forkJoin({
            beeToken: digest.isBeePluginEnabled ? this.digestService.getBeeToken() : of(null),
            isForNobody: digest.nextDigestDate
              ? this.digestService.isScheduledForNobody().pipe(orElse(false))
              : of(false),
          }).pipe(map((others) => ({ ...digest, ...others }))),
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
  protected readonly sections = computed(() => sectionsOf(this.stored.value()));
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

  /** What the page has loaded or saved last: where it still says the same, others may have changed the digest since. */
  private known: Pick<DigestForPost, 'translatedMessageWithTitle' | 'imageUrl'> = {
    translatedMessageWithTitle: {},
    imageUrl: null,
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

  protected async saveData(): Promise<void> {
    if (!this.editor().check()) {
      return;
    }
    // The editor goes on writing into its record.
    const story = structuredClone(this.story.value);
    const imageUrl = this.bannerImageSrc();
    const { known } = this;
    this.isSaving.set(true);
    this.isOtherChanged.set(false);
    const isSaved = await this.stored.change(
      (digest) => ({
        ...digest,
        translatedMessageWithTitle: {
          ...digest.translatedMessageWithTitle,
          ...changesOf(story, known.translatedMessageWithTitle),
        },
        imageUrl: imageUrl === known.imageUrl ? digest.imageUrl : imageUrl,
      }),
      (digest) =>
        this.digestService.postDigest({
          translatedMessageWithTitle: digest.translatedMessageWithTitle!,
          imageUrl: this.hasBanner() ? digest.imageUrl : null,
          sectionsEnabled: flagsOf(digest),
        }),
    );
    this.isSaving.set(false);
    if (!isSaved) {
      this.isOtherChanged.set(true);
      return;
    }
    this.known = { translatedMessageWithTitle: story, imageUrl };
    for (const [id, { content }] of Object.entries(story)) {
      if (this.edited.has(Number(id))) {
        this.edited.settle(Number(id), content, this.story.value[Number(id)]?.content);
      }
    }
  }

  protected chooseSection(name: string, isOn: boolean): void {
    void this.stored.change(
      (digest) => ({ ...digest, sectionsEnabled: { ...digest.sectionsEnabled, [name]: isOn } }),
      (digest) => this.digestService.postDigestSections(flagsOf(digest)).pipe(filter(Boolean)),
    );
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
        tap({ error: () => progress.close() }),
        // The next one may go out later now.
        switchMap(() => this.digestService.getDigest()),
      )
      .subscribe({
        next: ({ nextDigestDate }) => this.digest.update((digest) => digest && { ...digest, nextDigestDate }),
        error: failureIsTold,
      });
  }

  private start({ translatedMessageWithTitle, imageUrl }: DigestDto): void {
    this.known = { translatedMessageWithTitle: translatedMessageWithTitle ?? {}, imageUrl };
    this.story.setValue(structuredClone(this.known.translatedMessageWithTitle));
    this.bannerImageSrc.set(imageUrl);
  }
}

/** In the order of the back end. Albums have no place in the digest, whatever it says. */
const sectionsOf = (digest: DigestDto | null) =>
  Object.entries(digest?.sectionsEnabled ?? {}).flatMap(([name, isOn]) => {
    const type = DigestSectionType[(name.charAt(0).toUpperCase() + name.slice(1)) as keyof typeof DigestSectionType];
    return type === undefined || type === DigestSectionType.AlbumsAndPhotos ? [] : { type, name, isOn };
  });

const flagsOf = (digest: DigestDto): DigestSections =>
  Object.fromEntries(sectionsOf(digest).map(({ type, isOn }) => [type, isOn]));

/** The languages in which the story says something else than it did. */
const changesOf = (story: LocalMessages, former: LocalMessages): LocalMessages =>
  Object.fromEntries(
    Object.entries(story).filter(
      ([id, message]) => !ObjectHelper.isDeepEqual(message, former[Number(id)] ?? emptyMessage()),
    ),
  );
