import { Component, computed, inject, input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { MatIcon } from '@angular/material/icon';
import { injectFormValue } from '../../shared/form-field/form-value';
import { LocationComponent } from '../../shared/location/location.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import type { AutoCompleteUserFilters } from '../../shared/user-picker/auto-complete-user-filters';
import { AutocompleteActionType } from '../../shared/user-picker/autocomplete-action-type';
import { AutocompleteChipsExtendedComponent } from '../../shared/user-picker/autocomplete-chips-extended.component';
import { GroupTaggableUsersType } from '../../shared/user-picker/group-taggable-users-type';
import { SearchableUsersService } from '../../shared/user-picker/searchable-users.service';
import { type AudienceForm, locationRow } from './audience-form';
import { InviteAudienceCategoriesComponent } from './invite-audience-categories.component';

const MOST_LOCATIONS = 150;

/** Whom an event invites: nobody, everybody, or members of some kind, and whether they get an e-mail. */
@Component({
  selector: 'event-audience',
  imports: [
    AutocompleteChipsExtendedComponent,
    InviteAudienceCategoriesComponent,
    LocationComponent,
    MatIcon,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  templateUrl: './event-audience.component.html',
  host: { class: 'card stack' },
})
export class EventAudienceComponent {
  readonly form = input.required<AudienceForm>();
  readonly groupId = input<number>();
  readonly isAllowedToSendEmailInvitation = input(false);

  protected readonly searchableUsersService = inject(SearchableUsersService);
  protected readonly value = injectFormValue(this.form);
  protected readonly autoCompleteUserFilters = computed<AutoCompleteUserFilters>(() => ({
    autocompleteActionType: this.groupId() ? AutocompleteActionType.Groups : AutocompleteActionType.Events,
    groupId: this.groupId() ?? null,
    groupTaggableUsersType: GroupTaggableUsersType.UsersForEvent,
  }));
  /** Another place once the last one is filled in. */
  protected readonly mayAddLocation = computed(() => {
    const { invitedUsersLocations } = this.value();
    return invitedUsersLocations.length < MOST_LOCATIONS && !!invitedUsersLocations.at(-1)?.formattedAddress;
  });

  protected addLocation(): void {
    this.form().controls.invitedUsersLocations.push(locationRow());
  }
}
