import { NgTemplateOutlet } from '@angular/common';
import { afterNextRender, Component, computed, inject, Injector, linkedSignal, signal } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { type FormArray, type FormControl, ReactiveFormsModule } from '@angular/forms';
import { MatAutocompleteModule } from '@angular/material/autocomplete';
import { MatIcon } from '@angular/material/icon';
import { MatInput } from '@angular/material/input';
import { ActivatedRoute, RouterLink } from '@angular/router';
import { finalize, map, type Observable, of, startWith, switchMap } from 'rxjs';
import type { CategoryFieldForSelect } from '../../core/category-fields/category-fields-for-select';
import { FieldControlType } from '../../core/category-fields/field-control-type';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { NoticesService } from '../../core/feedback/notices.service';
import { FileHelper } from '../../core/files/file-helper';
import { SocialMediaType, SocialMediaTypeNames } from '../../core/member/social-media-type';
import { UsersService } from '../../core/member/users.service';
import { namePage } from '../../core/navigation/page-name';
import { MentorshipItemType } from '../../core/offers/mentorship-item-type';
import { SharedForm } from '../../core/saving/shared-form';
import { HorizontalSettingsService } from '../../core/settings/horizontal-settings.service';
import { LanguageService } from '../../core/translations/language.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import type { Company } from '../../shared/company/company';
import { CompanySearchService } from '../../shared/company/company-search.service';
import { nameAndPlaceOf } from '../../shared/company/title-with-subtitle';
import { DateFieldComponent } from '../../shared/date-range/date-field.component';
import { IfPageDirective } from '../../shared/directives/if-page.directive';
import type { CroppedImage } from '../../shared/files/cropped-image';
import { ImageSelectAndCropComponent } from '../../shared/files/image-select-and-crop.component';
import { FORM_FIELD } from '../../shared/form-field/form-field';
import { FieldErrorPipe } from '../../shared/form-field/field-error.pipe';
import { SaveBarComponent } from '../../shared/form-field/save-bar.component';
import { LocationComponent } from '../../shared/location/location.component';
import { PageHeadComponent } from '../../shared/page-layout/page-head.component';
import { AutoFormatPhoneFieldComponent } from '../../shared/phone-number/auto-format-phone-field.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { SelectFilterComponent } from '../../shared/selects/select-filter.component';
import { protectChanges } from '../../shared/unsaved-changes/protect-changes';
import { nameOf } from '../model/profile-fields';
import type { UserProfile, UserProfileForEdit } from '../model/user-profile';
import type { ProfileOptions } from '../profile.resolvers';
import { UserProfileService } from '../user-profile.service';
import { editedProfile } from './edited-profile';
import {
  ANSWER_LENGTH,
  answerGroup,
  type AnswerGroup,
  buildProfileForm,
  isNamed,
  jobGroup,
  type JobGroup,
  socialNetworks,
  SUMMARY_LENGTH,
} from './profile-form';

const MOST_JOBS = 10;
const MOST_BLOCKS = 5;

/** The whole profile in one form. The photo is stored at once, everything else with the button. */
@Component({
  selector: 'edit-user-profile',
  imports: [
    AutoFormatPhoneFieldComponent,
    DateFieldComponent,
    FieldErrorPipe,
    IfPageDirective,
    ImageSelectAndCropComponent,
    LocationComponent,
    MatAutocompleteModule,
    FORM_FIELD,
    MatIcon,
    MatInput,
    NgTemplateOutlet,
    PageHeadComponent,
    ReactiveFormsModule,
    RouterLink,
    SaveBarComponent,
    SelectFilterComponent,
    TranslatePipe,
  ],
  templateUrl: './edit-user-profile.component.html',
  styleUrl: './edit-user-profile.component.scss',
  host: {
    class: 'stack narrow',
    '(document:mousedown)': 'isPressing = true',
    '(document:mouseup)': 'isPressing = false',
  },
})
export class EditUserProfileComponent {
  private readonly injector = inject(Injector);
  private readonly userProfileService = inject(UserProfileService);
  private readonly notices = inject(NoticesService);
  private readonly languageService = inject(LanguageService);
  private readonly eventLogService = inject(EventLogService);
  private readonly companySearchService = inject(CompanySearchService);
  private readonly currentUser = inject(UsersService).currentUser;
  private readonly routeData = toSignal(inject(ActivatedRoute).data, { requireSync: true });

  protected isPressing = false;
  protected readonly summaryLength = SUMMARY_LENGTH;
  protected readonly answerLength = ANSWER_LENGTH;
  protected readonly socialNetworks = socialNetworks;
  protected readonly schoolName = [{ replace: '#SchoolName#', with: inject(HorizontalSettingsService).schoolName }];

  protected readonly options = computed(() => this.routeData()['optionsForSelect'] as ProfileOptions);
  protected readonly fields = computed(() => this.options().categoryFieldForSelectCollection);
  /** As the back end has it. */
  protected readonly profile = linkedSignal(() => this.routeData()['userProfileForEdit'] as UserProfile);
  protected readonly isMine = computed(() => this.currentUser()?.id === this.profile().id);
  /** Another member's address brings another form; saving keeps this one. */
  protected readonly form = computed(() =>
    buildProfileForm(this.routeData()['userProfileForEdit'] as UserProfile, this.options()),
  );
  private readonly shared = new SharedForm(
    this.form,
    () => this.readAnew(),
    ({ profile, options }) => buildProfileForm(profile, options),
  );
  /** The photo of the member on show goes with the next save. */
  protected readonly isRemoveImage = linkedSignal({ source: this.routeData, computation: () => false });
  private readonly photo = computed(() => (this.isRemoveImage() ? null : this.profile().photoUrl));
  /** The picker shows a new picture before it has been uploaded. */
  protected readonly shownPhoto = linkedSignal<string | null | undefined>(() => this.photo());
  protected readonly isSaving = signal(false);

  protected readonly offers = computed(() => {
    const items = this.options().mentorshipItemForSelectCollection;
    return [
      { key: 'offerHelp', icon: 'support', type: MentorshipItemType.OfferHelp, items: items.offerHelpItems },
      { key: 'seekHelp', icon: 'support', type: MentorshipItemType.SeekHelp, items: items.seekHelpItems },
      {
        key: 'offerMentoring',
        icon: 'co_present',
        type: MentorshipItemType.OfferMentoring,
        items: items.offerMentoringItems,
      },
      {
        key: 'seekMentoring',
        icon: 'co_present',
        type: MentorshipItemType.SeekMentoring,
        items: items.seekMentoringItems,
      },
    ].filter((offer) => offer.items.length > 0);
  });
  protected readonly companies = toSignal(
    toObservable(this.form).pipe(
      switchMap(({ controls }) => {
        const { company } = controls.personal.controls;
        const typed$ = company.valueChanges.pipe(map((value) => (typeof value === 'string' ? value : '')));
        return this.companySearchService.suggest(typed$, 300).pipe(
          map((companies) => companies.map(nameAndPlaceOf)),
          startWith([]),
        );
      }),
    ),
  );

  constructor() {
    namePage(() => nameOf(this.profile()));
    protectChanges(() => this.form().dirty || this.isRemoveImage());
  }

  protected titleOf(company: Company | string | null): string {
    return typeof company === 'string' ? company : (company?.title ?? '');
  }

  protected labelOfLink(type: SocialMediaType): string {
    const name = this.languageService.translate(SocialMediaTypeNames[type]);
    const key = isNamed(type) ? 'enterYourSocialMediaUsername' : 'enterYourSocialMediaUrl';
    return this.languageService.translate(key).replace('#SocialMedia#', () => name);
  }

  /** The networks' outlines bear their names. */
  protected iconOfLink(type: SocialMediaType): string {
    return type === SocialMediaType.CalendarApp
      ? 'event'
      : SocialMediaTypeNames[type].toLowerCase().replaceAll(' ', '-');
  }

  protected isSelect({ fieldControlType }: CategoryFieldForSelect): boolean {
    return [FieldControlType.SingleSelectControl, FieldControlType.MultiSelectControl].includes(fieldControlType);
  }

  protected isMultiple({ fieldControlType }: CategoryFieldForSelect): boolean {
    return fieldControlType === FieldControlType.MultiSelectControl;
  }

  /** Another block once the last one says something. */
  protected mayAdd(blocks: FormArray<AnswerGroup>, fields: readonly CategoryFieldForSelect[]): boolean {
    const last = Object.values(blocks.at(-1)?.value ?? {});
    return fields.length > 1 && blocks.length < MOST_BLOCKS && blocks.valid && last.some((answer) => !isEmpty(answer));
  }

  protected addBlock(blocks: FormArray<AnswerGroup>, fields: readonly CategoryFieldForSelect[]): void {
    blocks.push(answerGroup(fields));
    blocks.markAsDirty();
  }

  /** An entry that was emptied goes, unless it is the last: there the member goes on writing. */
  protected leave({ currentTarget, relatedTarget }: FocusEvent, entry: AnswerGroup | JobGroup): void {
    const list = entry.parent as FormArray;
    const goTo = (place: EventTarget | null) => {
      const isLeft = !isWithin(currentTarget as Element, place as Element | null);
      if (isLeft && list.at(-1) !== entry && Object.values(entry.value).every(isEmpty)) {
        this.remove(list, entry);
      }
    };
    if (this.isPressing) {
      // What is being pressed must not move away from under the mouse.
      document.addEventListener('mouseup', ({ target }) => goTo(target), { once: true });
    } else {
      // Nothing takes the focus from a field while its member looks at another window.
      goTo(relatedTarget ?? document.activeElement);
    }
  }

  /** An entry that is taken away is left, too, but has gone by then. */
  protected remove(list: FormArray, entry: AnswerGroup | JobGroup): void {
    const index = list.controls.indexOf(entry);
    if (index >= 0) {
      list.removeAt(index);
      list.markAsDirty();
    }
  }

  /** The button is switched off until the new entry says something. */
  protected enterLast({ currentTarget }: Event): void {
    const { parentElement } = currentTarget as HTMLElement;
    // The first entry brings the list with it.
    const enter = () => {
      const entry = parentElement!.previousElementSibling!.lastElementChild!;
      entry.querySelector<HTMLElement>('input, button')!.focus();
    };
    afterNextRender(enter, { injector: this.injector });
  }

  protected mayAddJob(jobs: FormArray<JobGroup>): boolean {
    return jobs.length < MOST_JOBS && jobs.valid;
  }

  protected addJob(jobs: FormArray<JobGroup>): void {
    jobs.push(jobGroup({}, this.fields().industryField?.isMandatory));
    jobs.markAsDirty();
  }

  protected offerControl(id: number): FormControl<boolean> {
    return this.form().controls.offers.controls[id]!;
  }

  /** A new photo is stored at once. */
  protected submitPhotoUpload(image: CroppedImage | null): void {
    if (!image || !('dataUrl' in image)) {
      return;
    }
    const wasRemoved = this.isRemoveImage();
    const showFormer = () => {
      this.isRemoveImage.set(wasRemoved);
      this.shownPhoto.set(this.photo());
    };
    // A save in the meantime must not take it for the one that was to go.
    this.isRemoveImage.set(false);
    this.shownPhoto.set(image.dataUrl);
    const file = FileHelper.blobToFile(FileHelper.dataUrlToBlob(image.dataUrl), image.fileName);
    this.userProfileService.uploadPhoto(file, this.profile().id).subscribe({
      next: (photoUrl) => {
        if (photoUrl) {
          this.profile.update((profile) => ({ ...profile, photoUrl, imageGuid: profile.imageGuid ?? photoUrl }));
          this.showOwnPhoto(photoUrl);
          this.notices.tell('uploadSuccessful');
        } else {
          showFormer();
        }
      },
      error: showFormer,
    });
  }

  protected submitForm(): void {
    this.isSaving.set(true);
    this.eventLogService.log('userend', 'profile_edit', {
      type: String(this.currentUser()?.id),
      target: String(this.profile().id),
    });
    this.shared
      .save((values, { profile, options, companyId }) => {
        const edited = editedProfile(profile, values, options, this.isRemoveImage());
        const { company } = edited.userProfile;
        if (company?.id === 0) {
          company.id = companyId;
        }
        return this.userProfileService.updateUserProfile(edited).pipe(map(() => edited));
      })
      .pipe(finalize(() => this.isSaving.set(false)))
      .subscribe({
        next: (edited) => {
          this.showSaved(edited);
          this.notices.tell('UpdateSuccessful');
        },
        error: failureIsTold,
      });
  }

  /** A name may have been typed in full before its suggestion came. */
  private typedCompanyId(): Observable<number> {
    const { company } = this.form().controls.personal.getRawValue();
    return typeof company === 'string' && company.trim() ? this.companySearchService.idOf(company) : of(0);
  }

  /** With its fields: by the time it arrives somebody else may be on show, who has others. */
  private readAnew() {
    const options = this.options();
    const { id } = this.profile();
    return this.typedCompanyId().pipe(
      switchMap((companyId) =>
        this.userProfileService
          .getUserProfile(id, true)
          .pipe(map((profile) => profile && { profile, options, companyId })),
      ),
    );
  }

  private showSaved({ userProfile, isRemoveImage }: UserProfileForEdit): void {
    if (userProfile.id !== this.profile().id) {
      return;
    }
    // A photo that was uploaded meanwhile stays on show.
    this.profile.update(({ photoUrl, imageGuid }) => ({ ...userProfile, photoUrl, imageGuid }));
    if (isRemoveImage && this.isRemoveImage()) {
      this.profile.update((profile) => ({ ...profile, photoUrl: null, imageGuid: null }));
      this.isRemoveImage.set(false);
      this.showOwnPhoto(userProfile.defaultUserIconUrl ?? '');
    }
  }

  private showOwnPhoto(photoUrl: string): void {
    this.currentUser.update((user) => (user?.id === this.profile().id ? { ...user, photoUrl } : user));
  }
}

/** Neither a choice nor a word. The dates of a job say nothing by themselves. */
const isEmpty = (answer: unknown): boolean =>
  typeof answer !== 'number' && !(answer as ArrayLike<unknown> | null)?.length;

/** The lists and calendars of an entry open outside of it. */
const isWithin = (entry: Element, place: Element | null): boolean =>
  entry.contains(place) || Boolean(place?.closest('.cdk-overlay-container'));
