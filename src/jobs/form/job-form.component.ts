/*
 * Holds the form for posting or changing a job, and keeps the employer's details in step with its
 * name. When a name or place is settled, the company field's known companies are searched: a match
 * starts a lookup whose result fills the related fields, and no match removes what an earlier one
 * had brought. Sending turns the values into a multipart body; a new job is posted directly, while
 * an existing one is loaded again first so that the changes of others survive. The form is marked
 * as unchanged after success alone, so a failure leaves the input in place.
 */
import {
  afterNextRender,
  Component,
  computed,
  effect,
  inject,
  input,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ReactiveFormsModule } from '@angular/forms';
import { MatInput } from '@angular/material/input';
import { RouterLink } from '@angular/router';
import { catchError, EMPTY, finalize, map, type Observable, of, Subject, switchMap, tap, timeout } from 'rxjs';
import type { TranslatedCategoryItem } from '../../core/category-fields/translated-category-item';
import { CompaniesService } from '../../core/companies/companies.service';
import type { CompanyDetails } from '../../core/companies/company-details';
import { dayOf } from '../../core/dates/calendar-day';
import { dayjs } from '../../core/dates/dayjs';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { PATIENCE } from '../../core/gateway/patience';
import { LocationService } from '../../core/google/location.service';
import type { PlatformLocation } from '../../core/google/platform-location';
import { injectGroupOfPage } from '../../core/groups/group-data';
import { orElse } from '../../core/helpers/or-else';
import { UsersService } from '../../core/member/users.service';
import { injectHasGoneOn } from '../../core/navigation/has-gone-on';
import { injectLeadOn } from '../../core/navigation/lead-on';
import { namePage } from '../../core/navigation/page-name';
import { holding } from '../../core/saving/hold';
import { SharedForm } from '../../core/saving/shared-form';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { DateFieldComponent } from '../../shared/date-range/date-field.component';
import type { CroppedImage } from '../../shared/files/cropped-image';
import { FileUploadInputComponent } from '../../shared/files/file-upload-input.component';
import { ImageSelectAndCropComponent } from '../../shared/files/image-select-and-crop.component';
import { FieldErrorPipe } from '../../shared/form-field/field-error.pipe';
import { FORM_FIELD } from '../../shared/form-field/form-field';
import { injectFormValue } from '../../shared/form-field/form-value';
import { SaveBarComponent } from '../../shared/form-field/save-bar.component';
import { SendingDirective } from '../../shared/form-field/sending.directive';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { RichTextComponent } from '../../shared/rich-text/rich-text.component';
import { SelectFilterComponent } from '../../shared/selects/select-filter.component';
import { protectChanges } from '../../shared/unsaved-changes/protect-changes';
import { JobCompanyComponent } from '../fields/job-company.component';
import { JobLocationComponent } from '../fields/job-location.component';
import { JobService } from '../job.service';
import type { Job } from '../model/job';
import { jobDtoOf, type JobValue } from '../model/job-dto';
import { jobLogFields, jobsAddress } from '../model/job-places';
import { type JobForm, jobForm } from './job-form';

/** The job that is changed, if it is not a new one, and what the form's lists offer. */
export interface JobChoices {
  job: Job | null;
  userTypeIds: number[];
  industries: TranslatedCategoryItem[];
  jobFunctions: TranslatedCategoryItem[];
  jobTypes: TranslatedCategoryItem[];
}

/**
 * The fields of a job. An employer that the platform knows, by its name and place, brings its industry, place, website
 * and logo along, and takes them away again when another one is named.
 */
@Component({
  selector: 'job-form',
  imports: [
    DateFieldComponent,
    FieldErrorPipe,
    FileUploadInputComponent,
    FORM_FIELD,
    ImageSelectAndCropComponent,
    JobCompanyComponent,
    JobLocationComponent,
    MatInput,
    ReactiveFormsModule,
    RichTextComponent,
    RouterLink,
    SaveBarComponent,
    SelectFilterComponent,
    SendingDirective,
    TranslatePipe,
  ],
  templateUrl: './job-form.component.html',
  styleUrl: './job-form.component.scss',
})
export class JobFormComponent {
  private readonly jobService = inject(JobService);
  private readonly companiesService = inject(CompaniesService);
  private readonly locationService = inject(LocationService);
  private readonly eventLogService = inject(EventLogService);
  private readonly currentUser = inject(UsersService).currentUser;
  private readonly hasGoneOn = injectHasGoneOn();
  private readonly leadOn = injectLeadOn();
  private readonly companyField = viewChild.required(JobCompanyComponent);
  private readonly editor = viewChild.required(RichTextComponent);
  private readonly upload = viewChild.required<FileUploadInputComponent>('pdf');

  readonly choices = input.required<JobChoices>();
  readonly groupId = input<number>();

  protected readonly board = jobsAddress(injectGroupOfPage()());
  /**
   * A new form group arises when the choices change, so the methods here read it anew through this
   * signal instead of keeping it.
   */
  protected readonly form = computed(() => this.formOf(this.choices().job));
  /**
   * The second argument loads the job as it now stands on the server, and the third makes a form
   * of such a job. Each list names fields that belong together: if someone else has changed the
   * employer, its place, industry and website come along, not a mixture of both. The loader needs
   * a job, so send uses this just for an existing one.
   */
  private readonly shared = new SharedForm(
    this.form,
    () => this.jobService.getJob(this.choices().job!.id, this.groupId()),
    (job) => this.formOf(job),
    [
      ['company', 'knownCompany', 'logo', 'location', 'industry', 'companyWebsite'],
      ['file', 'descriptionFileName', 'descriptionFilePath'],
      ['postDate', 'endDate'],
      ['applyMethod', 'applyViaEmail', 'additionalEmail', 'applyViaSite'],
    ],
  );
  protected readonly value = injectFormValue(this.form);
  /**
   * For an existing job this is its own posting day, even one in the past; for a new one it is
   * today at midnight.
   */
  protected readonly firstPostDate = computed(() => {
    const { job } = this.choices();
    return job ? dayOf(job.postDate) : dayjs().startOf('day').toDate();
  });
  /**
   * The logo of a known company comes before one that was picked here, and an empty logo address
   * counts as none.
   */
  protected readonly logoAddress = computed(() => {
    const { knownCompany, logo } = this.value();
    return (knownCompany?.logoUrl || logo?.dataUrl) ?? null;
  });
  protected readonly isSaving = signal(false);

  /** The id of a known company, or nothing for a new one. */
  private readonly recognised = new Subject<number | null>();

  constructor() {
    namePage(() => this.choices().job?.title);
    protectChanges(() => this.form().dirty);
    // switchMap drops a lookup that is still running when another id comes; null, answered with
    // EMPTY, just stops it. So a slow answer for an earlier company cannot overwrite a later one.
    this.recognised
      .pipe(
        switchMap((id) => (id ? this.lookUp(id) : EMPTY)),
        takeUntilDestroyed(),
      )
      .subscribe(([company, location]) => this.takeCompany(company, location));
    effect(() => {
      // Read to make the effect run again: signals do not track touched, so it is looked at when
      // the value signal changes.
      this.value();
      // A form that is refused does not reach the editor.
      if (this.form().controls.description.touched) {
        this.editor().isTouched.set(true);
      }
    });
    // The upload field is a child of the view, which is there once it has been rendered.
    afterNextRender(() => this.showFile());
  }

  protected chooseCompany(id: number): void {
    this.recognised.next(id);
  }

  /** The name was typed: it may be the one that is there, another known one, or a new one. */
  protected checkCompany(): void {
    // Acme typed over a known Acme changes nothing, so its details stay. For another name the
    // current place still narrows the search, but null is handed on as the place of a new company,
    // because the old place came with the former employer.
    const { company, knownCompany, location } = this.form().controls;
    if (company.value.trim() !== knownCompany.value?.name) {
      this.recognise(location.value, null);
    }
  }

  /** A company of the same name at another place is another one. */
  protected checkPlace(location: PlatformLocation | null): void {
    // The user has just set this place, so it stays even if the company at it turns out to be
    // unknown.
    this.recognise(location, location);
  }

  protected takeLogo(image: CroppedImage | null): void {
    // Null and bare Blobs are passed over, and the logo keeps its value.
    if (image && !(image instanceof Blob)) {
      this.form().patchValue({ logo: image });
      // Values patched by code do not make a form dirty, so without this the protection of unsaved
      // changes would not notice the logo.
      this.form().markAsDirty();
    }
  }

  protected takeFile(file: File | null): void {
    this.form().patchValue({ file });
    this.form().markAsDirty();
    // When the picked file is taken away again, this brings back the name of the stored one.
    this.showFile();
  }

  protected onPdfDelete(): void {
    this.form().patchValue({ descriptionFileName: null, descriptionFilePath: null });
  }

  protected onPost(): void {
    this.isSaving.set(true);
    // finalize runs after success and failure alike, so the saving state ends in both cases.
    this.send()
      .pipe(finalize(() => this.isSaving.set(false)))
      .subscribe({
        next: () => {
          // Comes before leading on, since a form that is still dirty counts as having unsaved
          // changes.
          this.form().markAsPristine();
          if (!this.hasGoneOn()) {
            void this.leadOn(this.board);
          }
        },
        error: failureIsTold,
      });
  }

  private send(): Observable<unknown> {
    const groupId = this.groupId();
    // For an existing job, value and job come from the shared form, which has loaded the job anew.
    // A new job uses getRawValue, because the plain value would leave out disabled fields such as
    // the locked website of a known company. Its id is known from the answer, so the event is
    // logged after that.
    return this.choices().job
      ? this.shared.save((value, job) => this.jobService.updateJob(job.id, this.bodyOf(value, job), groupId))
      : this.jobService
          .postJob(this.bodyOf(this.form().getRawValue(), null), groupId)
          .pipe(tap((id) => this.eventLogService.log('userend', 'job_post', jobLogFields(id, groupId))));
  }

  private bodyOf(value: JobValue, job: Job | null): FormData {
    // The job travels as JSON in one part, and a newly picked file in a part of its own, which is
    // absent when no file was picked.
    const body = new FormData();
    if (value.file) {
      body.append('descriptionFile', value.file, value.file.name);
    }
    const { userTypeIds } = this.choices();
    body.append('JobDto', JSON.stringify(jobDtoOf(value, { job, groupId: this.groupId(), userTypeIds })));
    return body;
  }

  private formOf(job: Job | null): JobForm {
    const { jobFunctions, industries } = this.choices();
    const idsOf = (items: readonly TranslatedCategoryItem[]) => items.map(({ key }) => key);
    // The user is read untracked: otherwise a change of the user would build the form anew and
    // lose what was typed.
    return jobForm(job, idsOf(jobFunctions), idsOf(industries), untracked(this.currentUser)?.email);
  }

  /** The stored file counts until it is removed or another one takes its place. */
  private showFile(): void {
    // A stored Ovens is shown as Ovens.pdf. With a newly picked file, or none stored, the text is
    // empty.
    const { file, descriptionFileName: name } = this.form().getRawValue();
    this.upload().fileUploaded.set(name && !file ? `${name}.pdf` : '');
  }

  private recognise(location: PlatformLocation | null, locationOfNew: PlatformLocation | null): void {
    // The place is part of the search: Acme with Bern looks for "acme, bern", without a place for
    // "acme". No match forgets the former company, a different one is looked up, and the same one
    // is left alone, so that its details are not fetched again over what was edited since.
    const known = this.companyField().find(this.form().controls.company.value, location?.formattedAddress ?? '');
    if (!known) {
      this.forgetCompany(locationOfNew);
    } else if (known.id !== this.form().controls.knownCompany.value?.id) {
      this.chooseCompany(known.id);
    }
  }

  /** The company, and where exactly it is. */
  private lookUp(companyId: number): Observable<[CompanyDetails, PlatformLocation | null]> {
    // The timeout stands behind both requests and so covers them together. Errors are caught here,
    // in the inner stream, because one that reached the stream of ids would end it, and no later
    // company would be looked up.
    return this.companiesService.getCompanyById(companyId).pipe(
      switchMap((company) =>
        (company.address ? this.locationService.findLocation(company.address).pipe(orElse(null)) : of(null)).pipe(
          map((location): [CompanyDetails, PlatformLocation | null] => [company, location]),
        ),
      ),
      timeout(PATIENCE),
      catchError(() => {
        // Its name alone would make it a new company.
        const { company, knownCompany } = this.form().controls;
        // Goes back to the name of the last known company, or to an empty box if there was none.
        company.setValue(knownCompany.value?.name ?? '');
        return EMPTY;
      }),
      holding(this.form()),
    );
  }

  private takeCompany(company: CompanyDetails, location: PlatformLocation | null): void {
    const { name, categoryFieldItemId, address, websiteUrl } = company;
    // The former company's details go before the new ones come; the other way round the new ones
    // would be wiped out.
    this.clearDetails(null);
    // Just the details that the company has are written, so an industry or website entered for a
    // company unknown until now stays if this one has none. An address that was not found on the
    // map is kept as text with the coordinates 0 and 0. Patching sets the place without the
    // location field's change event, so it does not start another search.
    this.form().patchValue({
      company: name,
      knownCompany: company,
      logo: null,
      ...(categoryFieldItemId && { industry: categoryFieldItemId }),
      ...(websiteUrl && { companyWebsite: websiteUrl }),
      ...(address && {
        location: { lat: 0, lng: 0, ...location, formattedAddress: location?.formattedAddress || address },
      }),
    });
  }

  private forgetCompany(location: PlatformLocation | null): void {
    // Stops a lookup under way, which would otherwise bring its company in after this.
    this.recognised.next(null);
    // Looks at the known company, so it has to run before that is set to null.
    this.clearDetails(location);
    this.form().patchValue({ knownCompany: null });
  }

  /** What came with a known company does not fit the next one. */
  private clearDetails(location: PlatformLocation | null): void {
    // Without a known company the details are the user's own entries, and they stay.
    if (this.form().controls.knownCompany.value) {
      this.form().patchValue({ industry: null, companyWebsite: '', location });
    }
  }
}
