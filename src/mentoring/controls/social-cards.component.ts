/*
 * Shows a card for each way of contact that the back end reports as missing, with a link to the
 * page where the member can add it. One request brings the flags, and a computed signal joins them
 * with the fixed list of cards and the current member's id. While the answer is pending, has
 * failed or is null, there are no cards.
 */
import { Component, computed, inject } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { MatIcon } from '@angular/material/icon';
import { RouterLink } from '@angular/router';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import { UsersService } from '../../core/member/users.service';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';

/**
 * The shape of the answer. True means that the member still lacks the item, so true is what brings
 * up a card.
 */
interface MissingContacts {
  isSkypeMissing: boolean;
  isGoogleMissing: boolean;
  isFacebookMissing: boolean;
  isVolunteerMissing: boolean;
}

interface SocialCard {
  /** Ends the keys of its texts. */
  cardType: string;
  /**
   * Bound to the field names of the answer, so renaming a flag there fails to compile here.
   */
  flag: keyof MissingContacts;
  /**
   * Without its prefix: the template turns skype into mdi-skype.
   */
  icon: string;
  /** Where the member fills it in. */
  isInAccount?: boolean;
}

/**
 * Cards appear in this order, whatever the order of the flags in the answer.
 */
const allCards: readonly SocialCard[] = [
  { cardType: 'Skype', flag: 'isSkypeMissing', icon: 'skype' },
  { cardType: 'Google', flag: 'isGoogleMissing', icon: 'google-plus', isInAccount: true },
  { cardType: 'Facebook', flag: 'isFacebookMissing', icon: 'facebook-messenger' },
  { cardType: 'Settings', flag: 'isVolunteerMissing', icon: 'hand-heart-outline' },
];

/** Asks members for what others need to reach them. */
@Component({
  selector: 'social-cards',
  imports: [MatIcon, RouterLink, TranslatePipe],
  template: `
    @for (card of cards(); track card.cardType) {
      <section class="card stack">
        <h3 class="line nowrap">
          <mat-icon class="i" fontSet="mdi" [fontIcon]="'mdi-' + card.icon" />
          {{ 'socialCardTitle' + card.cardType | translate }}
        </h3>
        <p class="soft">{{ 'socialCardText' + card.cardType | translate }}</p>
        <a [id]="'SocialCardLink' + card.cardType" [routerLink]="card.link">{{
          'socialCardLink' + card.cardType | translate
        }}</a>
      </section>
    }
  `,
})
export class SocialCardsComponent {
  private readonly znApiService = inject(ZnApiService);
  private readonly currentUser = inject(UsersService).currentUser;

  private readonly missing = rxResource({
    stream: () => this.znApiService.get<MissingContacts | null>('/widgets/volunteer-social'),
  });
  /**
   * For a member with id 7 who lacks only Google, one card remains and leads to
   * /settings/7/account. The Skype card would lead to /user/7/edit.
   */
  protected readonly cards = computed(() => {
    const missing = this.missing.hasValue() ? this.missing.value() : null;
    const id = this.currentUser()?.id;
    return allCards
      .filter(({ flag }) => missing?.[flag])
      .map((card) => ({ ...card, link: card.isInAccount ? ['/settings', id, 'account'] : ['/user', id, 'edit'] }));
  });
}
