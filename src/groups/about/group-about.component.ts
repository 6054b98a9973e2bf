/*
 * Loads two things for the group of the page, its description and its administrators, as separate
 * resources keyed by the same group id. Each fills a column of its own, so the failure of one
 * leaves the other standing. Only the description shows that it is awaited; the column of
 * administrators stays empty while loading, after a failure and for an empty list.
 */
import { Component, computed, inject } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { MatIcon } from '@angular/material/icon';
import { RouterLink } from '@angular/router';
import { fullCompanyTitle } from '../../core/groups/group';
import { injectGroupOfPage } from '../../core/groups/group-data';
import { GroupHeaderService } from '../../core/groups/group-header.service';
import { UrlHelper } from '../../core/helpers/url-helper';
import { fullName } from '../../core/member/full-name';
import { TwoColLayoutComponent } from '../../shared/page-layout/two-col-layout.component';
import { AvatarComponent } from '../../shared/people/avatar.component';
import { SafeHtmlPipe } from '../../shared/pipes/safe-html.pipe';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { AwaitedComponent } from '../../shared/widgets/awaited.component';
import { GroupAboutService } from './group-about.service';

/** What a group is about and who looks after it. Everybody may read it, also before joining. */
@Component({
  selector: 'group-about',
  imports: [AvatarComponent, AwaitedComponent, MatIcon, RouterLink, SafeHtmlPipe, TranslatePipe, TwoColLayoutComponent],
  template: `
    <zn-two-col-layout>
      <div section>
        @if (about.hasValue() && about.value(); as group) {
          <section class="card stack">
            <h2>{{ 'description' | translate }}</h2>
            <article class="written" dir="auto" [innerHTML]="group.description | safeHtml"></article>
            @if (website(); as address) {
              <a class="line nowrap" rel="noopener" target="_blank" [href]="address">
                {{ 'goToWebsite' | translate }}<mat-icon class="i small flip">keyboard_arrow_right</mat-icon>
              </a>
            }
          </section>
        } @else if (!about.hasValue()) {
          <zn-awaited class="card" [of]="about" />
        }
      </div>
      <div side-bar>
        @if (admins.hasValue() && admins.value().length) {
          <section class="card">
            <h2>{{ 'administrators' | translate }}</h2>
            <div class="rows tight">
              @for (admin of admins.value(); track admin.id) {
                <div class="row">
                  <zn-avatar alt="" [imgSrc]="admin.photoUrl" />
                  <div>
                    <a class="name" dir="auto" [routerLink]="['/user', admin.id]">{{ fullName(admin) }}</a>
                    <p class="small soft" dir="auto">{{ companyOf(admin) }}</p>
                  </div>
                </div>
              }
            </div>
          </section>
        }
      </div>
    </zn-two-col-layout>
  `,
})
export class GroupAboutComponent {
  private readonly groupAboutService = inject(GroupAboutService);
  private readonly groupHeaderService = inject(GroupHeaderService);
  private readonly group = injectGroupOfPage();
  /**
   * Undefined while the group is not known, and a resource sends no request for undefined params.
   * As a computed number it also stays equal when the group object is replaced by one with the
   * same id, so nothing is loaded twice.
   */
  private readonly groupId = computed(() => this.group()?.groupId);

  protected readonly fullName = fullName;
  protected readonly companyOf = fullCompanyTitle;
  /**
   * A null answer counts as a value here: the template then shows neither the card nor the waiting
   * part.
   */
  protected readonly about = rxResource({
    params: () => this.groupId(),
    stream: ({ params: groupId }) => this.groupAboutService.getGroupDescription(groupId),
  });
  protected readonly admins = rxResource({
    params: () => this.groupId(),
    stream: ({ params: groupId }) => this.groupHeaderService.getGroupAdmins(groupId),
  });
  /**
   * Reading the value of a failed resource would throw, hence the check before it. A website that
   * is null or empty is passed on as it is and, being falsy, keeps the link out of the template;
   * only a given one is formatted.
   */
  protected readonly website = computed(() => {
    const website = this.about.hasValue() ? this.about.value()?.website : null;
    return website && UrlHelper.getFormattedUrl(website, true);
  });
}
