import type { MenuItem } from '../../shared/menus/menu-item';
import type { AlbumCard } from '../model/album';

/** What the member may do with an album, on the pages of this group or of the portal; nothing where that is nothing. */
export function albumMenu(
  { canEdit, canRemoveGroupRelation }: Pick<AlbumCard, 'canEdit' | 'canRemoveGroupRelation'>,
  groupId: number | undefined,
  translate: (key: string) => string,
): MenuItem[][] {
  const item = (key: string, titleKey: string, materialIconName: string) => ({
    key,
    title: translate(titleKey),
    materialIconName,
  });
  const items = [
    ...(canEdit ? [item('edit', 'Edit', 'edit')] : []),
    ...(groupId && canRemoveGroupRelation ? [item('remove_from_group', 'removeFromGroup', 'folder')] : []),
    ...(canEdit ? [item('delete', 'Delete', 'delete')] : []),
  ];
  return items.length ? [items] : [];
}
