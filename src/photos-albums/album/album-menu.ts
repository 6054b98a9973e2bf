import type { MenuItem } from '../../shared/menus/menu-item';
import type { AlbumCard } from '../model/album';

/** What the member may do with an album; nothing where that is nothing. */
export function albumMenu(
  { canEdit, canRemoveGroupRelation }: Pick<AlbumCard, 'canEdit' | 'canRemoveGroupRelation'>,
  translate: (key: string) => string,
): MenuItem[][] {
  const item = (key: string, titleKey: string, materialIconName: string) => ({
    key,
    title: translate(titleKey),
    materialIconName,
  });
  const items = [
    ...(canEdit ? [item('edit', 'Edit', 'edit')] : []),
    ...(canRemoveGroupRelation ? [item('remove_from_group', 'removeFromGroup', 'folder')] : []),
    ...(canEdit ? [item('delete', 'Delete', 'delete')] : []),
  ];
  return items.length ? [items] : [];
}
