import type { MenuItem } from './menu-item';

/** The group of entries with which most cards are edited and deleted. */
export class EditDeleteMenuBuilder {
  static buildEditDeleteMenu(editTitle: string, deleteTitle: string): MenuItem[][] {
    return [
      [
        { key: 'edit', title: editTitle, materialIconName: 'edit' },
        { key: 'delete', title: deleteTitle, materialIconName: 'delete' },
      ],
    ];
  }
}
