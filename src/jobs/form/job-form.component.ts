import {
  afterNextRender,
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  signal,
  viewChild,
  type OnInit,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ReactiveFormsModule } from '@angular/forms';
import { MatInput } from '@angular/material/input';
import { Router, RouterLink } from '@angular/router';
import { catchError, EMPTY, filter, finalize, map, type Observable, of, Subject, switchMap, tap } from 'rxjs';
import { dayjs } from '../../core/dates/dayjs';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { LocationService } from '../../core/google/location.service';
import type { PlatformLocation } from '../../core/google/platform-location';
import { injectGroupOfPage } from '../../core/groups/group-data';
import { orElse } from '../../core/helpers/or-else';
import { UsersService } from '../../core/member/users.service';
import { namePage } from '../../core/navigation/page-name';
import { PortalService } from '../../core/portal/portal.service';
import type { CompanyDetails, TranslatedCategoryItem } from '../../core/portal/portal-lookups';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { DateFieldComponent } from '../../shared/date-range/date-field.component';
import type { CroppedImage, CroppedImageData } from '../../shared/files/cropped-image';
import { FileUploadInputComponent } from '../../shared/files/file-upload-input.component';
import { ImageSelectAndCropComponent } from '../../shared/files/image-select-and-crop.component';
import { FieldErrorPipe } from '../../shared/form-field/field-error.pipe';
import { FORM_FIELD } from '../../shared/form-field/form-field';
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
import { jobDtoOf } from '../model/job-dto';
import { jobLogFields, jobsAddress } from '../model/job-places';
import { type JobForm, jobForm, useMethod } from './job-form';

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
export class JobFormComponent implements OnInit {
  private readonly jobService = inject(JobService);
  private readonly portalService = inject(PortalService);
  private readonly locationService = inject(LocationService);
  private readonly eventLogService = inject(EventLogService);
  private readonly currentUser = inject(UsersService).currentUser;
  private readonly router = inject(Router);
  private readonly destroyRef = inject(DestroyRef);
  private readonly companyField = viewChild.required(JobCompanyComponent);
  private readonly editor = viewChild.required(RichTextComponent);
  private readonly upload = viewChild.required<FileUploadInputComponent>('pdf');

  readonly choices = input.required<JobChoices>();
  readonly groupId = input<number>();

  protected readonly board = jobsAddress(injectGroupOfPage()());
  protected form!: JobForm;
  protected minPostDate = dayjs().startOf('day').toDate();

  /** The employer, as long as the platform knows it. */
  protected readonly company = signal<CompanyDetails | null>(null);
  protected readonly logo = signal<CroppedImageData | null>(null);
  protected readonly logoAddress = computed(() => (this.company()?.logoUrl || this.logo()?.dataUrl) ?? null);
  protected readonly isSaving = signal(false);
  protected readonly isLookingUp = signal(false);
  private file: File | null = null;
  private isFileRemoved = false;

  /** The id of a known company, or nothing for a new one. */
  private readonly recognised = new Subject<number | null>();

  constructor() {
    namePage(() => this.choices().job?.title);
    protectChanges(() => this.form.dirty);
    this.recognised
      .pipe(
        switchMap((id) => (id ? this.lookUp(id) : EMPTY)),
        takeUntilDestroyed(),
      )
      .subscribe(([company, location]) => this.takeCompany(company, location));
    afterNextRender(() => this.showFile());
  }

  ngOnInit(): void {
    const { job, jobFunctions, industries } = this.choices();
    const idsOf = (items: readonly TranslatedCategoryItem[]) => items.map(({ key }) => key);
    this.form = jobForm(job, idsOf(jobFunctions), idsOf(industries), this.currentUser()?.email);
    if (job) {
      this.company.set(job.company);
      this.minPostDate = this.form.controls.postDate.value;
      this.lockWebsite(job.company);
    }
    const { applyMethod, description } = this.form.controls;
    applyMethod.valueChanges.pipe(takeUntilDestroyed(this.destroyRef)).subscribe(() => useMethod(this.form));
    // A form that is refused does not reach the editor.
    description.events
      .pipe(
        filter(() => description.touched),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(() => this.editor().isTouched.set(true));
  }

  protected chooseCompany(id: number): void {
    this.recognised.next(id);
  }

  /** The name was typed: it may be the one that is there, another known one, or a new one. */
  protected checkCompany(): void {
    const { company, location } = this.form.controls;
    if (company.value.trim() !== this.company()?.name) {
      this.recognise(location.value, null);
    }
  }

  /** A company of the same name at another place is another one. */
  protected checkPlace(location: PlatformLocation | null): void {
    this.recognise(location, location);
  }

  protected takeLogo(image: CroppedImage | null): void {
    if (image && !(image instanceof Blob)) {
      this.logo.set(image);
      this.form.markAsDirty();
    }
  }

  protected takeFile(file: File | null): void {
    this.file = file;
    this.showFile();
    this.form.markAsDirty();
  }

  protected onPdfDelete(): void {
    this.isFileRemoved = true;
  }

  protected onPost(): void {
    this.isSaving.set(true);
    this.send()
      .pipe(finalize(() => this.isSaving.set(false)))
      .subscribe({
        next: () => {
          this.form.markAsPristine();
          // The member may have gone on meanwhile.
          if (!this.destroyRef.destroyed) {
            void this.router.navigateByUrl(this.board);
          }
        },
        error: failureIsTold,
      });
  }

  private send(): Observable<unknown> {
    const { job, userTypeIds } = this.choices();
    const groupId = this.groupId();
    const dto = jobDtoOf(this.form.getRawValue(), {
      job,
      groupId,
      company: this.company(),
      logo: this.logo(),
      isFileRemoved: this.isFileRemoved,
      userTypeIds,
    });
    const body = new FormData();
    if (this.file) {
      body.append('descriptionFile', this.file, this.file.name);
    }
    body.append('JobDto', JSON.stringify(dto));
    return job
      ? this.jobService.updateJob(job.id, body, groupId)
      : this.jobService
          .postJob(body, groupId)
          .pipe(tap((id) => this.eventLogService.log('userend', 'job_post', jobLogFields(id, groupId))));
  }

  /** The stored file counts until it is removed or another one takes its place. */
  private showFile(): void {
    const name = this.choices().job?.descriptionFileName;
    this.upload().fileUploaded.set(name && !this.file && !this.isFileRemoved ? `${name}.pdf` : '');
  }

  private recognise(location: PlatformLocation | null, locationOfNew: PlatformLocation | null): void {
    const known = this.companyField().find(this.form.controls.company.value, location?.formattedAddress ?? '');
    if (!known) {
      this.forgetCompany(locationOfNew);
    } else if (known.id !== this.company()?.id) {
      this.chooseCompany(known.id);
    }
  }

  /** The company, and where exactly it is. */
  private lookUp(companyId: number): Observable<[CompanyDetails, PlatformLocation | null]> {
    this.isLookingUp.set(true);
    return this.portalService.getCompanyById(companyId).pipe(
      switchMap((company) =>
        (company.address ? this.locationService.findLocation(company.address).pipe(orElse(null)) : of(null)).pipe(
          map((location): [CompanyDetails, PlatformLocation | null] => [company, location]),
        ),
      ),
      catchError(() => EMPTY),
      finalize(() => this.isLookingUp.set(false)),
    );
  }

  private takeCompany(company: CompanyDetails, location: PlatformLocation | null): void {
    const { name, categoryFieldItemId, address, websiteUrl } = company;
    this.clearDetails(null);
    this.company.set(company);
    this.logo.set(null);
    this.form.patchValue({
      company: name,
      ...(categoryFieldItemId && { industry: categoryFieldItemId }),
      ...(websiteUrl && { companyWebsite: websiteUrl }),
      ...(address && {
        location: { lat: 0, lng: 0, ...location, formattedAddress: location?.formattedAddress || address },
      }),
    });
    this.lockWebsite(company);
  }

  private forgetCompany(location: PlatformLocation | null): void {
    this.recognised.next(null);
    this.clearDetails(location);
    this.company.set(null);
    this.form.controls.companyWebsite.enable();
  }

  /** What came with a known company does not fit the next one. */
  private clearDetails(location: PlatformLocation | null): void {
    if (this.company()) {
      this.form.patchValue({ industry: null, companyWebsite: '', location });
    }
  }

  /** The website of a known company is not for members to change. */
  private lockWebsite({ websiteUrl }: CompanyDetails): void {
    const control = this.form.controls.companyWebsite;
    if (websiteUrl) {
      control.disable();
    } else {
      control.enable();
    }
  }
}
