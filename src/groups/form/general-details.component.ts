import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { MatIcon } from '@angular/material/icon';
import { MatInput } from '@angular/material/input';
import { injectGroupOfPage } from '../../core/groups/group-data';
import { LanguageService } from '../../core/translations/language.service';
import { ImageSelectAndCropComponent } from '../../shared/files/image-select-and-crop.component';
import { FORM_FIELD } from '../../shared/form-field/form-field';
import { FieldErrorPipe } from '../../shared/form-field/field-error.pipe';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { RichTextComponent } from '../../shared/rich-text/rich-text.component';
import { followForm } from '../../shared/form-field/follow-form';
import type { GroupDetails } from './group-details';
import { type GeneralDetailsForm, LONGEST_DESCRIPTION } from './group-form';

/** The fields that say who a group is: its name, website, description and pictures. */
@Component({
  selector: 'general-details',
  imports: [
    FieldErrorPipe,
    FORM_FIELD,
    ImageSelectAndCropComponent,
    MatIcon,
    MatInput,
    ReactiveFormsModule,
    RichTextComponent,
    TranslatePipe,
  ],
  templateUrl: './general-details.component.html',
  styles: `
    .halves {
      align-items: stretch;
    }
  `,
  host: { class: 'stack' },
})
export class GeneralDetailsComponent {
  private readonly languageService = inject(LanguageService);
  private readonly groupOfPage = injectGroupOfPage();

  readonly group = input.required<GeneralDetailsForm>();
  /** The group whose pictures are on show; a new one has none. */
  readonly details = input<GroupDetails>();
  /** Starts the ids of the fields. */
  readonly testIdValue = input('');

  protected readonly longestDescription = LONGEST_DESCRIPTION;
  protected readonly nameKey = computed(() => {
    const group = this.groupOfPage();
    // The portal's pages hold its own name, and the form for a new initiative.
    const isPortal = group?.isVolunteer && !group.isInitiative && this.details();
    return isPortal ? 'name' : group?.isVolunteer ? 'InitiativeName' : 'GroupName';
  });
  protected readonly pictures = [
    {
      control: 'logoImage' as const,
      id: 'logo-image',
      testId: 'gen-details-logo-img',
      key: 'Logo',
      titleKey: 'EditGroupLogo',
      ratio: 1,
      height: 210,
      usual: () => this.details()?.defaultLogoUrl,
      shown: linkedSignal<string | null | undefined>(() => this.details()?.logoUrl),
    },
    {
      control: 'bannerImage' as const,
      id: 'banner-image',
      testId: 'gen-details-banner-img',
      key: 'Banner',
      titleKey: 'EditGroupBanner',
      ratio: 932 / 223,
      height: 150,
      usual: () => this.details()?.defaultBannerUrl,
      shown: linkedSignal<string | null | undefined>(() => this.details()?.bannerUrl),
    },
  ];
  protected readonly limitInfo = computed(() => {
    const size = this.languageService.translate('fileUploadMaxSize').replace('#size#', '10 MB');
    return `${this.languageService.translate('uploadPhoto')}: ${size}`;
  });

  constructor() {
    followForm(this.group);
  }

  /** The group gets the usual picture back. */
  protected remove({ control, shown, usual }: (typeof this.pictures)[number]): void {
    const field = this.group().controls[control];
    shown.set(usual());
    field.setValue(null);
    field.markAsDirty();
  }
}
