/*
 * Draws one row per group, with links to its page and its administration and a button for taking
 * it away. It holds no state and changes nothing itself: groups and texts come in through inputs,
 * and clicks go out as events. The parent decides what removal means, and the row disappears only
 * when the parent passes a list without that group.
 */
import { Component, input, output } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { RouterLink } from '@angular/router';
import { ListItemAnimationDirective } from '../../../shared/directives/list-item-animation.directive';
import { SafeHtmlPipe } from '../../../shared/pipes/safe-html.pipe';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import type { SubgroupItem } from '../../subgroups/subgroups.service';

/** Groups inside a group, with the ways to their administration and out of the group. */
@Component({
  selector: 'subgroup-rows',
  imports: [ListItemAnimationDirective, MatIcon, RouterLink, SafeHtmlPipe, TranslatePipe],
  template: `
    @if (titleKey(); as key) {
      <h2>{{ key | translate }}</h2>
    }
    <div class="rows">
      @for (group of groups(); track group.id) {
        <article listItemAnimation class="row">
          <a class="logo" tabindex="-1" aria-hidden="true" [routerLink]="[place(), group.id]">
            @if (group.logoUrl) {
              <img alt="" loading="lazy" [src]="group.logoUrl" />
            } @else {
              <mat-icon class="i">groups</mat-icon>
            }
          </a>
          <div>
            <h3 class="cut" dir="auto">
              <a class="name" [routerLink]="[place(), group.id]">{{ group.name }}</a>
            </h3>
            <p class="small soft">
              {{ group.membersCount }} {{ (group.membersCount === 1 ? 'member' : 'membersTitle') | translate }}
            </p>
            <div class="written desk">
              <div class="small soft cut" dir="auto" [innerHTML]="group.description | safeHtml"></div>
            </div>
          </div>
          <a
            class="icon-btn"
            [attr.aria-label]="('edit' | translate) + ' ' + group.name"
            [routerLink]="[place(), group.id, 'admin', 'details']"
            (click)="edited.emit(group)"
          >
            <mat-icon class="i">edit</mat-icon><span class="desk">{{ 'edit' | translate }}</span>
          </a>
          <button
            type="button"
            class="icon-btn"
            [attr.aria-label]="(removeKey() | translate) + ' ' + group.name"
            (click)="removed.emit(group)"
          >
            <mat-icon class="i">{{ removeIcon() }}</mat-icon><span class="desk">{{ removeKey() | translate }}</span>
          </button>
        </article>
      }
    </div>
  `,
  styles: `
    :host {
      display: block;
    }

    .logo {
      display: grid;
      flex: none;
      place-items: center;
      inline-size: 56px;
      block-size: 56px;
      border-radius: var(--r-m);
      background: var(--sunken);
      color: var(--text-soft);
      overflow: hidden;
    }

    img {
      inline-size: 100%;
      block-size: 100%;
      object-fit: cover;
    }

    @media (min-width: 1025px) {
      .icon-btn {
        display: inline-flex;
        gap: 6px;
        inline-size: auto;
        padding-inline: var(--s-3);
        font: var(--t-small);
      }
    }

    /* What members wrote is told in one line. */
    .cut ::ng-deep > * {
      display: inline;
    }
  `,
  host: { class: 'card' },
})
export class SubgroupRowsComponent {
  /**
   * Rows are tracked by id, so ids have to be unique within the list; the row of an unchanged id
   * is kept when a new array arrives.
   */
  readonly groups = input.required<readonly SubgroupItem[]>();
  /**
   * Without a key there is no heading at all.
   */
  readonly titleKey = input<string>();
  /** Where the pages of these groups begin. */
  readonly place = input.required<string>();
  /**
   * Text key for the button, used for the visible word and, together with the name of the group,
   * for its accessible label. One parent passes "delete" here.
   */
  readonly removeKey = input.required<string>();
  /**
   * Name of a Material icon, not a text key.
   */
  readonly removeIcon = input('delete');
  /**
   * Emitted on the click that also follows the link, so it suits recording the event; the
   * navigation needs nothing from the parent. With the place /volunteer/initiatives and id 7 the
   * link leads to /volunteer/initiatives/7/admin/details.
   */
  readonly edited = output<SubgroupItem>();
  /**
   * Emitted at once, without a question. Asking for confirmation is up to the parent.
   */
  readonly removed = output<SubgroupItem>();
}
