/*
 * Lets the member choose how one side is made up and shows the matching input beneath the chosen
 * radio button. The side is a two-way model: the radio buttons, the people picker and the filter
 * each send a partial change, which is merged into it and so told to the parent. In the other
 * direction, an effect copies the stored people into the picker's control without announcing them
 * again. Before a search the parent calls check, which looks at the picker first and then at the
 * filter, if one is on show.
 */
import {
  afterNextRender,
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  Injector,
  input,
  model,
  untracked,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { MatIcon } from '@angular/material/icon';
import { LanguageService } from '../../../core/translations/language.service';
import { focusFirstError } from '../../../shared/form-field/focus-first-error';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { AutoCompleteEntityType } from '../../../shared/user-picker/auto-complete-entity-type';
import { AutocompleteActionType } from '../../../shared/user-picker/autocomplete-action-type';
import { AutocompleteChipsExtendedComponent } from '../../../shared/user-picker/autocomplete-chips-extended.component';
import type { AutocompleteOption } from '../../../shared/user-picker/autocomplete-option';
import { SearchableUsersService } from '../../../shared/user-picker/searchable-users.service';
import { injectMatchingPlace } from '../matching-place';
import type { MatchingOptions } from '../matching.service';
import { type MatchingAudience, type MatchingSide, MentoringFilterTypeEnum } from '../model/matching-side';
import { MatchingFilterComponent } from './matching-filter.component';

/**
 * Texts, icon and id prefix for each audience. The prefix is joined with the endings of the kinds,
 * so the button for all mentors has the id mentor-all.
 */
const looks = {
  mentors: { headingKey: 'mentors', icon: 'co_present', word: 'mentorsSmall', id: 'mentor' },
  mentees: { headingKey: 'menteesCapital', icon: 'school', word: 'mentees', id: 'mentee' },
  participants: {
    headingKey: 'mentorPrograms_SelectUsersToAddToProgram',
    icon: 'group_add',
    word: 'users',
    id: 'users',
  },
};

/** Chooses the people of one side: all there are, certain ones, or whoever fits a filter. */
@Component({
  selector: 'mentoring-search-data-card',
  imports: [AutocompleteChipsExtendedComponent, MatchingFilterComponent, MatIcon, ReactiveFormsModule, TranslatePipe],
  template: `
    <fieldset class="stack">
      <legend class="hidden">{{ look().headingKey | translate }}</legend>
      <div class="line nowrap" aria-hidden="true">
        <mat-icon class="i">{{ look().icon }}</mat-icon>
        <h2>{{ look().headingKey | translate }}</h2>
      </div>
      <div>
        @if (audience() !== 'participants') {
          <p class="small soft">{{ 'selectPartnersToMatch' | translate: '' : partners() }}</p>
        }
        @for (choice of kinds; track choice.kind) {
          <label class="check">
            <input
              type="radio"
              [checked]="choice.kind === side().kind"
              [id]="look().id + choice.id"
              [name]="audience()"
              (change)="change({ kind: choice.kind })"
            />
            {{ choice.labelKey | translate: '' : partners() }}
          </label>
          @if (choice.kind === side().kind) {
            @switch (choice.kind) {
              @case (Kind.User) {
                <zn-autocomplete-chips-extended
                  class="under"
                  [filters]="pickable()"
                  [formControl]="users"
                  [id]="look().id + '-search-specific-user'"
                  [label]="'matching_People' | translate"
                  [searchableAutoComplete]="searchableUsers"
                  [testIdValue]="look().id + '-specific-user'"
                  [visible]="true"
                />
              }
              @case (Kind.Filter) {
                <matching-filter
                  class="under"
                  [audience]="audience()"
                  [matchingFilterForm]="side().filter"
                  [options]="options()"
                  (updateMatchingFilter)="change({ filter: $event })"
                />
              }
            }
          }
        }
      </div>
    </fieldset>
  `,
  styles: `
    .under {
      display: block;
      margin-inline-start: var(--s-8);
      margin-block: var(--s-2) var(--s-3);
    }

    @media (max-width: 600px) {
      .under {
        margin-inline-start: 0;
      }
    }
  `,
  host: { class: 'card' },
})
export class MentoringSearchDataCardComponent {
  private readonly languageService = inject(LanguageService);
  private readonly place = injectMatchingPlace();
  private readonly injector = inject(Injector);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  /**
   * Exists only while the filter kind is selected, since the template draws it just then. Every
   * use has to reckon with undefined.
   */
  private readonly filter = viewChild(MatchingFilterComponent);

  readonly audience = input.required<MatchingAudience>();
  readonly options = input.required<MatchingOptions>();
  readonly side = model.required<MatchingSide>();

  /**
   * Templates see only members of the class, so the enum is handed through for the cases of the
   * switch.
   */
  protected readonly Kind = MentoringFilterTypeEnum;
  protected readonly searchableUsers = inject(SearchableUsersService);
  protected readonly kinds = [
    { kind: MentoringFilterTypeEnum.All, labelKey: 'allAvailablePartners', id: '-all' },
    { kind: MentoringFilterTypeEnum.User, labelKey: 'specificUsers', id: '-specific' },
    { kind: MentoringFilterTypeEnum.Filter, labelKey: 'chooseFilters', id: '-filters' },
  ];
  protected readonly look = computed(() => looks[this.audience()]);
  /**
   * Fills the placeholder in the labels with the word for this audience, translated first.
   */
  protected readonly partners = computed(() => [
    { replace: '#partners#', with: this.languageService.translate(this.look().word) },
  ]);
  /** A program takes people who are not in it yet, and pairs those who are. */
  protected readonly pickable = computed(() => ({
    autocompleteActionType: AutocompleteActionType.Mentoring,
    AutoCompleteEntityType:
      this.audience() === 'participants'
        ? AutoCompleteEntityType.MentoringProgramsForAddParticipants
        : AutoCompleteEntityType.MentoringProgramsForMatches,
    EntityId: this.place.programId,
  }));
  protected readonly users = new FormControl<readonly AutocompleteOption[]>([], { nonNullable: true });
  /**
   * Narrows the side to its list of people. A change of kind or filter keeps the same array, so
   * the effect below does not run and the picker is not written to needlessly.
   */
  private readonly chosenUsers = computed(() => this.side().users);
  /** The filter waits for an answer that it needs. */
  readonly isHeld = computed(() => this.filter()?.isHeld() ?? false);

  constructor() {
    // Brings people from outside, such as those chosen on an earlier visit, into the field. The
    // value is set without an event; otherwise it would come back through valueChanges and be
    // reported as a new change of the side.
    effect(() => {
      const users = this.chosenUsers();
      // What is typed in the field is none of its business.
      untracked(() => this.users.setValue(users, { emitEvent: false }));
    });
    // Without an argument, takeUntilDestroyed needs an injection context, so this has to stay in
    // the constructor.
    this.users.valueChanges.pipe(takeUntilDestroyed()).subscribe((users) => this.change({ users }));
  }

  /** Leads to what is wrong in the way in which people are chosen. */
  check(): boolean {
    // The focus moves only after the next rendering, when the error is visible in the page. The
    // filter is not asked in this case, so that only one place takes the focus.
    if (this.users.invalid) {
      afterNextRender(() => focusFirstError(this.host), { injector: this.injector });
      return false;
    }
    // Without a filter on show there is nothing further to check, and the card counts as correct.
    return this.filter()?.check() ?? true;
  }

  protected change(change: Partial<MatchingSide>): void {
    // Makes a new object, so that the signal notices the change, and leaves the other parts alone.
    // After { kind: Filter } the people picked earlier are still in the side, and they reappear
    // when the member switches back.
    this.side.update((side) => ({ ...side, ...change }));
  }
}
