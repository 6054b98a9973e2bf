/*
 * Prepares what the card's template shows of one event and passes the member's choices on to the
 * parent. The displayed values are derived from the `event` input by computed signals, so a new
 * event object renews them without further calls. The card changes nothing itself: editing,
 * deleting and a changed registration leave it as outputs.
 */
import { Component, computed, inject, input, linkedSignal, output, signal } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { RouterLink } from '@angular/router';
import { ZnDateTimeService } from '../../core/dates/zn-date-time.service';
import { MobileService } from '../../core/device/mobile.service';
import { StringHelper } from '../../core/helpers/string-helper';
import { UrlHelper } from '../../core/helpers/url-helper';
import { LanguageService } from '../../core/translations/language.service';
import { ArchiveType } from '../../jobs/archive-type';
import { LogIdDirective } from '../../shared/directives/log-id.directive';
import { EditDeleteMenuBuilder } from '../../shared/menus/edit-delete-menu-builder';
import { MenuComponent } from '../../shared/menus/menu.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import type { EventDetails } from '../model/event-details';
import { EventRsvpType } from '../model/event-rsvp-type';
import type { RsvpSelectionType } from '../model/rsvp-selection-type';
import { RsvpRegistrationSelectComponent } from '../rsvp/rsvp-registration-select.component';

/**
 * Handed to `truncateByLength` as the limit for the name on the card.
 */
const MAX_NAME_LENGTH = 50;

/** An event on the board: what, when and where it is, and how to come. */
@Component({
  selector: 'event-board-card',
  imports: [LogIdDirective, MatIcon, MenuComponent, RouterLink, RsvpRegistrationSelectComponent, TranslatePipe],
  templateUrl: './event-board-card.component.html',
  styleUrl: './pictured-card.scss',
})
export class EventBoardCardComponent {
  private readonly dateTimeService = inject(ZnDateTimeService);
  private readonly languageService = inject(LanguageService);

  readonly event = input.required<EventDetails>();
  readonly groupId = input<number>();
  /**
   * Cards count as active unless the parent says otherwise.
   */
  readonly archiveType = input(ArchiveType.Active);
  readonly notifyEventRsvpSelectionChanged = output<RsvpSelectionType>();
  readonly notifyEditMenuClicked = output();
  readonly notifyDeleteMenuClicked = output();

  protected readonly Rsvp = EventRsvpType;
  protected readonly isMobileModeOn = inject(MobileService).isMobileModeOn;
  protected readonly isActive = computed(() => this.archiveType() === ArchiveType.Active);
  /** Phones show the picture across the card. */
  protected readonly picture = linkedSignal(() => {
    // A linked signal can be written to, unlike a computed one. Whatever is set in its place lasts
    // until the event or the mobile mode changes, then the address is taken from the event again.
    const { originalPhotoUrl, thumbPhotoUrl } = this.event();
    return this.isMobileModeOn() ? originalPhotoUrl : thumbPhotoUrl;
  });
  protected readonly isPictureLoaded = signal(false);
  protected readonly name = computed(() =>
    StringHelper.truncateByLength(this.event().name, MAX_NAME_LENGTH, '...', false),
  );
  /**
   * Compares the texts instead of their lengths, so it stays right however `truncateByLength`
   * counts the limit and the dots.
   */
  protected readonly isNameCut = computed(() => this.name() !== this.event().name);
  protected readonly dates = computed(() =>
    this.dateTimeService.getEventDatesWithCustomFormat(this.event().startDate, this.event().endDate),
  );
  /**
   * Undefined for an event without a location.
   */
  protected readonly address = computed(() => this.event().location?.formattedAddress);
  protected readonly externalUrl = computed(() => UrlHelper.getFormattedUrl(this.event().externalUrl, true));
  protected readonly menuGroups = computed(() =>
    EditDeleteMenuBuilder.buildEditDeleteMenu(
      this.languageService.translate('edit'),
      this.languageService.translate('delete'),
    ),
  );

  /**
   * Every key but `edit` ends in the delete output. That fits a menu built of these two entries; a
   * third one would need a branch of its own here.
   */
  protected choose(key: string): void {
    (key === 'edit' ? this.notifyEditMenuClicked : this.notifyDeleteMenuClicked).emit();
  }
}
