import { Component, computed, inject, input } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { RouterLink } from '@angular/router';
import { MobileService } from '../../core/device/mobile.service';
import { ZnEnvironment } from '../../core/environment/zn-environment';
import type { Group } from '../../core/groups/group';
import { toPlainText } from '../../core/helpers/strip-html';
import { ImgDirective } from '../../shared/directives/img.directive';
import { LabelsListComponent } from '../../shared/labels/labels-list.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';

/** Groups to discover, with what each is about. */
@Component({
  selector: 'groups-list',
  imports: [ImgDirective, LabelsListComponent, MatIcon, RouterLink, TranslatePipe],
  template: `
    @for (entry of entries(); track entry.group.id) {
      <article class="row tall" [style.--place]="$index">
        <img alt="" class="pic" [src]="entry.group.logoUrl || defaultLogo" />
        <div>
          <h3 class="cut" dir="auto">
            <a class="name whole" [routerLink]="['/groups', entry.group.id, 'about']">{{ entry.group.name }}</a>
          </h3>
          <p class="line small soft">
            <mat-icon class="i small">group</mat-icon>{{ entry.group.membersCount }}
            {{ (entry.group.membersCount === 1 ? 'member' : 'members') | translate }}
          </p>
          <p class="cut" dir="auto">{{ entry.description }}</p>
          @if (entry.group.labels?.length) {
            <labels-list
              [labels]="entry.group.labels"
              [maxVisible]="isMobileModeOn() ? 3 : 5"
              [maxWidth]="isMobileModeOn() && entry.group.labels!.length > 1 ? 48 : 125"
            />
          }
        </div>
      </article>
    } @empty {
      <p class="soft">{{ 'noGroupsWereFound' | translate }}</p>
    }
  `,
  styleUrl: './groups-list.component.scss',
  host: { class: 'card rows' },
})
export class GroupsListComponent {
  readonly oGroups = input.required<readonly Group[]>();

  protected readonly isMobileModeOn = inject(MobileService).isMobileModeOn;
  protected readonly defaultLogo = `${inject(ZnEnvironment).cdnUrl}/global/group-icon.jpg`;
  protected readonly entries = computed(() =>
    this.oGroups().map((group) => ({ group, description: toPlainText(group.description) })),
  );
}
