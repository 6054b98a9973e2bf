import { Component, computed, ElementRef, inject, signal, viewChild } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { MatIcon } from '@angular/material/icon';
import { Router } from '@angular/router';
import { filter, finalize, tap } from 'rxjs';
import { failureIsTold } from '../../../core/feedback/failure-is-told';
import { ZnLoadingService } from '../../../core/feedback/zn-loading.service';
import { GroupType } from '../../../core/groups/group';
import { injectGroupOfPage } from '../../../core/groups/group-data';
import { GroupHeaderService } from '../../../core/groups/group-header.service';
import { GroupsService } from '../../../core/groups/groups.service';
import { fullName } from '../../../core/member/full-name';
import { LanguageService } from '../../../core/translations/language.service';
import { EventLogService } from '../../../core/usage-events/event-log.service';
import { injectAsk } from '../../../shared/dialogs/ready-made/ask';
import { focusFirstError } from '../../../shared/form-field/focus-first-error';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { AdminSocialMediaComponent } from '../../../shared/social-media-links/admin-social-media.component';
import { protectChanges } from '../../../shared/unsaved-changes/protect-changes';
import { AwaitedComponent } from '../../../shared/widgets/awaited.component';
import { EditSettingsComponent } from '../../form/edit-settings.component';
import { editSettingsForm } from '../../form/group-form';
import { GroupAdminService } from '../group-admin.service';
import type { GroupAdminSettings, GroupUser } from './group-settings';
import { MassMessagingComponent, massMessagingForm } from './mass-messaging.component';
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
  private readonly loadingService = inject(ZnLoadingService);
  private readonly router = inject(Router);
  private readonly ask = injectAsk();
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly socialMedia = viewChild(AdminSocialMediaComponent);
  private readonly permissions = viewChild(UserTypeEditPermissionComponent);

  protected readonly group = injectGroupOfPage();
  protected readonly form = editSettingsForm();
  protected readonly messaging = massMessagingForm();
  protected readonly settings = rxResource({
    params: () => this.group() ?? undefined,
    stream: ({ params: group }) =>
      this.groupAdminService.getGroupSettings(group).pipe(tap((settings) => settings && this.show(settings))),
  });
  protected readonly isSaving = signal(false);
  /** As it is stored: what a premium group has more shows once it is one. */
  protected readonly isPremium = computed(
    () => !this.group()?.isVolunteer && this.settings.value()?.groupType === GroupType.Premium,
  );
  /** The volunteer portal cannot be deleted. */
  protected readonly deletion = computed(() => {
    const { isVolunteer, isInitiative } = this.group()!;
    return isInitiative ? deletionTexts.initiative : isVolunteer ? null : deletionTexts.group;
  });
  private isDeleted = false;

  constructor() {
    protectChanges(() => !this.isDeleted && this.forms().some((form) => form?.dirty));
  }

  protected async save(): Promise<void> {
    const links = this.socialMedia()?.socialMediaLinksForm;
    if (links?.invalid) {
      links.markAllAsTouched();
      focusFirstError(this.host);
      return;
    }
    const settings = this.read();
    const isNewType = settings.groupType !== this.settings.value()?.groupType;
    const losesSubgroups = isNewType && settings.groupType === GroupType.Regular;
    if (losesSubgroups && !(await this.askAboutSubgroups())) {
      return;
    }
    this.isSaving.set(true);
    this.groupAdminService
      .updateGroupSettings(this.group()!, settings)
      .pipe(
        finalize(() => this.isSaving.set(false)),
        filter(Boolean),
      )
      .subscribe({
        next: () => {
          this.forms().forEach((form) => form?.markAsPristine());
          const { groupType, socialMediaLinks } = settings;
          this.settings.update((stored) => stored && { ...stored, groupType, socialMediaLinks });
          this.identifyLabels();
          if (losesSubgroups) {
            this.groupHeaderService.setGroupHeaderSubgroupsData();
          }
          if (isNewType) {
            this.permissions()?.getPermissions();
          }
          this.loadingService.stop('SettingsHaveBeenSaved');
        },
        error: failureIsTold,
      });
  }

  protected async delete(): Promise<void> {
    const { groupId } = this.group()!;
    const { titleKey, questionKey } = this.deletion()!;
    const isSure = await this.ask({
      dialogTitleKey: titleKey,
      dialogContentKey: questionKey,
      dialogCaptionKey: 'ThisActionCannotBeUndone',
      approveButtonTextKey: 'delete',
      isWarning: true,
    });
    if (isSure) {
      this.groupsService
        .deleteGroup(groupId)
        .pipe(filter(Boolean))
        .subscribe({
          next: () => {
            this.isDeleted = true;
            this.eventLogService.log('userend', 'group_delete', { group_id: String(groupId) });
            void this.router.navigateByUrl('/groups');
          },
          error: failureIsTold,
        });
    }
  }

  private show(settings: GroupAdminSettings<GroupUser>): void {
    this.form.reset({
      group_privacy_type: settings.groupPrivacyType,
      group_privacy_invite_type: settings.groupPrivacyInviteType,
      group_access_type: settings.groupAccessType,
      group_type: settings.groupType,
      labels: settings.groupLabels,
    });
    this.messaging.reset({
      type: settings.massMessagingPermissionType,
      users: (settings.massMessagingAllowedUsers ?? []).map((user) => ({ id: user.id, value: fullName(user) })),
    });
  }

  private read(): GroupAdminSettings {
    const settings = this.form.getRawValue();
    const { type, users } = this.messaging.getRawValue();
    const socialMediaLinks =
      settings.group_type === GroupType.Premium ? this.socialMedia()?.getSocialMediaInput() : undefined;
    return {
      groupAccessType: settings.group_access_type,
      groupPrivacyInviteType: settings.group_privacy_invite_type,
      groupPrivacyType: settings.group_privacy_type,
      groupType: settings.group_type,
      groupLabels: settings.labels ?? [],
      ...(socialMediaLinks?.length && { socialMediaLinks }),
      ...(this.group()?.isInitiative && {
        massMessagingPermissionType: type,
        massMessagingAllowedUsers: users.map(({ id }) => id),
      }),
    };
  }

  /** New labels have their ids from now on: the next save must not make them anew. */
  private identifyLabels(): void {
    const { labels } = this.form.controls;
    if (!labels.value?.some(({ id }) => id === null)) {
      return;
    }
    this.groupAdminService.getGroupSettings(this.group()!).subscribe({
      next: (settings) => {
        const stored = new Map(settings?.groupLabels.map((label) => [label.name.toLocaleLowerCase(), label]));
        labels.setValue(labels.value?.map((label) => stored.get(label.name.toLocaleLowerCase()) ?? label) ?? null);
      },
      error: failureIsTold,
    });
  }

  /** Regular groups have none. */
  private async askAboutSubgroups(): Promise<boolean> {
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

  private forms() {
    return [this.form, this.messaging, this.socialMedia()?.socialMediaLinksForm];
  }
}
