import type { Type } from '@angular/core';

/** The sections of the kit page: one for each folder of `shared`, in the order of the page's menu. */
export const kitSections: Record<string, () => Promise<Type<unknown>>> = {
  dialogs: () => import('./sections/dialogs-section.component').then((m) => m.DialogsSectionComponent),
  selects: () => import('./sections/selects-section.component').then((m) => m.SelectsSectionComponent),
  'user-picker': () => import('./sections/user-picker-section.component').then((m) => m.UserPickerSectionComponent),
  menus: () => import('./sections/menus-section.component').then((m) => m.MenusSectionComponent),
  directives: () => import('./sections/directives-section.component').then((m) => m.DirectivesSectionComponent),
  writing: () => import('./sections/writing-section.component').then((m) => m.WritingSectionComponent),
  'dates-and-places': () =>
    import('./sections/dates-and-places-section.component').then((m) => m.DatesAndPlacesSectionComponent),
  files: () => import('./sections/files-section.component').then((m) => m.FilesSectionComponent),
  people: () => import('./sections/people-section.component').then((m) => m.PeopleSectionComponent),
  layout: () => import('./sections/layout-section.component').then((m) => m.LayoutSectionComponent),
  lists: () => import('./sections/lists-section.component').then((m) => m.ListsSectionComponent),
  'unsaved-changes': () =>
    import('./sections/unsaved-changes-section.component').then((m) => m.UnsavedChangesSectionComponent),
  tables: () => import('./sections/tables-section.component').then((m) => m.TablesSectionComponent),
  maps: () => import('./sections/maps-section.component').then((m) => m.MapsSectionComponent),
  'member-data': () => import('./sections/member-data-section.component').then((m) => m.MemberDataSectionComponent),
};
