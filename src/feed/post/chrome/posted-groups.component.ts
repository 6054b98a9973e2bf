import { Component, computed, input } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';

/** Names the groups that a post or event was published in. Says nothing inside a group's own feed. */
@Component({
  selector: 'posted-groups',
  imports: [MatIcon, RouterLink, TranslatePipe],
  template: `
    @let groups = shownGroups();
    @if (groups.length === 1) {
      <mat-icon class="i small">groups</mat-icon>
      {{ 'PostedIn' | translate }} {{ 'Group' | translate }}
      <a dir="auto" [routerLink]="['/groups', groups[0]!.id]">{{ groups[0]!.name }}</a>
    } @else if (groups.length) {
      <mat-icon class="i small">groups</mat-icon>
      <details [title]="groupsNames()">
        <summary>
          {{ 'PostedIn' | translate }} <span class="more">{{ groups.length }} {{ 'Groups' | translate }}</span>
        </summary>
        <bdi>{{ groupsNames() }}</bdi>
      </details>
    }
  `,
  styles: `
    :host {
      display: contents;
    }

    /* The names stay beside the icon. */
    [open] {
      flex: 1 0 55%;
    }
  `,
})
export class PostedGroupsComponent {
  /** The group whose feed shows the item. */
  readonly groupId = input<number | string | null>();
  readonly postedGroups = input<readonly { id: number; name: string }[] | null>();

  protected readonly shownGroups = computed(() => (this.groupId() ? [] : (this.postedGroups() ?? [])));
  protected readonly groupsNames = computed(() =>
    this.shownGroups()
      .map(({ name }) => name)
      .join(' • \n'),
  );
}
