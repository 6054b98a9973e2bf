import { Component, computed, inject } from '@angular/core';
import { addressOfGroup, injectGroupOfPage } from '../../core/groups/group-data';
import { injectPageCheck } from '../../core/navigation/area-pages';
import { LanguageService } from '../../core/translations/language.service';
import { TabsComponent } from '../../shared/page-layout/tabs.component';

/** Each has a text of the same name. */
const places = ['approval', 'details', 'settings', 'members', 'widgets', 'templates', 'initiatives'];

/** The administration of the volunteer portal, or of one of its initiatives: a tab for each page. */
@Component({
  selector: 'volunteer-admin',
  imports: [TabsComponent],
  template: `<zn-tabs [navLinks]="navLinks()" />`,
})
export class VolunteerAdminComponent {
  private readonly languageService = inject(LanguageService);
  private readonly hasPage = injectPageCheck();
  private readonly group = injectGroupOfPage();

  protected readonly navLinks = computed(() => {
    const group = this.group();
    return group
      ? places
          .filter((path) => this.hasPage(`${addressOfGroup(group)}/admin/${path}`))
          .map((path) => ({ path, label: this.languageService.translate(path) }))
      : [];
  });
}
