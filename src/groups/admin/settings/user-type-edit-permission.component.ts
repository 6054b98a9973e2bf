/*
 * Lists, for each affiliation in a group, which pages its members see and what they may post, and
 * saves a change as soon as the dialog hands it over. The stored rights feed the rows, and a row
 * passes its affiliation and one of its lists to the dialog. Saving reads the rights again, lays
 * the changes on that newer state and sends the result. After that a notice appears, and the rows
 * and the group header are loaded anew.
 */
import { Component, computed, inject, input } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { firstValueFrom, map, switchMap, tap } from 'rxjs';
import { failureIsTold } from '../../../core/feedback/failure-is-told';
import { NoticesService } from '../../../core/feedback/notices.service';
import { GroupHeaderService } from '../../../core/groups/group-header.service';
import { orElse } from '../../../core/helpers/or-else';
import { injectReadBeforeSaving } from '../../../core/saving/read-before-saving';
import { LanguageService } from '../../../core/translations/language.service';
import { injectChoosePermissions } from '../../../shared/permissions/checkbox-list-dialog.component';
import { changedChoices, levelOf, type PermissionChoice } from '../../../shared/permissions/permission-choice';
import { PermissionLevelComponent } from '../../../shared/permissions/permission-level.component';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { AwaitedComponent } from '../../../shared/widgets/awaited.component';
import { GroupAdminService } from '../group-admin.service';
import { choicesOf, type GroupUserTypePermissions, type RightsKind, updateOf } from './group-rights';

/**
 * Each affiliation gets one list per entry, in this order. The kind also picks the list of actions
 * that choicesOf and updateOf work on.
 */
const kinds: readonly { kind: RightsKind; titleKey: string; hintKey?: string }[] = [
  { kind: 'view', titleKey: 'canViewPages', hintKey: 'noPostingWithoutViewing' },
  { kind: 'create', titleKey: 'canPostContentOn' },
];

/** What the members of each affiliation may do in a group. Each change is saved at once. */
@Component({
  selector: 'zn-user-type-edit-permission',
  imports: [AwaitedComponent, PermissionLevelComponent, TranslatePipe],
  templateUrl: './user-type-edit-permission.component.html',
})
export class UserTypeEditPermissionComponent {
  private readonly groupAdminService = inject(GroupAdminService);
  private readonly groupHeaderService = inject(GroupHeaderService);
  private readonly languageService = inject(LanguageService);
  private readonly notices = inject(NoticesService);
  private readonly choosePermissions = injectChoosePermissions();
  private readonly readBeforeSaving = injectReadBeforeSaving();

  readonly groupId = input.required<number>();

  protected readonly kinds = kinds;
  protected readonly stored = rxResource({
    params: () => this.groupId(),
    stream: ({ params: groupId }) => this.groupAdminService.getUserTypePermissions(groupId),
  });
  /**
   * Undefined as long as there is no value, which also covers a failed load, where reading value()
   * would throw; an empty answer gives an empty list instead. The create list can be shorter than
   * the stored one, because choicesOf leaves out what belongs to a page that is switched off.
   */
  protected readonly rows = computed(() =>
    this.stored.hasValue()
      ? (this.stored.value() ?? []).map((type) => ({
          type,
          lists: kinds.map((list) => {
            const choices = choicesOf(type, list.kind);
            return { ...list, choices, level: levelOf(choices) };
          }),
        }))
      : undefined,
  );

  /** For the page, once another kind of group brings other rights. */
  getPermissions(): void {
    // Runs the request again for the same group; the old rows stay until the answer is there.
    this.stored.reload();
  }

  protected choose(
    type: GroupUserTypePermissions,
    { kind, choices, ...texts }: { kind: RightsKind; titleKey: string; choices: readonly PermissionChoice[] },
  ): void {
    // Read once, so that the rights are read from and written to the same group even if the input
    // changes while the dialog is open.
    const groupId = this.groupId();
    const stored$ = this.groupAdminService
      .getUserTypePermissions(groupId)
      .pipe(map((types) => types?.find(({ id }) => id === type.id)));
    // Only the differences from the list that was opened go into updateOf, which keeps the stored
    // state of every other right of that kind. The notice sits behind the update in the pipe, so
    // it is told only once the update has answered. The dialog gets true then, and false from
    // orElse otherwise.
    const save = (chosen: readonly PermissionChoice[]) =>
      firstValueFrom(
        this.readBeforeSaving(stored$).pipe(
          map((stored) => updateOf(stored, kind, changedChoices(choices, chosen))),
          switchMap((update) => this.groupAdminService.updateUserTypePermission(groupId, update)),
          tap(() => this.showChange(type)),
          map(() => true),
          orElse(false),
        ),
      );
    this.choosePermissions({ ...texts, choices, ownerKey: type.translationKey, save });
  }

  private showChange({ translationKey }: GroupUserTypePermissions): void {
    const name = this.languageService.translate(translationKey);
    this.notices.tell(this.languageService.mapTranslateParameter('updatedMessage', name));
    this.stored.reload();
    // The administrator may belong to this affiliation.
    this.groupHeaderService.getGroupHeaderData(this.groupId(), true).subscribe({ error: failureIsTold });
  }
}
