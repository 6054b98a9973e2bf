/*
 * Tells a member why hand-picked people cannot be matched as they are, and lets them go on or
 * return to the search. The findings bits from the dialog data are read twice: once into the list
 * of reasons, once into whether matches remain. The second answer picks the title, shows or hides
 * the menu of ways on, and makes the back button the primary one when there is no menu. Only the
 * continue button closes with true, so an opener must test for that value.
 */
import { Component, inject } from '@angular/core';
import { MAT_DIALOG_DATA, MatDialogModule } from '@angular/material/dialog';
import { MatIcon } from '@angular/material/icon';
import { RouterLink } from '@angular/router';
import { injectPageCheck } from '../../../core/navigation/area-pages';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { injectProgramsPlace } from '../../programs/programs-place';
import { conflictsIn, hasMatches } from './conflicts';

/**
 * One bit field can hold several reasons at once. The flag does not change what is read from it,
 * only whether one reason or the whole list is shown.
 */
export interface PermissionConflict {
  /** Bits of `FiltersValidationType`. */
  findings: number;
  /** One mentor and one mentee: then the first reason is the one. */
  isSinglePair: boolean;
}

/** What stands between people who were picked by hand. It closes with true where the search is to go on. */
@Component({
  selector: 'permission-conflict-dialog',
  imports: [MatDialogModule, MatIcon, RouterLink, TranslatePipe],
  template: `
    <h2 mat-dialog-title>{{ (canContinue ? 'permissionsConflict' : 'noSuggestedMatches') | translate }}</h2>
    <mat-dialog-content>
      <div class="stack">
        @if (data.isSinglePair) {
          @if (conflicts[0]; as conflict) {
            <p>{{ conflict | translate }}</p>
          }
        } @else if (conflicts.length) {
          <p>{{ 'mentoring_SomeReasonsForPermissionConflict' | translate }}</p>
          <ul>
            @for (conflict of conflicts; track conflict) {
              <li>{{ conflict | translate }}</li>
            }
          </ul>
        }
        @if (canContinue) {
          <div class="menu">
            <button type="button" id="btn-continue-without-users" [mat-dialog-close]="true">
              <mat-icon class="i">group</mat-icon>{{ 'mentorPrograms_ContinueAnywayCapitals' | translate }}
              <mat-icon class="i flip">chevron_right</mat-icon>
            </button>
            @if (canChangePermissions) {
              <a mat-dialog-close id="btn-change-permissions" [routerLink]="affiliations">
                <mat-icon class="i">lock</mat-icon>{{ 'changePermissionsSettings' | translate }}
                <mat-icon class="i flip">chevron_right</mat-icon>
              </a>
            }
          </div>
        }
      </div>
    </mat-dialog-content>
    <mat-dialog-actions align="end">
      <button type="button" class="btn" id="btn-back-to-search" mat-dialog-close [class.primary]="!canContinue">
        {{ 'backToSearch' | translate }}
      </button>
    </mat-dialog-actions>
  `,
  styles: `
    ul {
      padding-inline-start: var(--s-5);
      list-style: disc;
    }

    .menu {
      max-inline-size: none;
      padding: 0;
      border: 0;
      border-block-start: 1px solid var(--line);
      border-radius: 0;
      box-shadow: none;
    }

    .menu > * {
      min-block-size: 52px;
      padding-inline: 0;
    }

    .menu .i:last-child {
      margin-inline-start: auto;
    }
  `,
})
export class PermissionConflictDialogComponent {
  /**
   * Must stay the first field, because the initializers below read it while the component is being
   * built.
   */
  protected readonly data = inject<PermissionConflict>(MAT_DIALOG_DATA);
  /**
   * Translation keys, not texts. Their order matters, since a single pair is shown only the first,
   * and the list tracks each by its own key, so they have to be distinct.
   */
  protected readonly conflicts = conflictsIn(this.data.findings);
  /**
   * False also hides the link to the permission settings, which sits inside the same menu.
   */
  protected readonly canContinue = hasMatches(this.data.findings);
  /**
   * One value serves both the page check below and the link in the template, so the link cannot
   * point to a page other than the one checked.
   */
  protected readonly affiliations = '/admin/manage-users/affiliations';
  /** Members who run a program cannot. */
  protected readonly canChangePermissions = injectProgramsPlace()().isAdmin && injectPageCheck()(this.affiliations);
}
