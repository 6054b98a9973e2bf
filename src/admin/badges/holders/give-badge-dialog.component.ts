import { Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { MAT_DIALOG_DATA, type MatDialog, MatDialogModule } from '@angular/material/dialog';
import { finalize, map, type Observable } from 'rxjs';
import { failureIsTold } from '../../../core/feedback/failure-is-told';
import { BadgeComponent } from '../../../shared/badges/badge.component';
import { UserBadgesService } from '../../../shared/badges/user-badges.service';
import { injectClosing } from '../../../shared/dialogs/dialog-closing';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { AutoCompleteEntityType } from '../../../shared/user-picker/auto-complete-entity-type';
import type { AutoCompleteUserFilters } from '../../../shared/user-picker/auto-complete-user-filters';
import { AutocompleteChipsExtendedComponent } from '../../../shared/user-picker/autocomplete-chips-extended.component';
import type { AutocompleteOption } from '../../../shared/user-picker/autocomplete-option';
import { SearchableUsersService } from '../../../shared/user-picker/searchable-users.service';
import type { Badge } from '../badge';
import { BadgeTextsService } from '../badge-texts.service';

interface GiveBadge {
  badge: Badge;
  /** The badge is taken back. */
  isTaking: boolean;
}

/** Gives a badge to members or takes it back, and says for whom that has changed anything. */
@Component({
  selector: 'give-badge-dialog',
  imports: [AutocompleteChipsExtendedComponent, BadgeComponent, MatDialogModule, ReactiveFormsModule, TranslatePipe],
  templateUrl: './give-badge-dialog.component.html',
})
export class GiveBadgeDialogComponent {
  private readonly userBadgesService = inject(UserBadgesService);

  protected readonly badge = inject<GiveBadge>(MAT_DIALOG_DATA).badge;
  protected readonly isTaking = inject<GiveBadge>(MAT_DIALOG_DATA).isTaking;
  protected readonly replacements = [{ replace: '#badgeName#', with: inject(BadgeTextsService).titleOf(this.badge) }];
  protected readonly searchableUsers = inject(SearchableUsersService);
  protected readonly filters: AutoCompleteUserFilters = this.isTaking
    ? { AutoCompleteEntityType: AutoCompleteEntityType.UserBadgesForDelete, EntityId: this.badge.id }
    : {};
  protected readonly members = new FormControl<AutocompleteOption[]>([], { nonNullable: true });
  protected readonly isWaiting = signal(false);
  /** For whom something has changed; nothing before the back end has answered. */
  protected readonly changed = signal<readonly AutocompleteOption[] | null>(null);
  protected readonly mayGo = computed(() => this.chosen().length > 0 && !this.isWaiting());

  private readonly chosen = toSignal(this.members.valueChanges, { initialValue: [] });
  protected readonly close = injectClosing(() => this.chosen().length > 0 && !this.changed(), this.isWaiting);

  /** Answers once the dialog is closed. */
  static open(dialog: MatDialog, data: GiveBadge): Observable<unknown> {
    return dialog.open(GiveBadgeDialogComponent, { data, width: '576px' }).afterClosed();
  }

  protected go(): void {
    if (!this.mayGo() || this.members.invalid) {
      return;
    }
    const chosen = this.members.value;
    const ids = chosen.map(({ id }) => Number(id));
    const { id } = this.badge;
    const changed$ = this.isTaking
      ? this.userBadgesService.removeUsersFromBadge(ids, id).pipe(map((isDone) => (isDone ? chosen : [])))
      : this.userBadgesService
          .assignUsersToBadge(ids, id)
          .pipe(map((received) => chosen.filter((member) => received.includes(Number(member.id)))));
    this.isWaiting.set(true);
    changed$
      .pipe(finalize(() => this.isWaiting.set(false)))
      .subscribe({ next: (members) => this.changed.set(members), error: failureIsTold });
  }
}
