/*
 * Runs one form for posting and for editing a business, a choice made once from the address when
 * the component is created. An edited business is read from the store a single time, the form is
 * built from it, and SharedForm handles its saving; a new one is sent as the form stands. After a
 * successful save the order is fixed: the form becomes pristine, the payment page opens, a dialog
 * tells the outcome, and navigation comes last. The settings in the store decide about payment and
 * about which dialog is shown.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, DestroyRef, DOCUMENT, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ReactiveFormsModule } from '@angular/forms';
import { MatDialog } from '@angular/material/dialog';
import { MatIcon } from '@angular/material/icon';
import { MatInput } from '@angular/material/input';
import { ActivatedRoute, RouterLink } from '@angular/router';
import { Store } from '@ngrx/store';
import { firstValueFrom, map } from 'rxjs';
import { ZnEnvironment } from '../../core/environment/zn-environment';
import { UrlHelper } from '../../core/helpers/url-helper';
import { UsersService } from '../../core/member/users.service';
import { injectHasGoneOn } from '../../core/navigation/has-gone-on';
import { injectLeadOn } from '../../core/navigation/lead-on';
import { namePage } from '../../core/navigation/page-name';
import { SharedForm } from '../../core/saving/shared-form';
import { LanguageService } from '../../core/translations/language.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { DialogMediumComponent } from '../../shared/dialogs/ready-made/dialog-medium.component';
import type { MediumDialogData } from '../../shared/dialogs/ready-made/medium-dialog-data';
import { LogIdDirective } from '../../shared/directives/log-id.directive';
import type { CroppedImage, CroppedImageBlob } from '../../shared/files/cropped-image';
import { ImageSelectAndCropComponent } from '../../shared/files/image-select-and-crop.component';
import { FieldErrorPipe } from '../../shared/form-field/field-error.pipe';
import { FORM_FIELD } from '../../shared/form-field/form-field';
import { SaveBarComponent } from '../../shared/form-field/save-bar.component';
import { SendingDirective } from '../../shared/form-field/sending.directive';
import { LocationComponent } from '../../shared/location/location.component';
import { PageHeadComponent } from '../../shared/page-layout/page-head.component';
import { SafeHtmlPipe } from '../../shared/pipes/safe-html.pipe';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { RichTextComponent } from '../../shared/rich-text/rich-text.component';
import { SelectFilterComponent } from '../../shared/selects/select-filter.component';
import { protectChanges } from '../../shared/unsaved-changes/protect-changes';
import { AutocompleteActionType } from '../../shared/user-picker/autocomplete-action-type';
import { AutocompleteChipsExtendedComponent } from '../../shared/user-picker/autocomplete-chips-extended.component';
import { SearchableUsersService } from '../../shared/user-picker/searchable-users.service';
import { BusinessStatus } from '../model/business-status';
import { businessHubFeature } from '../state/business-hub-state';
import { BusinessHubActions } from '../state/business-hub.actions';
import { BusinessHubService } from '../state/business-hub.service';
import { bodyOf, businessForm, textLimits } from './business-form';
import { ImageInputComponent } from './image-input.component';
import { PostSuccessDialogComponent } from './post-success-dialog.component';

/** Posts a business, or changes the one in the address. */
@Component({
  selector: 'business-form',
  imports: [
    AutocompleteChipsExtendedComponent,
    FieldErrorPipe,
    FORM_FIELD,
    ImageInputComponent,
    ImageSelectAndCropComponent,
    LocationComponent,
    LogIdDirective,
    MatIcon,
    MatInput,
    NgTemplateOutlet,
    PageHeadComponent,
    ReactiveFormsModule,
    RichTextComponent,
    RouterLink,
    SafeHtmlPipe,
    SaveBarComponent,
    SelectFilterComponent,
    SendingDirective,
    TranslatePipe,
  ],
  templateUrl: './business-form.component.html',
  host: { class: 'stack narrow' },
})
export class BusinessFormComponent {
  private readonly store = inject(Store);
  private readonly businessHubService = inject(BusinessHubService);
  private readonly eventLogService = inject(EventLogService);
  private readonly languageService = inject(LanguageService);
  private readonly environment = inject(ZnEnvironment);
  private readonly dialog = inject(MatDialog);
  private readonly hasGoneOn = injectHasGoneOn();
  private readonly leadOn = injectLeadOn();
  private readonly destroyRef = inject(DestroyRef);
  /**
   * Null where the document has no window, hence the optional call in openPayment.
   */
  private readonly window = inject(DOCUMENT).defaultView;

  protected readonly currentUser = inject(UsersService).currentUser;
  protected readonly searchableUsers = inject(SearchableUsersService);
  protected readonly ownerFilters = { autocompleteActionType: AutocompleteActionType.Businesses };
  protected readonly limits = textLimits;
  /**
   * A string as the search pattern replaces the first #size# only, so a translation should hold
   * the marker once.
   */
  protected readonly limitInfo = computed(() =>
    this.languageService.translate('fileUploadMaxSize').replace('#size#', '10 MB'),
  );

  protected readonly categories = this.store.selectSignal(businessHubFeature.selectCategories);
  protected readonly settings = this.store.selectSignal(businessHubFeature.selectBusinessSettings);
  /** As it was before; nothing for a new one. The guard of the address has loaded it. */
  protected readonly business = inject(ActivatedRoute).snapshot.paramMap.has('businessId')
    ? this.store.selectSignal(businessHubFeature.selectCurrentBusiness)()
    : null;
  /**
   * Built from business, so it has to stay below that field: initializers run from top to bottom.
   */
  protected readonly form = businessForm(this.business);
  /**
   * Gets ways to reach the form, to fetch the business anew and to build a form from a record. The
   * business is asserted to exist because save comes here only when there is one; the function is
   * not run for a new business.
   */
  private readonly shared = new SharedForm(
    () => this.form,
    () => this.businessHubService.getBusiness(this.business!.id),
    businessForm,
    [['owner']],
  );
  protected readonly isSaving = signal(false);

  constructor() {
    // Both requests only start here, so the form can be on screen before the categories and
    // settings are there. Code that reads the settings has to cope with their absence.
    this.store.dispatch(BusinessHubActions.getCategories());
    this.store.dispatch(BusinessHubActions.getBusinessSettings());
    namePage(() => this.business?.name);
    protectChanges(() => this.form.dirty);
  }

  protected takeLogo(logo: CroppedImage | null): void {
    // A null means that no new logo is chosen, which bodyOf reports as unmodified; it does not
    // remove a stored logo.
    this.form.controls.logo.setValue(logo as CroppedImageBlob | null);
    // Setting a value from code leaves a control pristine. Without this line a new logo alone
    // would not count as an unsaved change.
    this.form.controls.logo.markAsDirty();
  }

  protected save(): void {
    // Needs a signed-in member. The id becomes the owner when the form names none.
    const myId = this.currentUser()!.id;
    // Both branches end in the id of the business: an update maps its answer to the id it already
    // knows, while for a new one the answer itself is the id. The update builds its body from the
    // stored record that SharedForm hands over, not from the one the page opened with, so changed
    // pictures are judged against that record.
    const request$ = this.business
      ? this.shared.save((values, stored) =>
          this.businessHubService.updateBusiness(bodyOf(values, stored, myId), stored.id).pipe(map(() => stored.id)),
        )
      : this.businessHubService.createBusiness(bodyOf(this.form.getRawValue(), null, myId));
    this.isSaving.set(true);
    // The DestroyRef is passed explicitly because a click runs outside the injection context. Once
    // the page is gone the subscription ends, and leave is not called for it. Only a failure
    // clears isSaving here; after a success leave does so at its end.
    request$
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({ next: (id) => void this.leave(id), error: () => this.isSaving.set(false) });
  }

  /** Says how the business stands, and goes to it or back to the others. */
  private async leave(id: number): Promise<void> {
    // Comes first, because the navigation below would otherwise meet a dirty form and its
    // protection.
    this.form.markAsPristine();
    // Stands before the first await, so the payment page does not wait for a dialog to be closed.
    this.openPayment();
    if (!this.hasGoneOn()) {
      // A new business has no status yet and counts as pending. With approval switched on, a new
      // one is therefore told as pending, while an edited one that is already approved gets the
      // success dialog. Without loaded settings the success dialog is shown too.
      const isPending =
        this.settings()?.isAdminApproval &&
        (this.business?.approvalStatus ?? BusinessStatus.Pending) === BusinessStatus.Pending;
      const isFollowed = await (isPending ? this.tellPending() : this.tellSuccess(id));
      await this.leadOn(isFollowed ? `/business-hub/business/${id}` : '/business-hub');
    }
    // Reached only after the dialog and the navigation, so isSaving stays true throughout both.
    this.isSaving.set(false);
  }

  private async tellPending(): Promise<boolean> {
    const data: MediumDialogData = {
      dialogTitle: 'businessApprovalRequest_YourPostIsPending',
      dialogContent: 'businessApproval_PostDialogContent',
      animationPath: `${this.environment.cdnUrl}/global/mentoring/animations/mentoring-program-add-users-success.json`,
      firstButtonText: 'businessApproval_PostDialogButton',
      secondButtonText: 'close',
    };
    // Only a result of 1 leads to the business. Closing the dialog in another way, which can give
    // undefined, counts as no.
    return (
      (await firstValueFrom(
        this.dialog.open<unknown, unknown, number>(DialogMediumComponent, { data }).afterClosed(),
      )) === 1
    );
  }

  private async tellSuccess(id: number): Promise<boolean> {
    // Marking the form pristine has not touched its values, so the choice to promote can still be
    // read.
    const data = { toPromote: this.form.value.toPromote };
    const isFollowed = await firstValueFrom(
      this.dialog.open<unknown, unknown, true>(PostSuccessDialogComponent, { data }).afterClosed(),
    );
    // Logged once the dialog is closed, whatever was answered. A pending business does not come
    // through here and logs nothing.
    this.eventLogService.log('userend', 'business_directory_save_post', { target: String(id) });
    // A dialog that is dismissed gives undefined, which this turns into false.
    return isFollowed === true;
  }

  /** Promotion is paid for elsewhere, and only once. */
  private openPayment(): void {
    // Settings that have not arrived count as no payment link, so nothing opens.
    const { isPaymentLinkOn = false, linkUrl = null } = this.settings() ?? {};
    const address = UrlHelper.getFormattedUrl(linkUrl, true);
    // All four must hold. A business that is already promoted opens nothing even if the box is
    // ticked again, while a new one has no isPromoted and passes that test.
    if (address && isPaymentLinkOn && this.form.value.toPromote && !this.business?.isPromoted) {
      // With noopener the opened page gets no reference back to this window.
      this.window?.open(address, '_blank', 'noopener');
    }
  }
}
