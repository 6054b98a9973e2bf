/*
 * Offers the choice of who may send mass messages: three radio buttons, and a people picker
 * beneath them. The owner of the form builds it with the factory and passes it in, and the
 * component writes into that same form, which is why it has no output. The picker is drawn for
 * SpecifiedOnly alone, yet its control stays in the form, so people chosen earlier remain in the
 * raw value after a switch to another type.
 */
import { Component, computed, inject, input } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { followForm } from '../../../shared/form-field/follow-form';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import type { AutoCompleteUserFilters } from '../../../shared/user-picker/auto-complete-user-filters';
import { AutocompleteActionType } from '../../../shared/user-picker/autocomplete-action-type';
import { AutocompleteChipsExtendedComponent } from '../../../shared/user-picker/autocomplete-chips-extended.component';
import type { AutocompleteOption } from '../../../shared/user-picker/autocomplete-option';
import { SearchableUsersService } from '../../../shared/user-picker/searchable-users.service';
import { MassMessagingPermissionType } from './group-settings';

/**
 * With nonNullable, reset() goes back to None and an empty list rather than to null, and null
 * stays out of the value type, from which SettingsValues is derived.
 */
export const massMessagingForm = () =>
  new FormGroup({
    type: new FormControl(MassMessagingPermissionType.None, { nonNullable: true }),
    users: new FormControl<AutocompleteOption[]>([], { nonNullable: true }),
  });

/** The fields that say who may write to all people of an initiative. */
@Component({
  selector: 'mass-messaging',
  imports: [AutocompleteChipsExtendedComponent, ReactiveFormsModule, TranslatePipe],
  template: `
    <section class="card stack" [formGroup]="form()">
      <div role="radiogroup" aria-labelledby="mass-messaging">
        <h2 id="mass-messaging">{{ 'volunteerMassMessaging' | translate }}</h2>
        @for (type of types; track type.value) {
          <label class="check">
            <input type="radio" formControlName="type" [id]="'mass-messaging-' + type.name" [value]="type.value" />
            {{ type.titleKey | translate }}
          </label>
        }
      </div>
      @if (form().controls.type.value === Type.SpecifiedOnly) {
        <zn-autocomplete-chips-extended
          formControlName="users"
          id="mass-messaging-search-specific-user"
          testIdValue="mass-messaging-specific-user"
          [filters]="filters()"
          [label]="'userName' | translate"
          [searchableAutoComplete]="searchableUsers"
          [visible]="true"
        />
      }
    </section>
  `,
})
export class MassMessagingComponent {
  readonly form = input.required<ReturnType<typeof massMessagingForm>>();
  readonly groupId = input.required<number>();

  protected readonly searchableUsers = inject(SearchableUsersService);
  protected readonly Type = MassMessagingPermissionType;
  /**
   * Drawn in this order, not by number. The value is bound as a number, so the strict comparison
   * with SpecifiedOnly in the template holds; name completes the id of the input, as in
   * mass-messaging-none.
   */
  protected readonly types = [
    { value: MassMessagingPermissionType.All, name: 'all', titleKey: 'OnForEveryone' },
    { value: MassMessagingPermissionType.None, name: 'none', titleKey: 'OffForEveryone' },
    { value: MassMessagingPermissionType.SpecifiedOnly, name: 'specifiedOnly', titleKey: 'OnForSpecificUsers' },
  ];
  protected readonly filters = computed<AutoCompleteUserFilters>(() => ({
    autocompleteActionType: AutocompleteActionType.Groups,
    groupId: this.groupId(),
  }));

  constructor() {
    // The signal is handed over unread: a required input has no value yet in the constructor, and
    // reading it there would throw.
    followForm(this.form);
  }
}
