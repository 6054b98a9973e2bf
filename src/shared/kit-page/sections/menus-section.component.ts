/*
 * Puts several menus side by side and echoes the last choice in a status line. Menu events end in
 * the last signal, either as a key or, for the check box menus, as keys joined by commas. The
 * entries for the albums are shared by a nested menu and a standalone one. The nested menu hands
 * over its MatMenu through an event, and the action menu picks it up through a signal. The
 * switches are the one set of entries that changes after a choice.
 */
import { Component, computed, signal } from '@angular/core';
import type { MatMenu } from '@angular/material/menu';
import { ButtonOptionListComponent } from '../../menus/button-option-list.component';
import { CheckboxMenuComponent } from '../../menus/checkbox-menu.component';
import { CustomMenuItemType, type CustomMoreMenuItem } from '../../menus/custom-more-menu-item';
import { CustomMoreMenuComponent } from '../../menus/custom-more-menu.component';
import { EditDeleteMenuBuilder } from '../../menus/edit-delete-menu-builder';
import type { MenuItem } from '../../menus/menu-item';
import { MenuComponent } from '../../menus/menu.component';
import { KitStateComponent } from '../kit-state.component';

/** The menus in their states. */
@Component({
  selector: 'kit-menus-section',
  imports: [
    ButtonOptionListComponent,
    CheckboxMenuComponent,
    CustomMoreMenuComponent,
    KitStateComponent,
    MenuComponent,
  ],
  template: `
    <kit-state name="Actions, a submenu and an entry that cannot be chosen">
      <zn-menu [menuGroups]="groups()" (menuItemClick)="last.set($event)" />
      <zn-checkbox-menu
        [isNestedMenu]="true"
        [isFirstMenuItemSticky]="true"
        [menuGroups]="albums"
        (notifyMatMenuInit)="albumMenu.set($event)"
        (menuItemConfirmClick)="last.set($event.join(', '))"
      />
    </kit-state>
    <kit-state name="Button with a menu">
      <zn-button-option-list
        buttonTitle="Download"
        buttonMaterialIconName="file_download"
        [menuItems]="edit[0]!"
        (menuItemClick)="last.set($event)"
      />
    </kit-state>
    <kit-state name="Check boxes">
      <zn-checkbox-menu
        menuName="Add to albums"
        menuMaterialIconName="add_to_photos"
        [menuGroups]="albums"
        (menuItemConfirmClick)="last.set($event.join(', '))"
      />
    </kit-state>
    <kit-state name="Actions and switches">
      <zn-custom-more-menu [menuGroups]="switches()" (menuItemClick)="use($event)" />
    </kit-state>
    <p role="status">Chosen last: {{ last() || 'nothing' }}</p>
  `,
  host: { class: 'stack' },
})
export class MenusSectionComponent {
  protected readonly last = signal('');
  /**
   * Undefined until the nested check box menu announces its MatMenu. It is a signal so that groups
   * is computed again when the menu arrives.
   */
  protected readonly albumMenu = signal<MatMenu | undefined>(undefined);
  /**
   * A list of groups, used in two ways: the template passes its first group to the download
   * button, and groups appends the whole list after its own entries.
   */
  protected readonly edit = EditDeleteMenuBuilder.buildEditDeleteMenu('Edit', 'Delete');
  /**
   * The confirming entry has a group of its own and comes first, which matters because the nested
   * menu is told to keep its first entry sticky.
   */
  protected readonly albums: MenuItem[][] = [
    [{ key: 'confirm', title: 'Add to the ticked albums' }],
    [
      { key: 'regatta', title: 'Regatta 2009', materialIconName: 'checkbox', isDisabled: true },
      {
        key: 'reunion',
        title: 'Reunion of the year that nobody who was there will ever forget',
        materialIconName: 'checkbox',
      },
      { key: 'garden', title: 'Garden party', materialIconName: 'checkbox' },
      { key: 'new', title: 'New album', materialIconName: 'add' },
    ],
  ];
  /**
   * Reads albumMenu, so the albums entry first has no submenu and gets one as soon as the nested
   * menu reports itself. Storing this as a plain array would keep the undefined of the first
   * moment.
   */
  protected readonly groups = computed(() => [
    [
      { key: 'pin', title: 'Pin', materialIconName: 'push_pin' },
      { key: 'albums', title: 'Add to albums', materialIconName: 'add_to_photos', nestedMatMenu: this.albumMenu() },
      { key: 'report', title: 'Report', materialIconName: 'flag', isDisabled: true },
    ],
    ...this.edit,
  ]);
  protected readonly switches = signal<CustomMoreMenuItem[][]>([
    [
      { key: 'shown', title: 'Shown to members', type: CustomMenuItemType.Toggle, value: true },
      { key: 'required', title: 'Required', type: CustomMenuItemType.Toggle, value: false },
    ],
    [{ key: 'delete', title: 'Delete', materialIconName: 'delete' }],
  ]);

  /**
   * Records the key, then flips the value of the entry that has it: choosing 'shown' turns its
   * value from true to false. Keys must therefore be unique across the groups, or several entries
   * would flip at once.
   */
  protected use(key: string): void {
    this.last.set(key);
    // Builds new arrays and a new object for the changed entry, while the others keep their
    // identity. Changing an entry in place and returning the same array would not notify readers,
    // as a signal compares by identity.
    this.switches.update((groups) =>
      groups.map((group) => group.map((item) => (item.key === key ? { ...item, value: !item.value } : item))),
    );
  }
}
