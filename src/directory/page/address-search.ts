import type { ParamMap } from '@angular/router';
import { type CategoryFieldChoice, type DirectoryFilter } from '../model/directory-filter';
import { DirectorySortType } from '../model/directory-sort-type';
import { type DirectoryTab, isDirectoryTab } from '../model/directory-tab';

/**
 * What other pages ask the directory for: a tab, an order, a company, and options of a profile attribute, as in
 * `?filterId=16&filterValues=7,9`. Whatever makes no sense is left out.
 */
export function searchInAddress(
  query: ParamMap,
  isRecentlyOnlineEnabled: boolean,
): { tab: DirectoryTab; filter: Partial<DirectoryFilter> } {
  const tab = query.get('predefinedSearch') ?? query.get('tab');
  const [companyId] = idsIn(query.get('companyId'));
  const [categoryFieldId] = idsIn(query.get('filterId'));
  const order = Number(query.get('order'));
  const CategoryFieldItems: CategoryFieldChoice[] = categoryFieldId
    ? idsIn(query.get('filterValues')).map((id) => ({ categoryFieldId, id }))
    : [];
  return {
    tab: isDirectoryTab(tab) ? tab : 'all',
    filter: {
      ...(isRecentlyOnlineEnabled && order in DirectorySortType && { sortType: order }),
      ...(companyId && { companyIds: [companyId] }),
      ...(CategoryFieldItems.length && { CategoryFieldItems }),
    },
  };
}

const idsIn = (text: string | null): number[] =>
  (text ?? '')
    .split(',')
    .map(Number)
    .filter((id) => Number.isInteger(id) && id > 0);
