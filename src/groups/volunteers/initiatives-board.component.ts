/*
 * Loads the initiatives of the page's group and shows them as cards in up to two sections. The
 * resource follows the group signal, the sections are computed from its value, and the template
 * draws what they hold. Without any section it shows either the state of the loading or a note
 * that there are no initiatives. The link for creating one is a single template, placed beside the
 * first heading or, without sections, above the rest.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { MatIcon } from '@angular/material/icon';
import { RouterLink } from '@angular/router';
import { injectGroupOfPage } from '../../core/groups/group-data';
import { GroupHeaderService } from '../../core/groups/group-header.service';
import { UsersService } from '../../core/member/users.service';
import { IfPageDirective } from '../../shared/directives/if-page.directive';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { AwaitedComponent } from '../../shared/widgets/awaited.component';
import { InitiativeService } from './initiative.service';

/** What volunteers do: first the member's own initiatives, then the others. */
@Component({
  selector: 'initiatives-board',
  imports: [AwaitedComponent, IfPageDirective, MatIcon, NgTemplateOutlet, RouterLink, TranslatePipe],
  template: `
    <ng-template #creation>
      @if (isAdmin()) {
        <a *znIfPage="wizard" class="btn primary" [routerLink]="wizard">
          <mat-icon class="i">add</mat-icon>{{ 'createInitiativeCapital' | translate }}
        </a>
      }
    </ng-template>
    @for (section of sections(); track section.heading) {
      <section class="stack">
        <div class="line far">
          <h2>{{ section.heading | translate }}</h2>
          @if ($first) {
            <ng-container [ngTemplateOutlet]="creation" />
          }
        </div>
        <div class="grid">
          @for (initiative of section.initiatives; track initiative.id) {
            <a class="card line nowrap" [routerLink]="['/volunteer/initiatives', initiative.id]">
              <img alt="" loading="lazy" [src]="initiative.logoUrl" />
              <span>
                <span class="name" dir="auto">{{ initiative.name }}</span><br />
                <span class="small soft"
                  >{{ initiative.membersCount }}
                  {{ (initiative.membersCount === 1 ? 'volunteerSmall' : 'volunteers') | translate }}</span
                >
              </span>
            </a>
          }
        </div>
      </section>
    } @empty {
      <ng-container [ngTemplateOutlet]="creation" />
      @if (!initiatives.hasValue()) {
        <zn-awaited class="card" [of]="initiatives" />
      } @else {
        <div class="card empty">
          <mat-icon class="i">volunteer_activism</mat-icon>
          <h2>{{ 'noInitiativesWereFound' | translate }}</h2>
        </div>
      }
    }
  `,
  styles: `
    .btn {
      justify-self: end;
    }

    img {
      inline-size: 64px;
      block-size: 64px;
      border-radius: var(--r-m);
      object-fit: cover;
    }
  `,
  host: { class: 'stack' },
})
export class InitiativesBoardComponent {
  private readonly initiativeService = inject(InitiativeService);
  private readonly groupHeader = inject(GroupHeaderService).groupHeader;
  private readonly currentUser = inject(UsersService).currentUser;
  private readonly group = injectGroupOfPage();

  /**
   * Given to both znIfPage and the link, so that the page asked about and the page opened are the
   * same.
   */
  protected readonly wizard = '/volunteer/admin/initiatives/create';
  /**
   * Either role is enough. As long as there is no current user, the group header alone decides.
   */
  protected readonly isAdmin = computed(() => this.currentUser()?.isSchoolAdmin || this.groupHeader().isGroupAdmin);
  /**
   * While the group is unknown, params is undefined, and the resource stays idle without sending a
   * request. Another group id loads again and drops a request that is still running.
   */
  protected readonly initiatives = rxResource({
    params: () => this.group()?.groupId,
    stream: ({ params: groupId }) => this.initiativeService.getInitiatives(groupId),
  });
  protected readonly sections = computed(() => {
    // hasValue() has to be asked first, because value() throws when the resource has failed. A
    // failure and a value that is not there yet both give an empty list here, and the template
    // tells them apart from an answer without initiatives by asking hasValue() again.
    const initiatives = this.initiatives.hasValue() ? this.initiatives.value() : [];
    return [
      { heading: 'yourInitiatives', initiatives: initiatives.filter(({ isGroupMember }) => isGroupMember) },
      { heading: 'allInitiatives', initiatives: initiatives.filter(({ isGroupMember }) => !isGroupMember) },
    ].filter((section) => section.initiatives.length);
  });
}
