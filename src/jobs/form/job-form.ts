/*
 * Builds the typed form group of a job, filled from an existing job or with starting values,
 * together with the rules that switch fields on and off. Two of its values steer others: the way
 * to apply decides which address fields take part, and the known company decides whether the
 * website can be changed. Both rules run once when the form is built and again when the value they
 * depend on changes.
 */
import { FormControl, FormGroup, type ValidatorFn, Validators } from '@angular/forms';
import { dayOf } from '../../core/dates/calendar-day';
import { dayjs } from '../../core/dates/dayjs';
import type { PlatformLocation } from '../../core/google/platform-location';
import { notBlank } from '../../core/validators/not-blank';
import { ZnValidators } from '../../core/validators/zn-validators';
import type { Job } from '../model/job';
import type { JobValue } from '../model/job-dto';

export type JobForm = ReturnType<typeof jobForm>;

/**
 * nonNullable makes a reset return to the starting value instead of null.
 */
const control = <T>(value: T, ...validators: ValidatorFn[]) =>
  new FormControl(value, { nonNullable: true, validators });

/**
 * Missing texts become empty ones, so these controls start with a string in any case.
 */
const text = (value: string | null | undefined, maxLength: number, ...validators: ValidatorFn[]) =>
  control(value ?? '', Validators.maxLength(maxLength), ...validators);

/** For a new job, or for one that is changed: every choice starts from what the job has. */
export function jobForm(job: Job | null, functionIds: readonly number[], industryIds: readonly number[], email = '') {
  // Midnight of today: a new job is posted from then on and ends three months later.
  const today = dayjs().startOf('day');
  // The job keeps industries and job functions in one object, whose keys are texts. With the items
  // 21 and 30, functions 30 and 31 and industries 20 and 21, the functions become [30] and the
  // industry 21. If no item is an industry, the company's own is used.
  const itemIds = Object.keys(job?.categoryFieldItems ?? {}).map(Number);
  const { required } = Validators;
  const form = new FormGroup({
    company: text(job?.company.name, 255, notBlank),
    knownCompany: control(job?.company ?? null),
    logo: control<JobValue['logo']>(null),
    title: text(job?.title, 255, notBlank),
    location: control<PlatformLocation | null>(job?.location ?? null),
    jobTypes: control<readonly number[]>(Object.keys(job?.jobTypes ?? {}).map(Number)),
    recruiterJobNumber: text(job?.recruiterJobNumber, 255),
    jobFunctions: control<readonly number[]>(itemIds.filter((id) => functionIds.includes(id))),
    industry: control<number | null>(
      itemIds.find((id) => industryIds.includes(id)) ?? job?.company.categoryFieldItemId ?? null,
    ),
    companyWebsite: text(job?.company.websiteUrl, 400, ZnValidators.znUrl),
    description: text(job?.description, 70_000, required),
    file: control<File | null>(null),
    descriptionFileName: control<string | null>(job?.descriptionFileName || ''),
    descriptionFilePath: control<string | null>(job?.descriptionFilePath || ''),
    postDate: control(job ? dayOf(job.postDate) : today.toDate(), required),
    endDate: control(job ? dayOf(job.endDate) : today.add(3, 'month').toDate(), required),
    applyMethod: control<JobValue['applyMethod']>(job?.applyViaSite ? 'website' : 'email'),
    applyViaEmail: text(job?.applyViaEmail || email, 255, required, ZnValidators.znEmail),
    additionalEmail: text(job?.additionalEmail, 255, ZnValidators.znEmail),
    applyViaSite: text(job?.applyViaSite, 255, required, ZnValidators.znUrl),
  });
  // valueChanges tells nothing of the starting values, so both rules are applied once by hand.
  useMethod(form);
  lockWebsite(form);
  // These subscriptions hang on the form's own controls and go away with it.
  form.controls.applyMethod.valueChanges.subscribe(() => useMethod(form));
  form.controls.knownCompany.valueChanges.subscribe(() => lockWebsite(form));
  return form;
}

/** Only the addresses of the chosen way to apply count; the others keep what was typed. */
function useMethod({ controls }: FormGroup<FormOf<JobValue>>): void {
  const isOnSite = controls.applyMethod.value === 'website';
  const [used, others] = isOnSite
    ? [[controls.applyViaSite], [controls.applyViaEmail, controls.additionalEmail]]
    : [[controls.applyViaEmail, controls.additionalEmail], [controls.applyViaSite]];
  // Disabled fields take no part in validation; otherwise the required website address would block
  // a job with applications by email. Their texts are still found in getRawValue.
  used.forEach((field) => field.enable());
  others.forEach((field) => field.disable());
}

/** The website of a known company is not for members to change. */
function lockWebsite({ controls: { knownCompany, companyWebsite } }: FormGroup<FormOf<JobValue>>): void {
  // A known company without a website leaves the field open, so one can be entered.
  if (knownCompany.value?.websiteUrl) {
    companyWebsite.disable();
  } else {
    companyWebsite.enable();
  }
}

/**
 * Gives each value of a job a control of the same type, so the compiler refuses a form that lacks
 * one of them.
 */
type FormOf<T> = { [K in keyof T]: FormControl<T[K]> };
