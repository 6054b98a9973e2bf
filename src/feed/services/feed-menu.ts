import type { MenuItem } from '../../shared/menus/menu-item';
import { FeedMenuOption } from '../model/feed-enums';

/** Groups of entries of a post's or comment's menu. */
export type FeedMenu = MenuItem[][];

const pinTitles: Partial<Record<FeedMenuOption, string>> = {
  [FeedMenuOption.WithPinOption]: 'Pin',
  [FeedMenuOption.WithUnpinOption]: 'Unpin',
};

/** Whoever may no longer write can still delete; only posts can be pinned. */
export function feedMenu(
  translate: (key: string) => string,
  canEdit: boolean,
  option = FeedMenuOption.NoPinOption,
): FeedMenu {
  const entry = (key: string, title: string): MenuItem => ({ key, title: translate(title) });
  const pinTitle = pinTitles[option];
  return [
    [...(canEdit ? [entry('edit', 'Edit')] : []), entry('delete', 'Delete')],
    ...(pinTitle ? [[entry('pinToggle', pinTitle)]] : []),
  ];
}
