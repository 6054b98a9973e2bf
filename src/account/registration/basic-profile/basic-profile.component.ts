import { LowerCasePipe } from '@angular/common';
import { Component, computed, DestroyRef, effect, ElementRef, inject, signal } from '@angular/core';
import { rxResource, takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { MatIcon } from '@angular/material/icon';
import { MatInput } from '@angular/material/input';
import { ActivatedRoute, Router, RouterLink } from '@angular/router';
import { finalize, forkJoin, map, type Observable, type Subscription, tap } from 'rxjs';
import { CategoryFieldSectionType } from '../../../core/category-fields/category-field-section-type';
import { CategoryFieldType } from '../../../core/category-fields/category-field-type';
import { isNativeApp } from '../../../core/device/native-app';
import { failureIsTold } from '../../../core/feedback/failure-is-told';
import { RegistrationSettingsService } from '../../../core/registration/registration-settings.service';
import { LanguageService } from '../../../core/translations/language.service';
import { EventLogService } from '../../../core/usage-events/event-log.service';
import { notBlank } from '../../../core/validators/not-blank';
import { ZnValidators } from '../../../core/validators/zn-validators';
import { DialogComponent } from '../../../shared/dialogs/dialog.component';
import type { EducationChange } from '../../../shared/education/education-change';
import { type EducationAnswers, noAnswers } from '../../../shared/education/education-row';
import { EducationComponent } from '../../../shared/education/education.component';
import type { CroppedImage } from '../../../shared/files/cropped-image';
import { ImageSelectAndCropComponent } from '../../../shared/files/image-select-and-crop.component';
import { FORM_FIELD } from '../../../shared/form-field/form-field';
import { EmailVerificationComponent } from '../../../shared/messages/email-verification.component';
import { SafeHtmlPipe } from '../../../shared/pipes/safe-html.pipe';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { LoadFailureComponent } from '../../../shared/widgets/load-failure.component';
import { SelectComponent } from '../../../shared/selects/select.component';
import { EmailFieldComponent } from '../../fields/email-field.component';
import { PasswordFieldsComponent } from '../../fields/password-fields.component';
import { focusFirstError } from '../../../shared/form-field/focus-first-error';
import { SendingDirective } from '../../../shared/form-field/sending.directive';
import { PasswordMatchValidator } from '../../password-match.validator';
import { RegisterService } from '../../register.service';
import { newMember } from './new-member';
import { type RegistrationDraft, RegistrationState } from '../registration-state';
import { readRegistrationEntry } from './read-registration-entry';
import { SignUpService } from './sign-up.service';

const MAX_DEGREES = 5;
const MAX_NAME_LENGTH = 40;
const personalFieldTypes = [
  CategoryFieldType.PronounsField,
  CategoryFieldType.MaidenNameField,
  CategoryFieldType.UniqueIdField,
  CategoryFieldType.DateOfBirthField,
];

const nameControl = (value: string) =>
  new FormControl(value, {
    nonNullable: true,
    validators: [Validators.required, notBlank, Validators.maxLength(MAX_NAME_LENGTH), Validators.pattern('^[^<>]*$')],
  });

/** The first step, in which a visitor becomes a member. */
@Component({
  selector: 'basic-profile',
  imports: [
    DialogComponent,
    EducationComponent,
    EmailFieldComponent,
    EmailVerificationComponent,
    FORM_FIELD,
    ImageSelectAndCropComponent,
    LowerCasePipe,
    LoadFailureComponent,
    MatIcon,
    MatInput,
    PasswordFieldsComponent,
    ReactiveFormsModule,
    RouterLink,
    SafeHtmlPipe,
    SelectComponent,
    SendingDirective,
    TranslatePipe,
  ],
  templateUrl: './basic-profile.component.html',
  styleUrl: '../registration-step.scss',
  host: { class: 'stack' },
})
export class BasicProfileComponent {
  private readonly state = inject(RegistrationState);
  private readonly registerService = inject(RegisterService);
  private readonly registrationSettingsService = inject(RegistrationSettingsService);
  private readonly signUpService = inject(SignUpService);
  private readonly languageService = inject(LanguageService);
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute).snapshot;
  private readonly destroyRef = inject(DestroyRef);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  protected readonly entry = this.takeEntry();
  /** What this tab kept of an earlier visit, or from before a reload. */
  private readonly saved = this.state.draft().basicProfile;
  protected readonly isInvitedAdmin = this.entry.provider === 'adminInvite';
  protected readonly isEmailRegistration = this.isInvitedAdmin || this.entry.provider === 'email';
  protected readonly showInvalidInvitationLink = signal(this.isInvitedAdmin && !this.entry.email);
  /** The app has no tabs: there the legal pages lead back to what was typed. */
  protected readonly linkTarget = isNativeApp() ? undefined : '_blank';
  protected readonly maxNameLength = MAX_NAME_LENGTH;

  protected readonly registerForm = new FormGroup(
    {
      firstName: nameControl(this.entry.firstName),
      lastName: nameControl(this.entry.lastName),
      email: new FormControl(this.entry.email, {
        nonNullable: true,
        // LinkedIn vouches for the address.
        validators:
          this.entry.provider === 'LinkedIn' ? Validators.required : [Validators.required, ZnValidators.znEmail],
      }),
      password: new FormControl('', {
        nonNullable: true,
        validators: this.isEmailRegistration ? [Validators.required, ZnValidators.znPassword] : [],
      }),
      confirmPassword: new FormControl('', {
        nonNullable: true,
        validators: this.isEmailRegistration ? Validators.required : [],
      }),
      isAgreed: new FormControl(false, {
        nonNullable: true,
        validators: this.isInvitedAdmin ? [] : Validators.requiredTrue,
      }),
    },
    PasswordMatchValidator.getMatchingPasswordValidation(),
  );

  protected readonly selectedUserTypes = this.state.selectedUserTypes;
  /** What the form asks for. Nobody goes on without it. */
  protected readonly lists = rxResource({
    stream: () =>
      forkJoin({
        userTypes: this.getUserTypes(),
        fields: this.registerService.getCategoryFields(),
        extraTerms: this.getExtraTerms(),
      }),
  });
  private readonly asked = computed(() => (this.lists.hasValue() ? this.lists.value() : undefined));
  protected readonly userTypes = computed(() => this.asked()?.userTypes);
  protected readonly hideUserTypesList = computed(() => this.isInvitedAdmin || (this.userTypes()?.length ?? 1) === 1);
  protected readonly currentExtraTermOfUse = computed(() => this.asked()?.extraTerms);
  protected readonly fields = computed(() => this.asked()?.fields);
  /** The steps that follow are those of the chosen affiliations. */
  protected readonly haveStepsFailed = signal(false);
  protected readonly personalFields = computed(() =>
    personalFieldTypes.flatMap((type) => this.fields()?.filter((field) => field.eCategoryFieldType === type) ?? []),
  );
  protected readonly degreeFields = computed(() => this.fieldsOf(CategoryFieldSectionType.MajorFieldsSection));
  protected readonly interestFields = computed(() => this.fieldsOf(CategoryFieldSectionType.OtherFieldsSection));

  protected readonly personal = signal(this.saved?.personal ?? noAnswers);
  protected readonly degrees = signal<readonly EducationAnswers[]>(this.saved?.degrees ?? [noAnswers]);
  protected readonly interests = signal(this.saved?.interests ?? noAnswers);
  /** One entry for each degree on show; null until its fields have told their state. */
  protected readonly majorEducationResult = signal<readonly (EducationChange | null)[]>(this.degrees().map(() => null));
  protected readonly personalInformationResult = signal<EducationChange | null>(null);
  protected readonly otherEducationResult = signal<EducationChange | null>(null);
  protected readonly canAddDegree = computed(
    () =>
      this.majorEducationResult().length < MAX_DEGREES &&
      Boolean(this.majorEducationResult().at(-1)?.categoryFieldItemIds.length),
  );
  protected readonly hasSeveralCategories = computed(
    () => (this.majorEducationResult()[0]?.visibleCategoriesCount ?? 0) > 1,
  );

  protected readonly pictureUrl = signal<string | null>(
    this.state.draft().picture?.dataUrl ||
      this.entry.pictureUrl ||
      this.state.draft().linkedinPerson?.pictureUrl ||
      null,
  );
  private stepsRequest?: Subscription;
  protected readonly disableSubmit = signal(false);
  protected readonly wasSubmitted = signal(false);
  /** Set once the confirmation mail is on its way. */
  protected readonly confirmation = computed(() => this.state.draft().confirmation);
  /** For whoever mistyped the address. The tab does not keep it: after a reload somebody else may sit there. */
  private draftBefore?: RegistrationDraft;

  constructor() {
    this.registerForm.patchValue({ ...this.saved?.form, ...this.state.passwords });
    const typed = toSignal(this.registerForm.valueChanges);
    effect(() => {
      typed();
      const { password, confirmPassword, ...form } = this.registerForm.getRawValue();
      this.state.passwords = { password, confirmPassword };
      this.state.update({
        basicProfile: { form, personal: this.personal(), degrees: this.degrees(), interests: this.interests() },
      });
    });
    if (this.entry.provider === 'LinkedIn' && !this.state.draft().linkedinPerson) {
      this.fillFromLinkedin();
    }
    inject(EventLogService).log('userend', 'landing_registration_type_click', { type: this.entry.provider }, true);
    // A reload leaves the notice where it is; whoever goes away and comes back begins afresh.
    this.destroyRef.onDestroy(() => this.confirmation() && this.state.clear());
  }

  protected changeUserTypes(ids: readonly number[] | null): void {
    this.state.update({ userTypes: ids ?? [] });
    this.degrees.update(([first]) => [first ?? noAnswers]);
    this.majorEducationResult.update(([first]) => [first ?? null]);
    this.getSteps();
  }

  protected getSteps(): void {
    this.haveStepsFailed.set(false);
    this.stepsRequest?.unsubscribe();
    this.stepsRequest = this.registerService.getRegistrationSteps(this.selectedUserTypes()).subscribe({
      next: (steps) => steps.length > 0 && this.state.registerSteps.set(steps),
      error: () => this.haveStepsFailed.set(true),
    });
  }

  protected correctAddress(): void {
    this.state.update({ ...this.draftBefore, confirmation: undefined });
    this.getSteps();
  }

  protected updateMajorEducationResult(index: number, change: EducationChange): void {
    this.majorEducationResult.update((degrees) => degrees.map((degree, at) => (at === index ? change : degree)));
  }

  protected updateDegree(index: number, answers: EducationAnswers): void {
    this.degrees.update((degrees) => degrees.map((degree, at) => (at === index ? answers : degree)));
  }

  protected addEducationGroup(): void {
    this.degrees.update((degrees) => [...degrees, noAnswers]);
    this.majorEducationResult.update((degrees) => [...degrees, null]);
  }

  protected removeEducationGroup(): void {
    this.degrees.update((degrees) => degrees.slice(0, -1));
    this.majorEducationResult.update((degrees) => degrees.slice(0, -1));
  }

  protected takePicture(image: CroppedImage | null): void {
    if (image && 'dataUrl' in image) {
      this.state.update({ picture: image });
      this.pictureUrl.set(image.dataUrl);
    }
  }

  protected register(): void {
    this.wasSubmitted.set(true);
    this.registerForm.markAllAsTouched();
    if (this.disableSubmit()) {
      return;
    }
    if (this.isFirstPageInvalid()) {
      focusFirstError(this.element);
      return;
    }
    this.disableSubmit.set(true);
    this.signUp()
      .pipe(
        finalize(() => this.disableSubmit.set(false)),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe({ error: failureIsTold });
  }

  protected leaveInvitation(): void {
    void this.router.navigateByUrl('/');
  }

  protected isFirstPageInvalid(): boolean {
    const blocks = [...this.majorEducationResult(), this.otherEducationResult(), this.personalInformationResult()];
    return (
      this.registerForm.invalid ||
      (!this.isInvitedAdmin &&
        (this.selectedUserTypes().length === 0 || blocks.some((block) => block?.isValid === false)))
    );
  }

  private signUp(): Observable<unknown> {
    const member = newMember({
      entry: this.entry,
      form: this.registerForm.getRawValue(),
      pictureUrl: this.pictureUrl(),
      uploadedImage: this.state.draft().picture,
      userTypes: this.userTypes()?.length === 1 ? this.userTypes()! : this.selectedUserTypes().map((id) => ({ id })),
      degrees: this.majorEducationResult(),
      interests: this.otherEducationResult(),
      personal: this.personalInformationResult(),
      linkedinPerson: this.state.draft().linkedinPerson,
    });
    if (this.isInvitedAdmin) {
      return this.signUpService.doRegisterInvitedAdmin(member).pipe(
        tap((isSignedIn) => {
          this.state.clear();
          void this.router.navigateByUrl(isSignedIn ? '/feed' : '/', { replaceUrl: true });
        }),
      );
    }
    return this.isEmailRegistration
      ? this.signUpService.doRegister(member).pipe(
          tap((userId) => {
            this.draftBefore = this.state.draft();
            this.state.clear();
            this.state.update({ confirmation: { email: this.registerForm.controls.email.value, userId } });
          }),
        )
      : this.signUpService.doRegisterExternalProvider(member, this.entry.accessToken);
  }

  /** What an outside sign-in or an invitation proves is kept with the draft, and taken out of the address. */
  private takeEntry(): ReturnType<typeof readRegistrationEntry> {
    const { paramMap, data } = this.route;
    const answer = data['providerAnswer'] as string;
    const url = this.state.draft().url!;
    if (this.router.url !== url) {
      void this.router.navigateByUrl(url, { replaceUrl: true });
    }
    const known = this.state.draft().entry;
    const provider = paramMap.get('provider') ?? known?.provider;
    const invitedCode = paramMap.get('invitedCode') ?? known?.invitedCode;
    if (known && !answer && known.provider === provider && known.invitedCode === invitedCode) {
      return known;
    }
    const entry = readRegistrationEntry(paramMap, answer);
    this.state.passwords = undefined;
    this.state.update({ entry, userTypes: [], basicProfile: undefined, picture: undefined, linkedinPerson: undefined });
    return entry;
  }

  private fillFromLinkedin(): void {
    this.registerService
      .GetLinkedinPerson(this.entry.accessToken)
      .pipe(takeUntilDestroyed())
      .subscribe({
        next: (person) => {
          if (person) {
            this.state.update({ linkedinPerson: person });
            const { firstName, lastName, email } = this.registerForm.controls;
            const known = [
              [firstName, person.firstName],
              [lastName, person.lastName],
              [email, person.emailAddress],
            ] as const;
            // What was typed meanwhile stays.
            known.forEach(([control, text]) => control.pristine && control.setValue(text ?? ''));
            this.pictureUrl.set(person.pictureUrl ?? null);
          }
        },
        error: failureIsTold,
      });
  }

  /** A platform's only affiliation is chosen for everybody; the address may name others to start with. */
  private getUserTypes(): Observable<{ id: number; title: string }[]> {
    return this.registerService.getUserTypes().pipe(
      map((types) =>
        types.map((type) => ({ id: type.id, title: this.languageService.translate(type.eTranslationId) })),
      ),
      map((types) => {
        const chosen = types.filter(({ title }) => types.length === 1 || this.entry.userTypeTitles.includes(title));
        if (chosen.length > 0 && this.selectedUserTypes().length === 0 && !this.isInvitedAdmin) {
          this.changeUserTypes(chosen.map(({ id }) => id));
        }
        return types;
      }),
    );
  }

  private getExtraTerms(): Observable<string | undefined> {
    return this.registrationSettingsService.getRegistrationSettings().pipe(
      map((terms) =>
        terms?.findLast(({ sharedLanguageId }) => sharedLanguageId === this.languageService.currentLanguage()),
      ),
      map((terms) => terms?.text),
    );
  }

  private fieldsOf(section: CategoryFieldSectionType) {
    return this.fields()?.filter((field) => field.eCategoryFieldSectionType === section) ?? [];
  }
}
