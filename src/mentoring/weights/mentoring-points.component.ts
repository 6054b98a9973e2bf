/*
 * Lets the weights be set one at a time and saves each change at once. The resource loads the
 * weights into the saved set, together with the profile fields to choose from, and the computed
 * signals split that set into the year weight and the others. A moved weight is logged by weigh
 * and passed on to change, which alters the set and sends the one entry that differs.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, input } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { MatOption } from '@angular/material/core';
import { MatSelect } from '@angular/material/select';
import { EMPTY, forkJoin } from 'rxjs';
import { NoticesService } from '../../core/feedback/notices.service';
import { SavedWhole } from '../../core/saving/saved-whole';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { FORM_FIELD } from '../../shared/form-field/form-field';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { AwaitedComponent } from '../../shared/widgets/awaited.component';
import { type MentoringPoint, MentoringPointType } from './mentoring-point';
import { MentoringPointSettingsService } from './mentoring-point-settings.service';

/** How much each likeness counts when partners are suggested, on the platform or in one program. Saved at once. */
@Component({
  selector: 'mentoring-points',
  imports: [AwaitedComponent, FORM_FIELD, MatOption, MatSelect, NgTemplateOutlet, TranslatePipe],
  templateUrl: './mentoring-points.component.html',
  styleUrl: './mentoring-points.component.scss',
  host: { class: 'stack' },
})
export class MentoringPointsComponent {
  private readonly pointsService = inject(MentoringPointSettingsService);
  private readonly notices = inject(NoticesService);
  private readonly eventLogService = inject(EventLogService);

  readonly programId = input<string | null>();

  /**
   * The program is read when the function runs, not when the field is set up, since inputs have no
   * value yet at that point.
   */
  private readonly saved = new SavedWhole<readonly MentoringPoint[]>(() =>
    this.pointsService.getMentoringPoints(this.programId()),
  );
  protected readonly stored = rxResource({
    params: () => ({ programId: this.programId() }),
    // forkJoin emits once both requests have completed, so weights and fields arrive together, and
    // a failure of either fails the resource.
    stream: () => forkJoin({ weights: this.saved.load(), fields: this.pointsService.getCategoryFieldOptions() }),
  });
  private readonly weights = computed(() => this.saved.value() ?? []);
  protected readonly fields = computed(() => (this.stored.hasValue() ? this.stored.value().fields : []));

  protected readonly yearWeight = computed(() =>
    this.weights().find(({ eMentoringPointType: type }) => type === MentoringPointType.YearsSinceGraduation),
  );
  /** The field that holds the year has no weight of its own. */
  protected readonly otherWeights = computed(() => {
    // With the year weight on field 7, a MajorField weight on 7 is left out. The null check
    // matters where no year field is chosen: without it, null would equal null and weights without
    // a field, such as Industry, would vanish.
    const yearField = this.yearWeight()?.categoryFieldId ?? null;
    return this.weights().filter(
      (weight) => weight !== this.yearWeight() && (yearField === null || weight.categoryFieldId !== yearField),
    );
  });

  protected weigh(weight: MentoringPoint, value: number): void {
    const { value: former, pointTypeName, categoryFieldId } = weight;
    // This compares by identity, so the caller has to pass the object out of the current set and
    // not a copy.
    if (weight === this.yearWeight()) {
      this.eventLogService.log('adminend', 'mentoring_agorithm_year_edit', {
        type: `ID of field changed: ${categoryFieldId}`,
      });
    } else {
      this.eventLogService.log('adminend', 'mentoring_algorithm_edit', {
        target: `Move from ${former} to ${value}`,
        type: pointTypeName,
      });
    }
    void this.change(weight, { value });
  }

  protected async change({ id }: MentoringPoint, change: Partial<MentoringPoint>): Promise<void> {
    // The first function lays the change over the entry with this id and leaves the others as they
    // are. The second finds the same entry in the set it is given, so that the request carries the
    // whole weight and not just the changed part.
    const isSaved = await this.saved.change(
      (weights) => weights.map((weight) => (weight.id === id ? { ...weight, ...change } : weight)),
      (weights) => {
        const weight = weights.find((entry) => entry.id === id);
        // Where the set no longer has the entry there is nothing to send, and EMPTY completes
        // without a value.
        return weight ? this.pointsService.updateMentoringPoint(weight) : EMPTY;
      },
    );
    if (isSaved) {
      this.notices.tell('UpdateSuccessful');
    }
  }
}
