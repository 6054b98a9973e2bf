/*
 * Frames the administration pages of a group with a link back to it and a row of tabs. The group
 * of the page gives the address, and the address decides which of the possible places become tabs.
 * As both are computed, they follow when the page changes to another group.
 */
import { Component, computed, inject } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { RouterLink } from '@angular/router';
import { addressOfGroup, injectGroupOfPage } from '../../core/groups/group-data';
import { GroupHeaderService } from '../../core/groups/group-header.service';
import { injectPageCheck } from '../../core/navigation/area-pages';
import { LanguageService } from '../../core/translations/language.service';
import { PageHeadComponent } from '../../shared/page-layout/page-head.component';
import { TabsComponent } from '../../shared/page-layout/tabs.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';

/** Each has a text of the same name. */
const places = ['approval', 'details', 'settings', 'members', 'widgets', 'templates', 'initiatives'];

/** The administration of the volunteer portal, or of one of its initiatives: a tab for each page. */
@Component({
  selector: 'volunteer-admin',
  imports: [MatIcon, PageHeadComponent, RouterLink, TabsComponent, TranslatePipe],
  template: `
    <zn-page-head lineId="page-sub-title" titleId="page-title" [line]="'manageAndUpdatePortalSettings' | translate">
      <a class="way-back" [routerLink]="address()">
        <mat-icon class="i small flip">arrow_back</mat-icon><bdi>{{ header().name }}</bdi>
      </a>
    </zn-page-head>
    <zn-tabs [navLinks]="navLinks()" />
  `,
  host: { class: 'stack' },
})
export class VolunteerAdminComponent {
  private readonly languageService = inject(LanguageService);
  private readonly hasPage = injectPageCheck();
  private readonly group = injectGroupOfPage();

  protected readonly header = inject(GroupHeaderService).groupHeader;
  /**
   * Empty until the group is known, which navLinks takes as the sign to show no tabs yet.
   */
  protected readonly address = computed(() => {
    const group = this.group();
    return group ? addressOfGroup(group) : '';
  });
  /**
   * The check needs the full address, while the tab gets just the last part: for "members" it asks
   * about the address followed by /admin/members and passes on "members". The tabs keep the order
   * of places, and the path doubles as the text key.
   */
  protected readonly navLinks = computed(() => {
    const address = this.address();
    return address
      ? places
          .filter((path) => this.hasPage(`${address}/admin/${path}`))
          .map((path) => ({ path, label: this.languageService.translate(path) }))
      : [];
  });
}
