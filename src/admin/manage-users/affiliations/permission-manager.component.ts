/*
 * Lists the active user types with their rights and lets an administrator name, order and delete
 * them and choose what each may do. The service holds the user types in a signal, and the rows,
 * the selected row and the menu are computed from it. Changes go to the service and are not made
 * in the rows. Rights are saved by a function that each list in a row carries. Steps that could
 * lose something, such as leaving unsaved ticks or deleting a user type, wait for an answer from a
 * dialog first.
 */
import { CdkDrag, CdkDragPreview, CdkDropList, moveItemInArray } from '@angular/cdk/drag-drop';
import { Component, computed, inject, signal, viewChildren } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { MatOption } from '@angular/material/core';
import { MatDialog } from '@angular/material/dialog';
import { MatIcon } from '@angular/material/icon';
import { MatSelect, type MatSelectChange } from '@angular/material/select';
import { firstValueFrom } from 'rxjs';
import { MobileService } from '../../../core/device/mobile.service';
import { LanguageService } from '../../../core/translations/language.service';
import { EventLogService } from '../../../core/usage-events/event-log.service';
import { injectAskToDiscard } from '../../../shared/dialogs/dialog-closing';
import type { FieldTranslationSubmit } from '../../../shared/dialogs/field-translation';
import { FieldTranslationDialogComponent } from '../../../shared/dialogs/field-translation-dialog.component';
import { injectAsk } from '../../../shared/dialogs/ready-made/ask';
import { FORM_FIELD } from '../../../shared/form-field/form-field';
import { EditDeleteMenuBuilder } from '../../../shared/menus/edit-delete-menu-builder';
import { ItemMenuComponent } from '../../../shared/menus/item-menu.component';
import { PageHeadComponent } from '../../../shared/page-layout/page-head.component';
import {
  type CheckboxListData,
  injectChoosePermissions,
} from '../../../shared/permissions/checkbox-list-dialog.component';
import { changedChoices, levelOf, type PermissionChoice } from '../../../shared/permissions/permission-choice';
import { PermissionLevelComponent } from '../../../shared/permissions/permission-level.component';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { SwitchComponent } from '../../../shared/small-controls/switch.component';
import { RowGripComponent } from '../../../shared/tables/row-grip.component';
import { AwaitedComponent } from '../../../shared/widgets/awaited.component';
import { PermissionManagerService } from './permission-manager.service';
import { type ReassignData, ReassignDialogComponent } from './reassign-dialog.component';
import { RightsPanelComponent } from './rights-panel.component';
import type { UserTypeItem, UserTypePermissions } from './user-type-permissions';
import { plainSwitches, type RightsList, rightsLists } from './user-type-rights';

/** As many user types as the back end has places for. */
const LIMIT = 10;

/** The affiliations of members, in their order, and what each of them may do. */
@Component({
  selector: 'permission-manager',
  imports: [
    AwaitedComponent,
    CdkDrag,
    CdkDragPreview,
    CdkDropList,
    FieldTranslationDialogComponent,
    FORM_FIELD,
    ItemMenuComponent,
    MatIcon,
    MatOption,
    MatSelect,
    PageHeadComponent,
    PermissionLevelComponent,
    RightsPanelComponent,
    RowGripComponent,
    SwitchComponent,
    TranslatePipe,
  ],
  templateUrl: './permission-manager.component.html',
  styleUrl: './permission-manager.component.scss',
  host: { class: 'stack' },
})
export class PermissionManagerComponent {
  private readonly languageService = inject(LanguageService);
  private readonly eventLogService = inject(EventLogService);
  private readonly dialog = inject(MatDialog);
  private readonly ask = injectAsk();
  private readonly choosePermissions = injectChoosePermissions();
  protected readonly permissionManager = inject(PermissionManagerService);

  protected readonly limit = LIMIT;
  protected readonly isMobile = inject(MobileService).isMobileModeOn;
  /**
   * Starts the loading; the rows are built from the service's signal and not from the value of
   * this resource.
   */
  protected readonly stored = rxResource({ stream: () => this.permissionManager.load() });
  /**
   * Undefined until the service has its user types. The key joins two ids, so the 'view' lists of
   * user types 3 and 4 become '3 view' and '4 view' and stay apart.
   */
  protected readonly rows = computed(() =>
    this.permissionManager.activeUserTypes()?.map((type, _, types) => ({
      type,
      lists: rightsLists(type, types).map((list) => ({
        ...list,
        key: `${type.id} ${list.id}`,
        level: levelOf(list.choices),
        // Bound to its user type and list, so that whoever holds the row can save with the choices
        // alone.
        save: (choices: readonly PermissionChoice[]) => this.permissionManager.choose(type, list, choices),
      })),
      switches: plainSwitches(type),
    })),
  );

  /** On a phone one of them shows. */
  protected readonly selectedId = signal<number | null>(null);
  /**
   * Falls back to the first row when nothing has been selected yet or when the selected user type
   * has been deleted.
   */
  protected readonly selected = computed(
    () => this.rows()?.find(({ type }) => type.id === this.selectedId()) ?? this.rows()?.[0],
  );
  private readonly panels = viewChildren(RightsPanelComponent);
  /**
   * The panels are read when the question comes up, so only those on the page at that moment
   * count. With none there, nothing is changed.
   */
  private readonly mayDiscard = injectAskToDiscard(() => this.panels().some((panel) => panel.isChanged()));
  /**
   * The last user type cannot be deleted from here: its entry is left out with one row and comes
   * back with two.
   */
  protected readonly menu = computed(() =>
    EditDeleteMenuBuilder.buildEditDeleteMenu(
      this.languageService.translate('rename'),
      this.languageService.translate('delete'),
    ).map((group) => group.filter(({ key }) => key !== 'delete' || (this.rows()?.length ?? 0) > 1)),
  );

  /** The user type whose names are on show; a new one has none yet. */
  protected readonly named = signal<UserTypeItem | null>(null);
  /**
   * Kept apart from `named`, where null also stands for a new user type and so cannot tell whether
   * the dialog is open.
   */
  protected readonly isNaming = signal(false);

  /** Ticks that were not saved belong to the user type on show. */
  protected async select({ source, value }: MatSelectChange): Promise<void> {
    if (await this.mayDiscard()) {
      this.selectedId.set(value as number);
    } else {
      // The select already shows the new value when its event arrives. `selectedId` has not
      // changed, so no binding would put the old one back, and it has to be done by hand.
      source.value = this.selected()?.type.id;
    }
  }

  protected name(type: UserTypeItem | null): void {
    this.named.set(type);
    this.isNaming.set(true);
  }

  /**
   * An arrow function in a field, so that it keeps `this` when it is handed on as a value.
   */
  protected readonly saveName = ({ translations, known }: FieldTranslationSubmit): Promise<boolean> =>
    this.permissionManager.name(this.named(), translations, known);

  /**
   * Reorders a fresh list of ids and leaves the rows alone: with [4, 5, 6], a move from 0 to 2
   * sends [5, 6, 4]. A step past either end, such as to -1 or to 3 here, finds no id and does
   * nothing.
   */
  protected move(from: number, to: number): void {
    const ids = this.rows()!.map(({ type }) => type.id);
    if (from !== to && ids[to] !== undefined) {
      moveItemInArray(ids, from, to);
      void this.permissionManager.arrange(ids);
    }
  }

  protected choose(type: UserTypePermissions, list: RightsList & Pick<CheckboxListData, 'save'>): void {
    this.choosePermissions({
      titleKey: list.titleKey,
      ownerKey: type.translationKey,
      choices: list.choices,
      // The event is logged before the save is sent, with `list.choices` still holding the state
      // from when the dialog was opened.
      save: (choices) => {
        this.log(type, list, choices);
        return list.save(choices);
      },
      hintKey: list.id === 'view' ? 'noPostingWithoutViewing' : undefined,
    });
  }

  /**
   * A user type with members needs another one to take them over, and choosing it serves as the
   * confirmation. One without members is deleted after a plain question.
   */
  protected async remove(type: UserTypePermissions): Promise<void> {
    if (type.membersCount > 0) {
      const newType = await this.askForAnother(type);
      // Undefined when the dialog was closed without a choice; the user type then stays.
      if (newType) {
        void this.permissionManager.remove(type, newType);
      }
      return;
    }
    const isSure = await this.ask({
      dialogTitleKey: 'deleteAffiliation',
      dialogContentKey: type.translationKey,
      dialogCaptionKey: 'ThisActionCannotBeUndone',
      approveButtonTextKey: 'delete',
      isWarning: true,
    });
    if (isSure) {
      void this.permissionManager.remove(type);
    }
  }

  /** Reports count what is chosen in the dialog, not in a phone's panels. */
  private log({ id }: UserTypeItem, list: RightsList, choices: readonly PermissionChoice[]): void {
    // An id that is a number gets a prefix, as in 'Changed User type id: 2 to true'; for any other
    // text `Number` gives NaN, and the id stands alone. The type is the id of the edited user type
    // for 'view', is missing for 'create' and repeats the list's id otherwise.
    this.eventLogService.log('adminend', 'affiliations_permissions_edit', {
      target: changedChoices(list.choices, choices)
        .map((choice) => `Changed ${Number(choice.id) ? 'User type id: ' : ''}${choice.id} to ${choice.isOn}`)
        .join(', '),
      status: list.id === 'create' ? 'Post content' : list.id,
      ...(list.id !== 'create' && { type: list.id === 'view' ? String(id) : list.id }),
    });
  }

  private askForAnother(userType: UserTypeItem): Promise<number | undefined> {
    // The user type to be deleted cannot take over its own members. The list is there by now,
    // since a removal starts from one of its entries.
    const others = this.permissionManager.activeUserTypes()!.filter(({ id }) => id !== userType.id);
    // `afterClosed` emits once, with undefined if the dialog was dismissed, so the promise settles
    // either way.
    return firstValueFrom(
      this.dialog
        .open<ReassignDialogComponent, ReassignData, number>(ReassignDialogComponent, {
          data: { userType, others },
          width: '400px',
        })
        .afterClosed(),
    );
  }
}
