/*
 * Edits the settings of a group, the volunteer portal or an initiative in one form, next to child
 * components for the social media links and the permissions of user types. The settings resource
 * fills the form once the group is known. save() checks both forms, asks before subgroups are
 * lost, and has SharedForm hand over the values and the stored settings, which toSettings() shapes
 * into the request. Afterwards the children and the header are brought up to date and showStored()
 * reads the result. delete() asks, deletes and leaves the page with the guard against unsaved
 * changes switched off.
 */
import { Component, computed, ElementRef, inject, signal, viewChild } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { MatIcon } from '@angular/material/icon';
import { Router } from '@angular/router';
import { finalize, type Observable, tap } from 'rxjs';
import { failureIsTold } from '../../../core/feedback/failure-is-told';
import { NoticesService } from '../../../core/feedback/notices.service';
import { GroupType } from '../../../core/groups/group';
import { injectGroupOfPage } from '../../../core/groups/group-data';
import { GroupHeaderService } from '../../../core/groups/group-header.service';
import { GroupsService } from '../../../core/groups/groups.service';
import { SharedForm } from '../../../core/saving/shared-form';
import { LanguageService } from '../../../core/translations/language.service';
import { EventLogService } from '../../../core/usage-events/event-log.service';
import { injectAsk } from '../../../shared/dialogs/ready-made/ask';
import { focusFirstError } from '../../../shared/form-field/focus-first-error';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { AdminSocialMediaComponent } from '../../../shared/social-media-links/admin-social-media.component';
import type { SocialMediaLinkItem } from '../../../shared/social-media-links/social-media-link-item';
import { protectChanges } from '../../../shared/unsaved-changes/protect-changes';
import { AwaitedComponent } from '../../../shared/widgets/awaited.component';
import { EditSettingsComponent } from '../../form/edit-settings.component';
import { GroupAdminService } from '../group-admin.service';
import type { GroupAdminSettings, GroupUser } from './group-settings';
import { MassMessagingComponent } from './mass-messaging.component';
import { settingsForm, type SettingsValues, valuesOf } from './settings-values';
import { UserTypeEditPermissionComponent } from './user-type-edit-permission.component';

const deletionTexts = {
  group: {
    titleKey: 'DeleteGroup',
    descriptionKey: 'DeleteGroupDescription',
    questionKey: 'SureDeleteGroupBodyDialog',
  },
  initiative: {
    titleKey: 'DeleteInitiative',
    descriptionKey: 'DeleteInitiativeDescription',
    questionKey: 'DeleteInitiativeBodyDialog',
  },
};

/** Changes how a group works and what its members may do there, and deletes it. */
@Component({
  selector: 'group-admin-settings',
  imports: [
    AdminSocialMediaComponent,
    AwaitedComponent,
    EditSettingsComponent,
    MassMessagingComponent,
    MatIcon,
    TranslatePipe,
    UserTypeEditPermissionComponent,
  ],
  templateUrl: './group-admin-settings.component.html',
  host: { class: 'stack narrow' },
})
export class GroupAdminSettingsComponent {
  private readonly groupAdminService = inject(GroupAdminService);
  private readonly groupHeaderService = inject(GroupHeaderService);
  private readonly groupsService = inject(GroupsService);
  private readonly eventLogService = inject(EventLogService);
  private readonly languageService = inject(LanguageService);
  private readonly notices = inject(NoticesService);
  private readonly router = inject(Router);
  private readonly ask = injectAsk();
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly socialMedia = viewChild(AdminSocialMediaComponent);
  private readonly permissions = viewChild(UserTypeEditPermissionComponent);

  protected readonly group = injectGroupOfPage();
  protected readonly form = settingsForm();
  private readonly shared = new SharedForm(
    () => this.form,
    () => this.read(),
    valuesOf,
  );
  /**
   * Without a group nothing is read. A null answer leaves the form as it is; other answers reset
   * it, which also makes it pristine, so loading does not count as an unsaved change.
   */
  protected readonly settings = rxResource({
    params: () => this.group() ?? undefined,
    stream: () => this.read().pipe(tap((settings) => settings && this.form.reset(valuesOf(settings)))),
  });
  protected readonly isSaving = signal(false);
  /** As it is stored: what a premium group has more shows once it is one. */
  protected readonly isPremium = computed(
    () => !this.group()?.isVolunteer && this.settings.value()?.groupType === GroupType.Premium,
  );
  /** The volunteer portal cannot be deleted. */
  protected readonly deletion = computed(() => {
    const { isVolunteer, isInitiative } = this.group()!;
    // Initiative is tested first, so one that also has isVolunteer set can still be deleted; null
    // is left for the portal itself.
    return isInitiative ? deletionTexts.initiative : isVolunteer ? null : deletionTexts.group;
  });
  private isDeleted = false;

  constructor() {
    // The links live in a form of their own, so both have to be asked. Without that child on the
    // page, the main form alone decides.
    protectChanges(() => !this.isDeleted && (this.form.dirty || Boolean(this.socialMedia()?.isComponentDirty())));
  }

  protected async save(): Promise<void> {
    const socialMedia = this.socialMedia();
    if (this.form.invalid || socialMedia?.socialMediaLinksForm.invalid) {
      // Fields nobody has visited commonly hide their errors, so they are marked before the first
      // error is looked for.
      socialMedia?.socialMediaLinksForm.markAllAsTouched();
      focusFirstError(this.host);
      return;
    }
    const group = this.group()!;
    const type = this.form.controls.settings.value.group_type;
    // The comparison is with the stored type: from Premium to Regular both flags are true, from
    // Regular to Premium just isNewType.
    const isNewType = type !== this.settings.value()?.groupType;
    const losesSubgroups = isNewType && type === GroupType.Regular;
    if (losesSubgroups && !(await this.askAboutSubgroups())) {
      return;
    }
    // The changes to the links are taken before the request, as a function, and applied later to
    // the links that are stored by then. Without the component there are no changes, and the
    // stored links are handed on as they are.
    const linksOver = socialMedia?.changesFor(socialMedia.getSocialMediaInput());
    this.isSaving.set(true);
    this.shared
      .save((values, { socialMediaLinks = [] }) =>
        this.groupAdminService.updateGroupSettings(
          group,
          this.toSettings(values, linksOver?.(socialMediaLinks) ?? socialMediaLinks),
        ),
      )
      .pipe(finalize(() => this.isSaving.set(false)))
      .subscribe({
        next: () => {
          socialMedia?.takeSaved();
          if (losesSubgroups) {
            this.groupHeaderService.setGroupHeaderSubgroupsData();
          }
          // The permissions belong to a child that loads them itself, so after a change of type it
          // has to be told to load them again.
          if (isNewType) {
            this.permissions()?.getPermissions();
          }
          this.notices.tell('SettingsHaveBeenSaved');
          this.showStored();
        },
        error: failureIsTold,
      });
  }

  protected async delete(): Promise<void> {
    const { groupId } = this.group()!;
    // deletion() is null for the volunteer portal, so this method must not be reached there.
    const { titleKey, questionKey } = this.deletion()!;
    const isSure = await this.ask({
      dialogTitleKey: titleKey,
      dialogContentKey: questionKey,
      dialogCaptionKey: 'ThisActionCannotBeUndone',
      approveButtonTextKey: 'delete',
      isWarning: true,
    });
    if (isSure) {
      this.groupsService.deleteGroup(groupId).subscribe({
        next: () => {
          // Set before navigating, because the guard is asked on the way out and would warn about
          // edits to a group that is gone.
          this.isDeleted = true;
          this.eventLogService.log('userend', 'group_delete', { group_id: String(groupId) });
          void this.router.navigateByUrl('/groups');
        },
        error: failureIsTold,
      });
    }
  }

  /** The back end may have tidied what it was sent. What was written since then stays. */
  private showStored(): void {
    this.read().subscribe({
      next: (settings) => {
        // Setting the value directly does not run the stream again, so its tap cannot reset the
        // form over newer edits; the pristine check below decides that instead.
        this.settings.set(settings);
        if (settings && this.form.pristine) {
          this.form.reset(valuesOf(settings));
        }
      },
      error: failureIsTold,
    });
  }

  private read(): Observable<GroupAdminSettings<GroupUser> | null> {
    return this.groupAdminService.getGroupSettings(this.group()!);
  }

  private toSettings(
    { settings, messaging }: SettingsValues,
    socialMediaLinks: SocialMediaLinkItem[],
  ): GroupAdminSettings {
    // Spreading false, 0 or undefined adds no key. A Regular group with two links thus sends no
    // socialMediaLinks at all, and mass messaging is sent for initiatives alone, its users reduced
    // to ids.
    return {
      groupAccessType: settings.group_access_type,
      groupPrivacyInviteType: settings.group_privacy_invite_type,
      groupPrivacyType: settings.group_privacy_type,
      groupType: settings.group_type,
      groupLabels: [...(settings.labels ?? [])],
      ...(settings.group_type === GroupType.Premium && socialMediaLinks.length && { socialMediaLinks }),
      ...(this.group()?.isInitiative && {
        massMessagingPermissionType: messaging.type,
        massMessagingAllowedUsers: messaging.users.map(({ id }) => id),
      }),
    };
  }

  /** Regular groups have none. */
  private async askAboutSubgroups(): Promise<boolean> {
    // No subgroups means no question and the answer true. With three, the number is put into the
    // text, and closing the dialog without an answer gives false.
    const count = this.groupHeaderService.groupHeader().subgroupsCount ?? 0;
    const question = this.languageService.translate('areYouSureYouWantToSwitchToRegularGroupWithSubgroups');
    return (
      count === 0 ||
      Boolean(
        await this.ask({
          dialogContent: question.replaceAll('#NumberOfSubgroups', String(count)),
          approveButtonTextKey: 'ok',
        }),
      )
    );
  }
}
