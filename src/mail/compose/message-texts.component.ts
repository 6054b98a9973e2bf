import { Component, inject, linkedSignal } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { MatInput } from '@angular/material/input';
import { FileHelper } from '../../core/files/file-helper';
import type { CroppedImage } from '../../shared/files/cropped-image';
import { ImageSelectAndCropComponent } from '../../shared/files/image-select-and-crop.component';
import { FORM_FIELD } from '../../shared/form-field/form-field';
import { TabBarDirective } from '../../shared/page-layout/tab-bar.directive';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { mailSettings } from '../../shared/rich-text/editor-settings';
import { RichTextComponent } from '../../shared/rich-text/rich-text.component';
import { MessageDraft } from './message-draft';
import { MessageProblemComponent } from './message-problem.component';

/** The words of a message in every language of the platform, and its banner. */
@Component({
  selector: 'message-texts',
  imports: [
    FORM_FIELD,
    ImageSelectAndCropComponent,
    MatInput,
    MessageProblemComponent,
    ReactiveFormsModule,
    RichTextComponent,
    TabBarDirective,
    TranslatePipe,
  ],
  templateUrl: './message-texts.component.html',
  host: { class: 'stack' },
})
export class MessageTextsComponent {
  protected readonly draft = inject(MessageDraft);
  protected readonly mailSettings = mailSettings;
  protected readonly bannerRatio = 618 / 182;
  /** The picker shows a new picture before it has been uploaded. */
  protected readonly shownBanner = linkedSignal<string | File | null, string | null | undefined>({
    source: () => this.draft.values().banner,
    computation: (banner, shown) => (banner instanceof File ? shown?.value : banner),
  });

  /** How many of its three texts a language lacks. */
  protected missingIn(languageId: number): number {
    return Object.values(this.draft.values().texts[languageId] ?? {}).filter((text) => !text).length;
  }

  protected upload(image: CroppedImage | null): void {
    if (image instanceof Blob) {
      this.draft.changeBanner(FileHelper.blobToFile(image, image.fileName));
    }
  }
}
