import { Component, computed, ElementRef, inject, signal, viewChild } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { MatIcon } from '@angular/material/icon';
import { Router } from '@angular/router';
import { filter, finalize, map, switchMap, tap } from 'rxjs';
import { failureIsTold } from '../../../core/feedback/failure-is-told';
import { ZnLoadingService } from '../../../core/feedback/zn-loading.service';
import { GroupType } from '../../../core/groups/group';
import { injectGroupOfPage } from '../../../core/groups/group-data';
import { GroupHeaderService } from '../../../core/groups/group-header.service';
import { GroupsService } from '../../../core/groups/groups.service';
import { changesOver } from '../../../core/saving/changes-over';
import { LanguageService } from '../../../core/translations/language.service';
import { EventLogService } from '../../../core/usage-events/event-log.service';
import { injectAsk } from '../../../shared/dialogs/ready-made/ask';
import { focusFirstError } from '../../../shared/form-field/focus-first-error';
import { settle } from '../../../shared/form-field/settle';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { AdminSocialMediaComponent } from '../../../shared/social-media-links/admin-social-media.component';
import { protectChanges } from '../../../shared/unsaved-changes/protect-changes';
import { AwaitedComponent } from '../../../shared/widgets/awaited.component';
import { EditSettingsComponent } from '../../form/edit-settings.component';
import { editSettingsForm } from '../../form/group-form';
import { GroupAdminService } from '../group-admin.service';
import type { GroupAdminSettings, GroupUser } from './group-settings';
import { keyOfEntry, type SettingsValues, valuesOf } from './settings-values';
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
  /** What the fields said when they were filled or saved last. */
  private before!: SettingsValues;
  private isDeleted = false;

  constructor() {
    protectChanges(() => !this.isDeleted && this.forms().some((form) => form.dirty));
  }

  protected async save(): Promise<void> {
    const links = this.socialMedia()?.socialMediaLinksForm;
    if (links?.invalid) {
      links.markAllAsTouched();
      focusFirstError(this.host);
      return;
    }
    const group = this.group()!;
    const written = this.read();
    const isRegular = written.group_type === GroupType.Regular;
    const losesSubgroups = isRegular && this.settings.value()?.groupType !== GroupType.Regular;
    if (losesSubgroups && !(await this.askAboutSubgroups())) {
      return;
    }
    const sent = this.forms().map((form) => ({ form, value: form.getRawValue() }));
    this.isSaving.set(true);
    this.groupAdminService
      .getGroupSettings(group)
      .pipe(
        filter((stored) => stored !== null),
        map((stored) => changesOver(valuesOf(stored), this.before, written, keyOfEntry)),
        switchMap((values) =>
          this.groupAdminService.updateGroupSettings(group, this.toSettings(values)).pipe(map(() => values)),
        ),
        finalize(() => this.isSaving.set(false)),
      )
      .subscribe({
        next: (saved) => {
          sent.forEach(({ form, value }) => settle(form, value));
          this.takeOver(saved, written);
          if (losesSubgroups) {
            this.groupHeaderService.setGroupHeaderSubgroupsData();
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
      this.groupsService.deleteGroup(groupId).subscribe({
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
    this.before = valuesOf(settings);
    this.form.reset(this.before);
    this.messaging.reset(this.before);
  }

  /** What others have changed comes into view, and what was changed here since it was sent stays. */
  private takeOver(saved: SettingsValues, sent: SettingsValues): void {
    const isNewType = saved.group_type !== this.settings.value()?.groupType;
    // Links are filled in anew unless somebody is writing there.
    const links = this.socialMedia()?.isComponentDirty() ? sent.links : saved.links;
    const now = { ...this.form.getRawValue(), ...this.messaging.getRawValue(), links };
    const shown = changesOver(saved, sent, now, keyOfEntry);
    this.form.patchValue(shown);
    this.messaging.patchValue(shown);
    this.before = { ...saved, links };
    this.settings.update((stored) => stored && { ...stored, groupType: saved.group_type, socialMediaLinks: links });
    if (isNewType) {
      this.permissions()?.getPermissions();
    }
  }

  private read(): SettingsValues {
    const values = { ...this.form.getRawValue(), ...this.messaging.getRawValue() };
    const isPremium = values.group_type === GroupType.Premium;
    return { ...values, links: isPremium ? (this.socialMedia()?.getSocialMediaInput() ?? this.before.links) : [] };
  }

  private toSettings({ links, ...values }: SettingsValues): GroupAdminSettings {
    return {
      groupAccessType: values.group_access_type,
      groupPrivacyInviteType: values.group_privacy_invite_type,
      groupPrivacyType: values.group_privacy_type,
      groupType: values.group_type,
      groupLabels: values.labels ?? [],
      ...(values.group_type === GroupType.Premium && links.length && { socialMediaLinks: links }),
      ...(this.group()?.isInitiative && {
        massMessagingPermissionType: values.type,
        massMessagingAllowedUsers: values.users.map(({ id }) => id),
      }),
    };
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
    const links = this.socialMedia()?.socialMediaLinksForm;
    return [this.form, this.messaging, ...(links ? [links] : [])];
  }
}
