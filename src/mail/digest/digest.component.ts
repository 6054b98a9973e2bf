/*
 * Edits, previews and sends the digest. Loading reads the stored record, then the designer token
 * and the check for recipients, and fills the text editor from the result. Text and banner wait in
 * signals until saveData posts them together, while a section switch is posted at once; both go
 * through the same SavedWhole. The waiting changes add up in hasChanges, which guards leaving the
 * page and, together with isBusy, stops a sending that was asked for. Sending asks for approval,
 * posts, and then reads the date of the next digest anew.
 */
import { Component, computed, inject, linkedSignal, signal, viewChild } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { MatDialog } from '@angular/material/dialog';
import { MatIcon } from '@angular/material/icon';
import { RouterLink } from '@angular/router';
import {
  catchError,
  filter,
  finalize,
  forkJoin,
  ignoreElements,
  map,
  of,
  type Subscription,
  switchMap,
  tap,
} from 'rxjs';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { FileHelper } from '../../core/files/file-helper';
import { orElse } from '../../core/helpers/or-else';
import { isHeld } from '../../core/saving/hold';
import { SavedWhole } from '../../core/saving/saved-whole';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { BeePluginType } from '../../shared/designer/bee-plugin-type';
import type { ApproveDialogData } from '../../shared/dialogs/ready-made/approve-dialog-data';
import { ApproveDialogComponent } from '../../shared/dialogs/ready-made/approve-dialog.component';
import { injectAsk } from '../../shared/dialogs/ready-made/ask';
import type { CroppedImage } from '../../shared/files/cropped-image';
import { ImageSelectAndCropComponent } from '../../shared/files/image-select-and-crop.component';
import { LocalMessageWithTitleComponent } from '../../shared/messages/local-message-with-title.component';
import { SharedMessages } from '../../shared/messages/shared-messages';
import { PageHeadComponent } from '../../shared/page-layout/page-head.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { StyleFormatsCustomEnum } from '../../shared/rich-text/style-formats-custom-enum';
import { protectChanges } from '../../shared/unsaved-changes/protect-changes';
import { AwaitedComponent } from '../../shared/widgets/awaited.component';
import { type EmailEntry, EmailListComponent } from '../compose/email-list.component';
import { type DigestDto, type DigestSections, DigestSectionType } from '../model/digest';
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
  /**
   * Throws when read while no editor is rendered, so the methods that use it rely on the editor
   * being on the page.
   */
  private readonly editor = viewChild.required(LocalMessageWithTitleComponent);

  private readonly stored = new SavedWhole((options) => this.digestService.getDigest(options));
  /**
   * The record comes first because both further requests depend on it: the token is asked for only
   * with the designer on, the check only with a next date. forkJoin waits for both, so the page
   * gets them merged into one value. The token request has no fallback, so its error fails the
   * whole load.
   */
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
        tap(({ translatedMessageWithTitle }) => this.story.fill(translatedMessageWithTitle ?? {})),
      ),
  });
  /** Without the designer, or beside what it makes. */
  protected readonly hasBanner = computed(() => {
    // Needs a loaded digest, as the value is undefined before and taking it apart would throw.
    // With the designer on and no separated banner the result is false, and saveData then posts
    // null as the image.
    const { isBeePluginEnabled, isDigestBannerSeparated } = this.digest.value()!;
    return !isBeePluginEnabled || Boolean(isDigestBannerSeparated);
  });

  protected readonly story = new SharedMessages();
  /** Nothing unless it was changed here, null once it is taken away. */
  private readonly newBanner = signal<string | null | undefined>(undefined);
  /**
   * Compares with undefined instead of using ??, because null is a choice too. With a.png stored,
   * undefined gives a.png, null gives no banner and b.png gives b.png.
   */
  private readonly bannerImageSrc = computed(() => {
    const banner = this.newBanner();
    return banner === undefined ? this.stored.value()?.imageUrl : banner;
  });
  /** The picker shows a new picture before it has been uploaded. */
  protected readonly shownBanner = linkedSignal<string | null | undefined>(() => this.bannerImageSrc());
  protected readonly sections = computed(() => sectionsOf(this.stored.value()));
  protected readonly emailsList = new FormControl<readonly EmailEntry[]>([], { nonNullable: true });
  protected readonly isNoAddressValid = signal(false);
  /** A subject is being typed, or a subject, a text or a design is another than is stored. */
  protected readonly isStoryChanged = signal(false);
  /** Something was drawn that the designer has not saved. */
  protected readonly hasDrawing = signal(false);
  /** A new banner has no address yet. */
  private readonly isUploading = signal(false);
  /**
   * Kept so that a newer picture or a removal can cancel the request; a late answer would
   * otherwise replace the later choice in newBanner.
   */
  private upload?: Subscription;
  /**
   * A banner that was taken away is null and so counts as a change as well.
   */
  protected readonly hasChanges = computed(
    () => this.isStoryChanged() || this.hasDrawing() || this.isUploading() || this.newBanner() !== undefined,
  );
  /** What is on show is still on its way to the back end, which sends what it has. */
  protected readonly isBusy = computed(
    () => this.stored.isSaving() || this.isUploading() || isHeld(this.story.control),
  );
  protected readonly isAsking = signal(false);

  protected readonly designer = BeePluginType.Digest;
  protected readonly sectionNames = DigestSectionType;
  protected readonly styles = {
    isStyleFormatsCustom: true,
    styleFormatsCustomEnum: StyleFormatsCustomEnum.Heading1And2Only,
  };

  constructor() {
    // Passed as a function, so that the state is read when the guard asks and not when the page is
    // built.
    protectChanges(() => this.hasChanges());
  }

  /** The record takes a subject once its field is left. */
  protected noteTyping(field: EventTarget | null): void {
    // While the subject is typed the record still holds the old one, so the field is compared too.
    // With News in the record, News! gives true, and typing back to News gives false unless the
    // record itself has changes.
    const { title } = this.story.textIn(this.editor().selectedLang());
    this.isStoryChanged.set(this.story.hasChanges() || (field as HTMLInputElement).value !== title);
  }

  /**
   * Counts from the record alone, which replaces whatever noteTyping found in a field.
   */
  protected noteChange(): void {
    this.isStoryChanged.set(this.story.hasChanges());
  }

  /** Whoever goes on to another language has agreed to lose it. */
  protected dropDrawing(): void {
    this.hasDrawing.set(false);
    this.noteChange();
  }

  /**
   * Uploads the cropped picture and keeps its address in newBanner, which saveData then stores
   * with the digest. Null does nothing here.
   */
  protected sendBanner(image: CroppedImage | null): void {
    if (image instanceof Blob) {
      // Has to come before isUploading is set: cancelling runs the finalize of the old upload,
      // which sets it to false. In the other order the new upload would run without being shown as
      // running.
      this.upload?.unsubscribe();
      this.isUploading.set(true);
      this.upload = this.digestService
        .postDigestBanner(FileHelper.blobToFile(image, image.fileName))
        .pipe(finalize(() => this.isUploading.set(false)))
        .subscribe({
          next: (address) => this.newBanner.set(address),
          // The picker already shows the picture that failed. Its source has not changed, so the
          // linked signal does not go back by itself and is set by hand.
          error: () => this.shownBanner.set(this.bannerImageSrc()),
        });
    }
  }

  protected removeBanner(): void {
    this.upload?.unsubscribe();
    // Null marks the removal as something to save; undefined would bring the stored banner back.
    this.newBanner.set(null);
  }

  /**
   * Posts texts, banner and section flags as one digest, and nothing when the editor's check
   * fails. Texts and banner are copied before the wait, so that what changes during the request
   * can be told from what was saved.
   */
  protected async saveData(): Promise<void> {
    this.hasDrawing.set(false);
    if (!this.editor().check()) {
      return;
    }
    // The editor goes on writing into its record.
    const story = { ...this.story.control.value };
    const banner = this.newBanner();
    // The first function makes the new record out of the digest it is handed, the second posts
    // that record. A banner that was not touched keeps the address the digest has.
    const isSaved = await this.stored.change(
      (digest) => ({
        ...digest,
        translatedMessageWithTitle: this.story.over(digest.translatedMessageWithTitle ?? {}, story),
        imageUrl: banner === undefined ? digest.imageUrl : banner,
      }),
      (digest) =>
        this.digestService.postDigest({
          translatedMessageWithTitle: digest.translatedMessageWithTitle!,
          imageUrl: this.hasBanner() ? digest.imageUrl : null,
          sectionsEnabled: flagsOf(digest),
        }),
    );
    if (isSaved) {
      this.story.settle(story);
      this.story.fill(this.stored.saved()!.translatedMessageWithTitle!);
      // Comes after settle and fill, since it reads what they leave in the record.
      this.noteChange();
      // Cleared only if it is still the banner that was saved. If a.png was saved and b.png
      // arrived meanwhile, b.png stays and hasChanges remains true.
      this.newBanner.update((latest) => (latest === banner ? undefined : latest));
    }
  }

  /**
   * Replaces one flag under the name that the back end uses and posts all flags at once, without
   * waiting for saveData. The request passes on no value when the answer is false, nor after an
   * error, when the record is read again.
   */
  protected chooseSection(name: string, isOn: boolean): void {
    void this.stored.change(
      (digest) => ({ ...digest, sectionsEnabled: { ...digest.sectionsEnabled, [name]: isOn } }),
      (digest) =>
        this.digestService.postDigestSections(flagsOf(digest)).pipe(
          filter(Boolean),
          // They may be stored all the same, with only the answer lost.
          catchError(() => this.stored.load().pipe(ignoreElements())),
        ),
    );
  }

  protected sendPreview(): void {
    const entries = this.emailsList.value;
    const addresses = entries.filter(({ invalid }) => !invalid).map(({ value }) => value);
    // True only if something was entered and none of it is valid. An empty list is posted as it
    // is, and of one valid and one invalid entry only the valid one is sent.
    this.isNoAddressValid.set(entries.length > 0 && addresses.length === 0);
    if (!this.isNoAddressValid()) {
      this.digestService.postDigestPreview(addresses).subscribe({ error: failureIsTold });
    }
  }

  /**
   * isAsking covers the question to the back end, not the dialog after it, and ends alike on an
   * answer, a dropped answer and an error.
   */
  protected openSendNowDialog(): void {
    if (this.editor().check()) {
      this.isAsking.set(true);
      this.digestService
        .isSendToMailingListsAndAnyDigestSentToday()
        .pipe(
          // Whoever has changed something meanwhile sees that it has to be saved first.
          filter(() => !this.hasChanges() && !this.isBusy()),
          finalize(() => this.isAsking.set(false)),
        )
        .subscribe({ next: (isSentToday) => void this.askToSend(isSentToday), error: failureIsTold });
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
    // Logged before the request, so a sending that fails is in the log too.
    this.eventLogService.log('adminend', 'digest_send');
    const progress = this.dialog.open<ApproveDialogComponent, ApproveDialogData>(ApproveDialogComponent, {
      data: {
        dialogContentKey: 'DigestSendNowContinueDialogContent',
        approveButtonTextKey: 'closeDialogBtn',
        cancelable: false,
      },
      width: '320px',
    });
    // The tap stands before the switchMap, so only a failed sending closes the dialog. An error in
    // reading the digest afterwards leaves it open.
    this.digestService
      .postDigestSendNow()
      .pipe(
        tap({ error: () => progress.close() }),
        // The next one may go out later now.
        switchMap(() => this.digestService.getDigest()),
      )
      .subscribe({
        // Changes the date alone and does not run the stream again, which would fill the story
        // anew over unsaved texts.
        next: ({ nextDigestDate }) => this.digest.update((digest) => digest && { ...digest, nextDigestDate }),
        error: failureIsTold,
      });
  }
}

/** In the order of the back end. Albums have no place in the digest, whatever it says. */
const sectionsOf = (digest: DigestDto | null) =>
  Object.entries(digest?.sectionsEnabled ?? {}).flatMap(([name, isOn]) => {
    // The key albumsAndPhotos becomes AlbumsAndPhotos, the way the enum writes its names. A key
    // that the enum does not have gives undefined and is left out.
    const type = DigestSectionType[(name.charAt(0).toUpperCase() + name.slice(1)) as keyof typeof DigestSectionType];
    return type === undefined || type === DigestSectionType.AlbumsAndPhotos ? [] : { type, name, isOn };
  });

/**
 * Keyed by the type and not by the name, and without the sections that sectionsOf leaves out.
 */
const flagsOf = (digest: DigestDto): DigestSections =>
  Object.fromEntries(sectionsOf(digest).map(({ type, isOn }) => [type, isOn]));
