import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, input } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { MatOption } from '@angular/material/core';
import { MatSelect } from '@angular/material/select';
import { forkJoin, map } from 'rxjs';
import { ZnLoadingService } from '../../core/feedback/zn-loading.service';
import { SavedWhole } from '../../core/settings/saved-whole';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { FORM_FIELD } from '../../shared/form-field/form-field';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { LoadFailureComponent } from '../../shared/widgets/load-failure.component';
import { SpinnerComponent } from '../../shared/widgets/spinner.component';
import { type MentoringPoint, MentoringPointType } from './mentoring-point';
import { MentoringPointSettingsService } from './mentoring-point-settings.service';

type Weight = SavedWhole<MentoringPoint>;

/** How much each likeness counts when partners are suggested, on the platform or in one program. Saved at once. */
@Component({
  selector: 'mentoring-points',
  imports: [FORM_FIELD, LoadFailureComponent, MatOption, MatSelect, NgTemplateOutlet, SpinnerComponent, TranslatePipe],
  templateUrl: './mentoring-points.component.html',
  styleUrl: './mentoring-points.component.scss',
  host: { class: 'stack' },
})
export class MentoringPointsComponent {
  private readonly pointsService = inject(MentoringPointSettingsService);
  private readonly loadingService = inject(ZnLoadingService);
  private readonly eventLogService = inject(EventLogService);

  readonly programId = input<string | null>();

  protected readonly stored = rxResource({
    params: () => ({ programId: this.programId() }),
    stream: ({ params }) =>
      forkJoin({
        weights: this.pointsService
          .getMentoringPoints(params.programId)
          .pipe(map((points) => points.map((point) => this.weightOf(point)))),
        fields: this.pointsService.getCategoryFieldOptions(),
      }),
  });
  private readonly weights = computed(() => (this.stored.hasValue() ? this.stored.value().weights : []));
  protected readonly fields = computed(() => (this.stored.hasValue() ? this.stored.value().fields : []));

  protected readonly yearWeight = computed(() =>
    this.weights().find((weight) => weight.value()!.eMentoringPointType === MentoringPointType.YearsSinceGraduation),
  );
  /** The field that holds the year has no weight of its own. */
  protected readonly otherWeights = computed(() => {
    const yearField = this.yearWeight()?.value()?.categoryFieldId ?? null;
    return this.weights().filter(
      (weight) => weight !== this.yearWeight() && (yearField === null || weight.value()!.categoryFieldId !== yearField),
    );
  });

  protected weigh(weight: Weight, value: number): void {
    const { value: former, pointTypeName, categoryFieldId } = weight.value()!;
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

  protected async change(weight: Weight, change: Partial<MentoringPoint>): Promise<void> {
    if (await weight.change((point) => ({ ...point, ...change }))) {
      this.loadingService.stop('UpdateSuccessful');
    }
  }

  private weightOf(point: MentoringPoint): Weight {
    const weight = new SavedWhole<MentoringPoint>((changed) => this.pointsService.updateMentoringPoint(changed));
    weight.load(point);
    return weight;
  }
}
