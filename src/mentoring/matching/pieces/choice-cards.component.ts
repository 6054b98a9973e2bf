/*
 * Shows a heading and a group of radio buttons drawn as cards, and hands the chosen value back
 * through a two-way binding. The parent supplies the cards and the current value; a change sets
 * the model, which tells the parent and moves the mark.
 */
import { Component, input, model } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';

/** One of few choices that need explaining. Texts are keys. */
export interface ChoiceCard<T> {
  /**
   * Compared by identity and used to track the cards, so it has to differ from card to card.
   */
  value: T;
  titleKey: string;
  textKey: string;
  /**
   * Gives way to the tag where a card has both.
   */
  icon?: string;
  /** A word that speaks for this choice. */
  tagKey?: string;
  /** Of the element. */
  id?: string;
}

/** Cards side by side, of which one is chosen. */
@Component({
  selector: 'matching-choice-cards',
  imports: [MatIcon, TranslatePipe],
  template: `
    <fieldset class="stack">
      <legend class="hidden">{{ headingKey() | translate }}</legend>
      <h2 aria-hidden="true">{{ headingKey() | translate }}</h2>
      <div class="halves">
        @for (card of cards(); track card.value) {
          <label class="check pick">
            <input
              type="radio"
              [attr.id]="card.id"
              [checked]="card.value === value()"
              [name]="headingKey()"
              (change)="value.set(card.value)"
            />
            <span>
              <span class="line far nowrap">
                <span class="strong">{{ card.titleKey | translate }}</span>
                @if (card.tagKey; as tagKey) {
                  <span class="tag brand"><mat-icon class="i">star</mat-icon>{{ tagKey | translate }}</span>
                } @else if (card.icon; as icon) {
                  <mat-icon class="i">{{ icon }}</mat-icon>
                }
              </span>
              <span class="small soft">{{ card.textKey | translate }}</span>
            </span>
          </label>
        }
      </div>
    </fieldset>
  `,
})
export class ChoiceCardsComponent<T> {
  /**
   * Also names the radio buttons, so two groups with the same heading in one form would exclude
   * each other's choices.
   */
  readonly headingKey = input.required<string>();
  readonly cards = input.required<readonly ChoiceCard<T>[]>();
  /**
   * An object that merely equals a card's value marks none.
   */
  readonly value = model.required<T>();
}
