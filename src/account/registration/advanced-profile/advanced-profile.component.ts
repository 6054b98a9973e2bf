import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, DestroyRef, ElementRef, inject, input, output, signal } from '@angular/core';
import { rxResource, takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormArray, FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { MatIcon } from '@angular/material/icon';
import { MatInput } from '@angular/material/input';
import { finalize, map, of, type Observable, switchMap } from 'rxjs';
import { CategoryFieldSectionType } from '../../../core/category-fields/category-field-section-type';
import { CategoryFieldType } from '../../../core/category-fields/category-field-type';
import { FieldControlType } from '../../../core/category-fields/field-control-type';
import { failureIsTold } from '../../../core/feedback/failure-is-told';
import { UsersService } from '../../../core/member/users.service';
import { isHeld } from '../../../core/saving/hold';
import { ZnValidators } from '../../../core/validators/zn-validators';
import { CompanySearchService } from '../../../shared/company/company-search.service';
import { GroupsCompanyComponent } from '../../../shared/company/groups-company.component';
import type { EducationField } from '../../../shared/education/education-field';
import { isInRegistration } from '../../../shared/education/education-row';
import { FORM_FIELD } from '../../../shared/form-field/form-field';
import type { LocationRecord } from '../../../shared/location/location-record';
import { LocationComponent } from '../../../shared/location/location.component';
import { AutoFormatPhoneFieldComponent } from '../../../shared/phone-number/auto-format-phone-field.component';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { SelectFilterComponent } from '../../../shared/selects/select-filter.component';
import { AwaitedComponent } from '../../../shared/widgets/awaited.component';
import { focusFirstError } from '../../../shared/form-field/focus-first-error';
import { SendingDirective } from '../../../shared/form-field/sending.directive';
import { RegisterService } from '../../register.service';
import { evenIfRefused } from '../even-if-refused';
import { RegistrationState } from '../registration-state';
import type { KnownProfile } from './known-profile';
import { KnownProfileService } from './known-profile.service';
import { type Answer, secondPage } from './second-page';

const MAX_EDUCATIONS = 3;

type Answers = Record<string, FormControl<Answer>>;

/** The second step: where the new member lives, works and has studied elsewhere. */
@Component({
  selector: 'advanced-profile',
  imports: [
    AutoFormatPhoneFieldComponent,
    AwaitedComponent,
    FORM_FIELD,
    GroupsCompanyComponent,
    LocationComponent,
    MatIcon,
    MatInput,
    NgTemplateOutlet,
    ReactiveFormsModule,
    SelectFilterComponent,
    SendingDirective,
    TranslatePipe,
  ],
  templateUrl: './advanced-profile.component.html',
  styleUrl: '../registration-step.scss',
  host: { class: 'stack' },
})
export class AdvancedProfileComponent {
  private readonly state = inject(RegistrationState);
  private readonly registerService = inject(RegisterService);
  private readonly usersService = inject(UsersService);
  private readonly knownProfileService = inject(KnownProfileService);
  private readonly companySearchService = inject(CompanySearchService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly isLastStep = input(false);
  readonly notifyGoNextPage = output();

  protected readonly Type = CategoryFieldType;
  protected readonly disableSubmit = signal(false);
  protected readonly wasSubmitted = signal(false);
  /** A name that no approved company has. */
  protected readonly customCompanyName = signal('');
  /** Unset until the form is ready. */
  protected readonly list = rxResource({ stream: () => this.getFields() });
  protected readonly fields = computed(() => (this.list.hasValue() ? this.list.value() : undefined));
  protected readonly personalFields = this.section(CategoryFieldSectionType.PersonalFieldsSection);
  protected readonly professionalFields = this.section(CategoryFieldSectionType.ProfessionalFieldsSection);
  protected readonly educationFields = this.section(CategoryFieldSectionType.EducationFieldsSection);
  protected readonly questions = this.section(CategoryFieldSectionType.QuestionFieldsSection);

  protected readonly advancedProfileForm = new FormGroup({
    companyIds: new FormControl<number[]>([], { nonNullable: true }),
    location: new FormControl<LocationRecord>({}, { nonNullable: true }),
    phone: new FormControl('', { nonNullable: true, validators: ZnValidators.znSpaces }),
    filterCategories: new FormGroup<Answers>({}),
    otherEducations: new FormArray<FormGroup<Answers>>([]),
  });
  protected readonly isBusy = computed(() => this.disableSubmit() || isHeld(this.advancedProfileForm));

  protected isFreeText({ eFieldControlType }: EducationField): boolean {
    return eFieldControlType === FieldControlType.FreeTextControl;
  }

  protected isMultiple({ eFieldControlType }: EducationField): boolean {
    return eFieldControlType !== FieldControlType.SingleSelectControl;
  }

  protected isMandatory({ categoryFieldUserTypes }: EducationField): boolean {
    const userTypes = this.state.selectedUserTypes();
    return categoryFieldUserTypes.some((link) => link.isMandatory && userTypes.includes(link.userTypeId));
  }

  protected nameOf(field: EducationField): string {
    return field.categoryFieldTranslations?.value ?? '';
  }

  /** Another name is another company: the one that was picked before no longer counts. */
  protected companyNameInserted(name: string): void {
    this.customCompanyName.set(name);
    this.advancedProfileForm.controls.companyIds.setValue(name ? [0] : []);
  }

  protected canAddEducation(): boolean {
    return this.advancedProfileForm.controls.otherEducations.length < MAX_EDUCATIONS;
  }

  protected addOtherEducationGroup(): void {
    this.advancedProfileForm.controls.otherEducations.push(this.answersTo(this.educationFields()));
  }

  protected removeOtherEducationGroup(): void {
    this.advancedProfileForm.controls.otherEducations.removeAt(-1);
  }

  protected register(): void {
    this.wasSubmitted.set(true);
    this.advancedProfileForm.markAllAsTouched();
    if (this.disableSubmit()) {
      return;
    }
    if (this.advancedProfileForm.invalid) {
      focusFirstError(this.element);
      return;
    }
    this.disableSubmit.set(true);
    const form = this.advancedProfileForm.getRawValue();
    const name = this.customCompanyName();
    const companyIds$ =
      form.companyIds[0] === 0 ? this.companySearchService.idOf(name).pipe(map((id) => [id])) : of(form.companyIds);
    companyIds$
      .pipe(
        switchMap((companyIds) =>
          this.registerService.RegisterSecondPage(secondPage({ ...form, companyIds }, name, this.fields() ?? [])),
        ),
        evenIfRefused(),
        finalize(() => this.disableSubmit.set(false)),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe({ next: () => this.notifyGoNextPage.emit(), error: failureIsTold });
  }

  /** The form is made from the fields, and filled with the answers given before or what is known of the member. */
  private getFields(): Observable<EducationField[]> {
    const userId = this.usersService.currentUser()?.id ?? 0;
    const entered = this.state.draft().advancedProfile;
    return this.registerService.getCategoryFields().pipe(
      map((fields) =>
        fields.filter((field) => isInRegistration(field, this.state.selectedUserTypes()) && this.isAskedHere(field)),
      ),
      switchMap((fields) =>
        (entered ? of(entered) : this.knownProfileService.read(userId, fields)).pipe(
          map((known) => {
            this.buildForm(fields, known.otherEducations?.length);
            this.fillIn(known);
            this.keepAnswers();
            if (!entered) {
              this.locate(known.location);
            }
            return fields;
          }),
        ),
      ),
    );
  }

  /** The first step has asked for the other personal fields; questions are answered in words. */
  private isAskedHere(field: EducationField): boolean {
    switch (field.eCategoryFieldSectionType) {
      case CategoryFieldSectionType.PersonalFieldsSection:
        return [CategoryFieldType.LocationField, CategoryFieldType.PhoneField].includes(field.eCategoryFieldType);
      case CategoryFieldSectionType.QuestionFieldsSection:
        return this.isFreeText(field);
      default:
        return true;
    }
  }

  private fillIn({ customCompanyName, ...known }: KnownProfile): void {
    this.customCompanyName.set(customCompanyName);
    this.advancedProfileForm.patchValue(known);
  }

  private keepAnswers(): void {
    this.advancedProfileForm.valueChanges.pipe(takeUntilDestroyed(this.destroyRef)).subscribe(() =>
      this.state.update({
        advancedProfile: {
          ...this.advancedProfileForm.getRawValue(),
          customCompanyName: this.customCompanyName(),
        },
      }),
    );
  }

  private locate(address: LocationRecord): void {
    const { location } = this.advancedProfileForm.controls;
    this.knownProfileService
      .locate(address)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((place) => {
        // What is being typed is no place yet.
        if (location.pristine && location.valid) {
          location.setValue(place);
        }
      });
  }

  private buildForm(fields: readonly EducationField[], educations = 1): void {
    const { companyIds, location, phone, otherEducations } = this.advancedProfileForm.controls;
    const rules = [
      [CategoryFieldType.CompanyField, companyIds, Validators.required],
      [CategoryFieldType.PhoneField, phone, Validators.required],
      [CategoryFieldType.LocationField, location, placeRequired],
    ] as const;
    for (const [type, control, rule] of rules) {
      if (fields.some((field) => field.eCategoryFieldType === type && this.isMandatory(field))) {
        control.addValidators(rule);
        control.updateValueAndValidity();
      }
    }
    const asked = fields.filter(
      (field) =>
        field.eCategoryFieldType !== CategoryFieldType.CompanyField &&
        [CategoryFieldSectionType.ProfessionalFieldsSection, CategoryFieldSectionType.QuestionFieldsSection].includes(
          field.eCategoryFieldSectionType,
        ),
    );
    this.advancedProfileForm.setControl('filterCategories', this.answersTo(asked));
    const educationFields = fields.filter(
      (field) => field.eCategoryFieldSectionType === CategoryFieldSectionType.EducationFieldsSection,
    );
    for (let index = 0; index < educations; index++) {
      otherEducations.push(this.answersTo(educationFields));
    }
  }

  private answersTo(fields: readonly EducationField[]): FormGroup<Answers> {
    return new FormGroup<Answers>(
      Object.fromEntries(
        fields.map((field) => {
          const control = new FormControl<Answer>('', { nonNullable: true, validators: ZnValidators.znSpaces });
          if (this.isMandatory(field)) {
            control.addValidators(Validators.required);
          }
          return [field.id, control];
        }),
      ),
    );
  }

  private section(type: CategoryFieldSectionType) {
    return computed(() => (this.fields() ?? []).filter((field) => field.eCategoryFieldSectionType === type));
  }
}

/** A place that was cleared is an empty record. */
function placeRequired({ value }: { value: unknown }): { required: true } | null {
  return Object.keys((value as LocationRecord | null) ?? {}).length > 0 ? null : { required: true };
}
