import { Component, computed, inject, input, output, signal } from '@angular/core';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { NoticesService } from '../../core/feedback/notices.service';
import { StringHelper } from '../../core/helpers/string-helper';
import { LanguageService } from '../../core/translations/language.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { DialogComponent } from '../../shared/dialogs/dialog.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import type { EventItem } from '../model/event-item';
import { getEventLogExtraFields } from '../model/event-log';
import { EventsService } from '../services/events.service';

/** Deletes an event once its author has said so, and from where: `<event-deletion #deletion />`, `deletion.ask(event)`. */
@Component({
  selector: 'event-deletion',
  imports: [DialogComponent, TranslatePipe],
  template: `
    <zn-dialog
      id="eventPageEventDeleteConfirmationDialog"
      [footerTemplate]="footer"
      [hasXButton]="true"
      [size]="500"
      [title]="'deleteConfirmation' | translate"
      [(shouldShow)]="isAsking"
    >
      <p>
        {{ (hasMultipleLocations() ? 'deleteEventConfirmation' : 'areYouSureYouWantToDeleteThisEvent') | translate }}
      </p>
    </zn-dialog>
    <ng-template #footer>
      @if (hasMultipleLocations()) {
        <button type="button" class="btn" (click)="delete(false)">
          {{ 'deleteFromThisLocationOnly' | translate }}
        </button>
        <button type="button" class="btn primary danger" (click)="delete(true)">
          {{ 'deleteFromAllLocations' | translate }}
        </button>
      } @else {
        <button type="button" class="btn quiet" (click)="isAsking.set(false)">{{ 'cancel' | translate }}</button>
        <button type="button" class="btn primary danger" (click)="delete(true)">{{ 'delete' | translate }}</button>
      }
    </ng-template>
  `,
})
export class EventDeletionComponent {
  private readonly notices = inject(NoticesService);
  private readonly eventsService = inject(EventsService);
  private readonly eventLogService = inject(EventLogService);
  private readonly languageService = inject(LanguageService);

  readonly groupId = input<number>();
  /** The id of an event that is gone from here. */
  readonly deleted = output<number>();

  protected readonly isAsking = signal(false);
  private readonly event = signal<EventItem | null>(null);
  protected readonly hasMultipleLocations = computed(() => {
    const { isPublic, baseGroups } = this.event() ?? {};
    return (baseGroups?.length ?? 0) > (isPublic ? 0 : 1);
  });

  ask(event: EventItem): void {
    this.event.set(event);
    this.isAsking.set(true);
  }

  protected delete(isDeleteAllGroups: boolean): void {
    const { id, name } = this.event()!;
    const groupId = this.groupId();
    this.isAsking.set(false);
    this.eventsService.deleteEvent(id, isDeleteAllGroups, groupId).subscribe({
      next: () => {
        const text = this.languageService.translate('theEventHasBeenDeleted');
        this.notices.tell(StringHelper.replaceAll(text, [{ replace: '#eventtitle#', with: name }]));
        this.eventLogService.log('userend', 'delete_event', getEventLogExtraFields(id, groupId));
        this.deleted.emit(id);
      },
      error: failureIsTold,
    });
  }
}
