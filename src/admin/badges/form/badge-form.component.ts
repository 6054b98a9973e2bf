import { Component, computed, inject, signal, viewChild } from '@angular/core';
import { rxResource, takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, FormRecord, ReactiveFormsModule, type ValidatorFn, Validators } from '@angular/forms';
import { MatDialog } from '@angular/material/dialog';
import { MatIcon } from '@angular/material/icon';
import { ActivatedRoute, Router, RouterLink } from '@angular/router';
import { finalize, type Observable, of, startWith, tap } from 'rxjs';
import { failureIsTold } from '../../../core/feedback/failure-is-told';
import { orElse } from '../../../core/helpers/or-else';
import { injectHasGoneOn } from '../../../core/navigation/has-gone-on';
import { injectLeadOn } from '../../../core/navigation/lead-on';
import { SharedForm } from '../../../core/saving/shared-form';
import { HorizontalSettingsService } from '../../../core/settings/horizontal-settings.service';
import { SubscriptionService } from '../../../core/settings/subscription.service';
import { LanguageService } from '../../../core/translations/language.service';
import { EventLogService } from '../../../core/usage-events/event-log.service';
import { SaveBarComponent } from '../../../shared/form-field/save-bar.component';
import { SendingDirective } from '../../../shared/form-field/sending.directive';
import { PageHeadComponent } from '../../../shared/page-layout/page-head.component';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { SelectFilterComponent } from '../../../shared/selects/select-filter.component';
import { protectChanges } from '../../../shared/unsaved-changes/protect-changes';
import { AwaitedComponent } from '../../../shared/widgets/awaited.component';
import { type Badge, isAutomatic } from '../badge';
import { BadgeNoticeComponent } from '../badge-notice.component';
import { BadgesStarComponent } from '../badges-star.component';
import { type BadgeForSave, BadgesService } from '../badges.service';
import { BadgeCriteriaComponent } from './badge-criteria.component';
import { type BadgePicture, isComplete, noPicture } from './badge-picture';
import { BadgePictureComponent } from './badge-picture.component';
import { BadgeTitlesComponent } from './badge-titles.component';
import { type CriterionDraft, isChosen, newCriterion } from './criterion-draft';

const isMissingUnless =
  <T>(isGiven: (value: T) => boolean): ValidatorFn =>
  ({ value }) =>
    isGiven(value as T) ? null : { required: true };

/** Makes a badge or changes one: its names, its picture, and how members get it. */
@Component({
  selector: 'badge-form',
  imports: [
    AwaitedComponent,
    BadgeCriteriaComponent,
    BadgePictureComponent,
    BadgeTitlesComponent,
    BadgesStarComponent,
    MatIcon,
    PageHeadComponent,
    ReactiveFormsModule,
    RouterLink,
    SaveBarComponent,
    SelectFilterComponent,
    SendingDirective,
    TranslatePipe,
  ],
  templateUrl: './badge-form.component.html',
  styles: `
    .about {
      display: flex;
      justify-content: space-between;
      gap: var(--gap);
    }

    badges-star {
      flex: 0 0 240px;
      margin-block-start: calc(-1 * var(--pad));
      margin-inline-end: calc(-1 * var(--pad));
      border-start-end-radius: var(--r-l);
      overflow: clip;
    }
  `,
  host: { class: 'stack narrow' },
})
export class BadgeFormComponent {
  private readonly badgesService = inject(BadgesService);
  private readonly eventLogService = inject(EventLogService);
  private readonly languageService = inject(LanguageService);
  private readonly featureSettings = inject(SubscriptionService).featureSettings;
  private readonly dialog = inject(MatDialog);
  private readonly router = inject(Router);
  private readonly hasGoneOn = injectHasGoneOn();
  private readonly leadOn = injectLeadOn();
  private readonly titles = viewChild(BadgeTitlesComponent);

  /** Nothing for a new badge. */
  protected readonly id = inject(ActivatedRoute).snapshot.paramMap.get('id');
  protected readonly form = new FormGroup({
    /** By shared language id. The platform's own language needs one. */
    translations: new FormRecord(
      Object.fromEntries(
        this.languageService.languages().map(({ sharedLanguageId: id }) => [
          id,
          new FormControl('', {
            nonNullable: true,
            validators: isMissingUnless<string>(
              (title) => id !== this.languageService.defaultSharedLanguageId() || title.trim() !== '',
            ),
          }),
        ]),
      ),
    ),
    picture: new FormControl<BadgePicture>(noPicture, {
      nonNullable: true,
      validators: isMissingUnless(isComplete),
    }),
    isAutomatic: new FormControl(false, { nonNullable: true }),
    userTypeIds: new FormControl<number[]>([], { nonNullable: true, validators: Validators.required }),
    badgeCriteria: new FormControl<readonly CriterionDraft[]>([newCriterion], {
      nonNullable: true,
      validators: isMissingUnless<CriterionDraft[]>((criteria) => criteria.length > 0 && criteria.every(isChosen)),
    }),
  });
  private readonly shared = new SharedForm(
    () => this.form,
    () => this.badgesService.get(this.id!),
    valuesOf,
    // Members have to meet all of them together.
    [['badgeCriteria']],
  );
  protected readonly badge = rxResource({
    stream: () => {
      const badge$: Observable<Badge | null> = this.id ? this.badgesService.get(this.id) : of(null);
      return badge$.pipe(tap((badge) => this.form.reset(valuesOf(badge))));
    },
  });
  protected readonly userTypes = toSignal(inject(HorizontalSettingsService).getUserTypes().pipe(orElse([])));
  protected readonly isAutomatic = toSignal(this.form.controls.isAutomatic.valueChanges, { initialValue: false });
  protected readonly isSaving = signal(false);

  private readonly badges = rxResource({ stream: () => this.badgesService.getAll().pipe(orElse<Badge[], []>([])) });
  /** Room for one more once this badge is stored. */
  private readonly hasRoom = computed(() => {
    const quota = this.featureSettings()?.maxAllowedBadges ?? 0;
    const count = (this.badges.value()?.length ?? 0) + (this.id ? 0 : 1);
    return quota === 0 || count < quota;
  });

  constructor() {
    const { isAutomatic: way, userTypeIds, badgeCriteria } = this.form.controls;
    way.valueChanges.pipe(startWith(way.value), takeUntilDestroyed()).subscribe((isOn) => {
      for (const control of [userTypeIds, badgeCriteria]) {
        control[isOn ? 'enable' : 'disable']({ emitEvent: false });
      }
    });
    protectChanges(() => this.form.dirty);
    this.log('badges_form_view', this.id ?? undefined);
  }

  protected save(): void {
    const request$ = this.id
      ? this.shared.save((values, stored) => this.badgesService.save(badgeOf(values, stored)))
      : this.badgesService.save(badgeOf(this.form.getRawValue(), null));
    this.isSaving.set(true);
    request$
      .pipe(finalize(() => this.isSaving.set(false)))
      .subscribe({ next: (badge) => this.finish(badge), error: failureIsTold });
  }

  private finish(badge: Badge): void {
    this.form.markAsPristine();
    this.log('badges_form_save', badge);
    if (this.hasGoneOn()) {
      return;
    }
    BadgeNoticeComponent.open(this.dialog, {
      dialogTitle: 'successExclamationMark',
      dialogContent: this.id ? 'badges_UpdatedSuccessfully' : 'badges_CreatedSuccessfully',
      firstButtonText: 'badges_GoToBadgesCapitals',
      secondButtonText: this.hasRoom() ? 'badges_CreateAnotherBadgeCapitals' : undefined,
      picture: badge,
    }).subscribe((button) => {
      if (button !== 2) {
        void this.leadOn('/admin/badges');
      } else if (this.id) {
        void this.router.navigateByUrl('/admin/badges/add');
      } else {
        this.form.reset(valuesOf(null));
        this.badges.reload();
        this.titles()?.startAnew();
        this.log('badges_form_view');
      }
    });
  }

  private log(event: string, target?: Badge | string): void {
    this.eventLogService.log('adminend', event, { target, type: this.id ? 'edit' : 'create' });
  }
}

/** What the form says of it. */
const valuesOf = (badge: Badge | null) => ({
  translations: (badge?.translations ?? {}) as Record<string, string>,
  picture: badge ? { color: badge.color, iconName: badge.iconName } : noPicture,
  isAutomatic: badge !== null && isAutomatic(badge),
  userTypeIds: badge?.userTypeIds ?? [],
  badgeCriteria: (badge?.badgeCriteria?.length
    ? badge.badgeCriteria.map(({ type, value }) => ({ type, value: Number(value ?? 0) }))
    : [newCriterion]) as readonly CriterionDraft[],
});

/** Titles in languages that the form does not show stay as they are. */
function badgeOf({ picture, translations, ...way }: ReturnType<typeof valuesOf>, stored: Badge | null): BadgeForSave {
  const titles: Record<string, string> = { ...stored?.translations, ...translations };
  return {
    isActivated: true,
    ...stored,
    ...picture,
    translations: Object.fromEntries(Object.entries(titles).filter(([, title]) => title)),
    userTypeIds: way.isAutomatic ? way.userTypeIds : null,
    badgeCriteria: way.isAutomatic ? way.badgeCriteria.map(({ type, value }) => ({ type: type!, value })) : null,
  };
}
