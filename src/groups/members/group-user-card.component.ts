/*
 * Shows one member as a card and lets a permitted viewer ask for that person's removal. The texts
 * and user types are computed from the inputs, so they follow when the parent passes another
 * member or when the list of types arrives later. The card does not take anybody out itself:
 * remove() puts the question and, after a yes, emits the member's id, and the parent has to do the
 * rest.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { MatTooltip } from '@angular/material/tooltip';
import { RouterLink } from '@angular/router';
import { GroupHeaderService } from '../../core/groups/group-header.service';
import { fullName } from '../../core/member/full-name';
import type { UserType } from '../../core/settings/user-type';
import { LanguageService } from '../../core/translations/language.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { UserBadgesComponent } from '../../shared/badges/user-badges.component';
import { injectAsk } from '../../shared/dialogs/ready-made/ask';
import { LogIdDirective } from '../../shared/directives/log-id.directive';
import { AvatarComponent } from '../../shared/people/avatar.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { UserNameHelper } from '../../shared/user-picker/user-name-helper';
import { ChipLabelComponent } from '../../shared/widgets/chip-label.component';
import type { GroupDirectoryMember } from './group-directory-member';

/**
 * Where the user types of a member are cut in two: those up to here are shown one by one, those
 * after it go into otherTypes.
 */
const NUMBER_OF_MORE_USER_TYPES_TO_SHOW = 3;

/** A member of a group. The card leads to the profile; administrators can take the member out of the group. */
@Component({
  selector: 'group-user-card',
  imports: [
    AvatarComponent,
    ChipLabelComponent,
    LogIdDirective,
    MatIcon,
    MatTooltip,
    RouterLink,
    TranslatePipe,
    UserBadgesComponent,
  ],
  templateUrl: './group-user-card.component.html',
  styles: `
    @media (min-width: 1025px) {
      /* A word beside the icon, below the ribbon. */
      :host > .icon-btn {
        display: inline-flex;
        gap: 6px;
        align-self: center;
        inline-size: auto;
        padding-inline: var(--s-3);
        font: var(--t-small);
      }
    }

    @media (max-width: 1024px) {
      :host:has(> button) .ribbon {
        inset-inline-end: calc(var(--pad) + var(--s-8));
      }
    }

    /* Above the link that covers the card: they have tooltips. */
    .above {
      position: relative;
    }
  `,
  host: { class: 'card person' },
})
export class GroupUserCardComponent {
  /**
   * The signal itself is kept, not its value, so remove() reads the header as it is at the click.
   */
  private readonly groupHeader = inject(GroupHeaderService).groupHeader;
  private readonly languageService = inject(LanguageService);
  private readonly eventLogService = inject(EventLogService);
  private readonly userNameHelper = inject(UserNameHelper);
  private readonly ask = injectAsk();

  readonly user = input.required<GroupDirectoryMember>();
  readonly groupId = input.required<number>();
  /**
   * Turns the member's type ids into types. While it is empty, shownTypes is empty as well.
   */
  readonly userTypes = input<readonly UserType[]>([]);
  readonly recentlyOnlineEnabled = input(false);
  /** The viewer may take members out of the group. */
  readonly canRemove = input(false);
  /** Confirmed by the viewer. */
  readonly removeUser = output<number>();

  protected readonly name = computed(() => fullName(this.user()));
  /**
   * Takes the first line of the section and is undefined when the section is missing or empty.
   */
  protected readonly pronouns = computed(() => this.linesOf('personalFieldsSection')[0]);
  protected readonly professions = computed(() => this.linesOf('professionalFieldsSection'));
  protected readonly studies = computed(() => this.linesOf('majorFieldsSection'));
  /**
   * The ids are cut before they are looked up, so an unknown id leaves a gap and does not pull the
   * fourth one forward. With ids [4, 9, 2, 7] and no type 9, types 4 and 2 are shown, and 7
   * belongs to otherTypeIds. An unknown type becomes an empty array, which flatMap drops.
   */
  protected readonly shownTypes = computed(() =>
    (this.user().userTypesIds ?? [])
      .slice(0, NUMBER_OF_MORE_USER_TYPES_TO_SHOW)
      .flatMap((id) => this.userTypes().find((type) => type.id === id) ?? []),
  );
  /**
   * Starts where shownTypes stops. Both have to use the same number, or an id would be shown twice
   * or not at all.
   */
  protected readonly otherTypeIds = computed(() =>
    (this.user().userTypesIds ?? []).slice(NUMBER_OF_MORE_USER_TYPES_TO_SHOW),
  );
  /**
   * Gets the ids together with the known types, as the member carries ids alone.
   */
  protected readonly otherTypes = computed(() =>
    this.userNameHelper.getUserTypeTranslations(this.otherTypeIds(), this.userTypes()),
  );

  /**
   * The member is read once, before the dialog opens. The question and the emitted id therefore
   * concern the same person, even if the input changes while the viewer is deciding.
   */
  protected async remove(): Promise<void> {
    const { id, firstName } = this.user();
    // A count of 0 or a missing one leads to the plain question.
    const questionKey = this.groupHeader().subgroupsCount
      ? 'areYouSureYouWantToDeleteThisUserWithinSubgroups'
      : 'removeUserFromGroup';
    // The first name is put in by a function, because a plain string would have patterns such as
    // $& interpreted by replaceAll. A translation may also name #user more than once.
    const isConfirmed = await this.ask({
      dialogContent: this.languageService.translate(questionKey).replaceAll('#user', () => firstName),
      approveButtonTextKey: 'remove',
      isWarning: true,
    });
    this.eventLogService.log('userend', 'group_member_remove', {
      group_id: String(this.groupId()),
      target: String(id),
    });
    if (isConfirmed) {
      this.removeUser.emit(id);
    }
  }

  /**
   * Makes one line of each inner array: [['a', 'b'], ['c']] gives ['a, b', 'c']. Missing
   * translations or a missing section give an empty list, so the computed signals above need no
   * checks of their own.
   */
  private linesOf(section: keyof NonNullable<GroupDirectoryMember['categoryFieldItemTranslations']>): string[] {
    return (this.user().categoryFieldItemTranslations?.[section] ?? []).map((texts) => texts.join(', '));
  }
}
