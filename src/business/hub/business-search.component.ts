import { Component, computed, input, output, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MatAutocompleteModule } from '@angular/material/autocomplete';
import { MatIcon } from '@angular/material/icon';
import { MatInput } from '@angular/material/input';
import { debounceTime, Subject } from 'rxjs';
import { FORM_FIELD } from '../../shared/form-field/form-field';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import type { BusinessCategory } from '../model/business';

/** The search box of the hub, which offers the categories to whoever has no word of their own. */
@Component({
  selector: 'business-search',
  imports: [FORM_FIELD, MatAutocompleteModule, MatIcon, MatInput, TranslatePipe],
  template: `
    <mat-form-field>
      <mat-label>{{ 'whatAreYouLookingFor' | translate }}</mat-label>
      <mat-icon matIconPrefix class="i">search</mat-icon>
      <input
        #box
        matInput
        autocomplete="off"
        dir="auto"
        maxlength="100"
        type="search"
        [matAutocomplete]="list"
        [value]="search() ?? ''"
        (focus)="typed.set('')"
        (input)="type(box.value)"
      />
      <mat-autocomplete #list hideSingleSelectionIndicator (optionSelected)="searches.next($event.option.value)">
        @for (category of offered(); track category.id) {
          <mat-option [value]="category.name">
            <bdi>{{ category.name }}</bdi>
          </mat-option>
        }
      </mat-autocomplete>
    </mat-form-field>
  `,
  styles: `
    :host {
      display: grid;
    }
  `,
})
export class BusinessSearchComponent {
  readonly search = input<string | null>();
  readonly categories = input<readonly BusinessCategory[] | null>();
  /** The text, once typing pauses; that of a category is its name. */
  readonly onChange = output<string>();

  protected readonly searches = new Subject<string>();
  protected readonly typed = signal('');
  protected readonly offered = computed(() => (this.typed() ? [] : (this.categories() ?? [])));

  constructor() {
    this.searches.pipe(debounceTime(500), takeUntilDestroyed()).subscribe((text) => this.onChange.emit(text));
  }

  protected type(text: string): void {
    this.typed.set(text);
    this.searches.next(text);
  }
}
