import {
  afterNextRender,
  Component,
  computed,
  type ElementRef,
  inject,
  Injector,
  signal,
  viewChild,
} from '@angular/core';
import { RouterLink } from '@angular/router';
import { finalize, of } from 'rxjs';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { FileHelper } from '../../core/files/file-helper';
import { GroupType } from '../../core/groups/group';
import { injectGroupOfPage } from '../../core/groups/group-data';
import { GroupsService } from '../../core/groups/groups.service';
import { UsersService } from '../../core/member/users.service';
import { injectHasGoneOn } from '../../core/navigation/has-gone-on';
import { injectLeadOn } from '../../core/navigation/lead-on';
import { isHeld } from '../../core/saving/hold';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { DialogComponent } from '../../shared/dialogs/dialog.component';
import type { CroppedImageBlob } from '../../shared/files/cropped-image';
import { focusFirstError } from '../../shared/form-field/focus-first-error';
import { SendingDirective } from '../../shared/form-field/sending.directive';
import { PageHeadComponent } from '../../shared/page-layout/page-head.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { protectChanges } from '../../shared/unsaved-changes/protect-changes';
import type { AutoCompleteUserFilters } from '../../shared/user-picker/auto-complete-user-filters';
import { AutocompleteActionType } from '../../shared/user-picker/autocomplete-action-type';
import { GroupTaggableUsersType } from '../../shared/user-picker/group-taggable-users-type';
import { AddMembersComponent } from '../form/add-members.component';
import { EditSettingsComponent } from '../form/edit-settings.component';
import { GeneralDetailsComponent } from '../form/general-details.component';
import { newGroupForm, newGroupOf } from './new-group';
import { PremiumGroupsService } from './premium-groups.service';

interface Step {
  section: 'general_details' | 'edit_settings' | 'add_members';
  titleKey: string;
  /** In usage events. */
  name: string;
}

/** Creates a group in three steps or, in the volunteer portal, an initiative in two. */
@Component({
  selector: 'group-create',
  imports: [
    AddMembersComponent,
    DialogComponent,
    EditSettingsComponent,
    GeneralDetailsComponent,
    PageHeadComponent,
    RouterLink,
    SendingDirective,
    TranslatePipe,
  ],
  templateUrl: './group-create.component.html',
  host: { class: 'stack narrow' },
})
export class GroupCreateComponent {
  private readonly groupsService = inject(GroupsService);
  private readonly premiumGroupsService = inject(PremiumGroupsService);
  private readonly eventLogService = inject(EventLogService);
  private readonly currentUser = inject(UsersService).currentUser;
  private readonly hasGoneOn = injectHasGoneOn();
  private readonly leadOn = injectLeadOn();
  private readonly injector = inject(Injector);
  private readonly page = viewChild.required<ElementRef<HTMLElement>>('page');

  protected readonly isVolunteer = injectGroupOfPage()()?.isVolunteer ?? false;
  protected readonly form = newGroupForm();
  protected readonly steps: Step[] = [
    {
      section: 'general_details',
      titleKey: 'details',
      name: 'create_new_group',
    },
    ...(this.isVolunteer
      ? []
      : [{ section: 'edit_settings', titleKey: 'EditSettings', name: 'edit_settings' } as const]),
    { section: 'add_members', titleKey: 'AddMembers', name: 'add_members' },
  ];
  protected readonly step = signal(0);
  /** A premium group is being checked, or the new group is on its way. */
  private readonly isWaiting = signal(false);
  protected readonly isBusy = computed(() => this.isWaiting() || isHeld(this.form));
  protected readonly isSubmitting = signal(false);
  protected readonly shouldShowPendingApprovalDialog = signal(false);
  protected readonly board = this.isVolunteer ? '/volunteer/admin/initiatives' : '/groups';
  protected readonly userFilters: AutoCompleteUserFilters = {
    autocompleteActionType: AutocompleteActionType.Groups,
    groupId: null,
    groupTaggableUsersType: GroupTaggableUsersType.UsersForCreate,
  };

  constructor() {
    protectChanges(() => this.form.dirty && !this.isSubmitting());
  }

  protected proceed(): void {
    const isPremium = this.form.controls.edit_settings.value.group_type === GroupType.Premium;
    this.isWaiting.set(true);
    (isPremium ? this.premiumGroupsService.admitsAnother() : of(true))
      .pipe(finalize(() => this.isWaiting.set(false)))
      .subscribe({ next: (isAdmitted) => isAdmitted && this.openNextStep(), error: failureIsTold });
  }

  /** Groups of other members wait for an administrator, which they are told first. */
  protected submit(): void {
    if (this.form.controls.add_members.invalid) {
      this.form.controls.add_members.markAllAsTouched();
      focusFirstError(this.page().nativeElement);
    } else if (this.currentUser()?.isSchoolAdmin) {
      this.insertGroup();
    } else {
      this.shouldShowPendingApprovalDialog.set(true);
    }
  }

  protected insertGroup(): void {
    if (this.isSubmitting()) {
      return;
    }
    const { logoImage, bannerImage } = this.form.controls.general_details.getRawValue();
    this.isWaiting.set(true);
    this.isSubmitting.set(true);
    this.groupsService
      .insertGroupItem(newGroupOf(this.form, this.isVolunteer), fileOf(logoImage), fileOf(bannerImage))
      .pipe(
        finalize(() => {
          this.isWaiting.set(false);
          this.isSubmitting.set(false);
        }),
      )
      .subscribe({
        next: (group) => {
          this.form.markAsPristine();
          this.eventLogService.log('userend', 'group_post', { target: String(group.id) });
          if (!this.hasGoneOn()) {
            void this.leadOn(this.board);
          }
        },
        error: failureIsTold,
      });
    this.logButton();
  }

  private openNextStep(): void {
    const section = this.form.controls[this.steps[this.step()]!.section];
    this.logButton();
    if (section.valid) {
      this.step.update((step) => step + 1);
    } else {
      section.markAllAsTouched();
    }
    const page = this.page().nativeElement;
    afterNextRender(
      () => {
        if (section.valid) {
          page.focus({ preventScroll: true });
          window.scrollTo({ top: 0 });
        } else {
          focusFirstError(page);
        }
      },
      { injector: this.injector },
    );
  }

  private logButton(): void {
    const target = this.steps[this.step()]!.name;
    this.eventLogService.log('userend', 'group_create_button_click', { target });
  }
}

const fileOf = (image: CroppedImageBlob | null): File | undefined =>
  image ? FileHelper.blobToFile(image, image.fileName) : undefined;
