import { Component, computed, inject, signal, viewChild } from '@angular/core';
import { rxResource, takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule, type ValidatorFn, Validators } from '@angular/forms';
import { MatDialog } from '@angular/material/dialog';
import { MatIcon } from '@angular/material/icon';
import { ActivatedRoute, Router, RouterLink } from '@angular/router';
import { finalize, type Observable, of, startWith, switchMap, tap } from 'rxjs';
import { failureIsTold } from '../../../core/feedback/failure-is-told';
import { orElse } from '../../../core/helpers/or-else';
import { HorizontalSettingsService } from '../../../core/settings/horizontal-settings.service';
import { SubscriptionService } from '../../../core/settings/subscription.service';
import { LanguageService } from '../../../core/translations/language.service';
import { EventLogService } from '../../../core/usage-events/event-log.service';
import { SaveBarComponent } from '../../../shared/form-field/save-bar.component';
import { SendingDirective } from '../../../shared/form-field/sending.directive';
import { valuesOver } from '../../../shared/form-field/values-over';
import { PageHeadComponent } from '../../../shared/page-layout/page-head.component';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { SelectFilterComponent } from '../../../shared/selects/select-filter.component';
import { protectChanges } from '../../../shared/unsaved-changes/protect-changes';
import { AwaitedComponent } from '../../../shared/widgets/awaited.component';
import { type Badge, isAutomatic } from '../badge';
import { BadgeNoticeComponent } from '../badge-notice.component';
import { type BadgeForSave, BadgesService } from '../badges.service';
import { BadgeCriteriaComponent } from './badge-criteria.component';
import { type BadgePicture, isComplete, noPicture } from './badge-picture';
import { BadgePictureComponent } from './badge-picture.component';
import { BadgeTitlesComponent, type Titles } from './badge-titles.component';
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
  host: { class: 'stack narrow' },
})
export class BadgeFormComponent {
  private readonly badgesService = inject(BadgesService);
  private readonly eventLogService = inject(EventLogService);
  private readonly languageService = inject(LanguageService);
  private readonly featureSettings = inject(SubscriptionService).featureSettings;
  private readonly dialog = inject(MatDialog);
  private readonly router = inject(Router);
  private readonly titles = viewChild(BadgeTitlesComponent);

  /** Nothing for a new badge. */
  protected readonly id = inject(ActivatedRoute).snapshot.paramMap.get('id');
  protected readonly form = new FormGroup({
    translations: new FormControl<Titles>(
      {},
      {
        nonNullable: true,
        validators: isMissingUnless<Titles>((titles) =>
          Boolean(titles[this.languageService.defaultSharedLanguageId()]?.trim()),
        ),
      },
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
  protected readonly badge = rxResource({
    stream: () => this.getBadge().pipe(tap((badge) => this.fill(badge))),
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
    this.isSaving.set(true);
    this.getBadge()
      .pipe(
        switchMap((badge) => this.badgesService.save(this.changed(badge))),
        finalize(() => this.isSaving.set(false)),
      )
      .subscribe({ next: (badge) => this.finish(badge), error: failureIsTold });
  }

  private getBadge(): Observable<Badge | null> {
    return this.id ? this.badgesService.get(this.id) : of(null);
  }

  /** Others change the same badge: only what was changed here is put into what is stored by now. */
  private changed(badge: Badge | null): BadgeForSave {
    const stored = valuesOf(badge);
    const { picture, translations, ...way } = { ...stored, ...valuesOver(stored, this.form) };
    return {
      isActivated: true,
      ...badge,
      ...picture,
      translations,
      userTypeIds: way.isAutomatic ? way.userTypeIds : null,
      badgeCriteria: way.isAutomatic ? way.badgeCriteria.map(({ type, value }) => ({ type: type!, value })) : null,
    };
  }

  private fill(badge: Badge | null): void {
    this.form.reset(valuesOf(badge));
  }

  private finish(badge: Badge): void {
    this.form.markAsPristine();
    this.log('badges_form_save', badge);
    BadgeNoticeComponent.open(this.dialog, {
      dialogTitle: this.id ? 'badges_UpdatedSuccessfully' : 'badges_CreatedSuccessfully',
      firstButtonText: 'badges_GoToBadgesCapitals',
      secondButtonText: this.hasRoom() ? 'badges_CreateAnotherBadgeCapitals' : undefined,
      picture: badge,
    }).subscribe((button) => {
      if (button !== 2) {
        void this.router.navigateByUrl('/admin/badges');
      } else if (this.id) {
        void this.router.navigateByUrl('/admin/badges/add');
      } else {
        this.fill(null);
        this.badges.reload();
        this.titles()?.focus();
      }
    });
  }

  private log(event: string, target?: Badge | string): void {
    this.eventLogService.log('adminend', event, { target, type: this.id ? 'edit' : 'create' });
  }
}

/** What the form says of it. */
const valuesOf = (badge: Badge | null) => ({
  translations: (badge?.translations ?? {}) as Titles,
  picture: badge ? { color: badge.color, iconName: badge.iconName } : noPicture,
  isAutomatic: badge !== null && isAutomatic(badge),
  userTypeIds: badge?.userTypeIds ?? [],
  badgeCriteria: badge?.badgeCriteria?.length
    ? badge.badgeCriteria.map(({ type, value }): CriterionDraft => ({ type, value: Number(value ?? 0) }))
    : [newCriterion],
});
