/*
 * Draws the navigation between the three mentoring pages and a badge with the number of waiting
 * requests. Creating the component makes the shared relationships service load, and the badge
 * follows that service's count from then on. The template walks through a fixed list of pages, in
 * which flags decide how a link is matched and whether it carries the badge.
 */
import { Component, computed, inject } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { RouterLink, RouterLinkActive } from '@angular/router';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { UserMentoringService } from '../relationships/user-mentoring.service';

/**
 * Leads to the pages of the mentoring area, and tells how many requests wait for the member. Every page shows it, and so
 * begins with relationships that are up to date.
 */
@Component({
  selector: 'mentoring-controls',
  imports: [MatIcon, RouterLink, RouterLinkActive, TranslatePipe],
  template: `
    <nav class="toggle" [attr.aria-label]="'mentoring' | translate">
      @for (page of pages; track page.id) {
        <a
          ariaCurrentWhenActive="page"
          routerLinkActive="on"
          [id]="page.id"
          [routerLink]="page.address"
          [routerLinkActiveOptions]="{ exact: page.isStart }"
          [title]="page.titleKey | translate"
        >
          <mat-icon class="i">{{ page.icon }}</mat-icon>
          <span class="label">{{ page.titleKey | translate }}</span>
          @if (page.hasCount) {
            @for (count of counts(); track count) {
              <span class="count"
                ><span class="hidden">{{ 'pendingRequests' | translate }}: </span>{{ count }}</span
              >
            }
          }
        </a>
      }
    </nav>
  `,
  styles: `
    /* Icons alone, which a screen reader still names. */
    @media (max-width: 1024px) {
      .label {
        position: absolute;
        inline-size: 1px;
        block-size: 1px;
        overflow: hidden;
        clip-path: inset(50%);
      }
    }

    @media (prefers-reduced-motion: no-preference) {
      .count {
        animation: count 380ms;
      }
    }

    @keyframes count {
      20% {
        scale: 2;
      }
    }
  `,
})
export class MentoringControlsComponent {
  private readonly userMentoringService = inject(UserMentoringService);

  /**
   * The order here is the order of the links. Only the start page is matched exactly: its address
   * begins those of the other two, so it would otherwise be lit on /mentoring/settings as well. A
   * count of 0 is filtered out and shows no badge. Going from 2 to 3 replaces the badge element,
   * since it is tracked by its number, and that replays the animation.
   */
  protected readonly pages = [
    {
      id: 'mentoringControlsHomeButton',
      address: '/mentoring',
      icon: 'home',
      titleKey: 'findAMentor',
      isStart: true,
      hasCount: false,
    },
    {
      id: 'mentoringControlsManageRelationshipsButton',
      address: '/mentoring/relationships',
      icon: 'supervisor_account',
      titleKey: 'mentoringRelationships',
      isStart: false,
      hasCount: true,
    },
    {
      id: 'mentoringControlsSettingsButton',
      address: '/mentoring/settings',
      icon: 'settings',
      titleKey: 'settings',
      isStart: false,
      hasCount: false,
    },
  ];
  /** One at most: each new count is an element of its own, which draws the eye. */
  protected readonly counts = computed(() => [this.userMentoringService.waitingCount()].filter(Boolean));

  /**
   * Nothing is awaited here. The links are usable at once, and the badge appears when the count
   * becomes known.
   */
  constructor() {
    this.userMentoringService.load();
  }
}
