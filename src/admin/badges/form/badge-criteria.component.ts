import { Component, inject, input, signal } from '@angular/core';
import { NG_VALUE_ACCESSOR } from '@angular/forms';
import { MatIcon } from '@angular/material/icon';
import { BadgeCriteriaType } from '../../../shared/badges/badge-criteria-type';
import { ValueAccessor } from '../../../shared/form-field/value-accessor';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { BadgeTextsService } from '../badge-texts.service';
import { type CriterionDraft, isChosen, isCounted, newCriterion } from './criterion-draft';

const kinds = Object.values(BadgeCriteriaType).filter((kind) => typeof kind === 'number');

/** What members have to do for a badge, and how often. */
@Component({
  selector: 'badge-criteria',
  imports: [MatIcon, TranslatePipe],
  templateUrl: './badge-criteria.component.html',
  styleUrl: './badge-criteria.component.scss',
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: BadgeCriteriaComponent, multi: true }],
})
export class BadgeCriteriaComponent extends ValueAccessor<readonly CriterionDraft[]> {
  private readonly texts = inject(BadgeTextsService);

  /** What is missing is told from then on. */
  readonly touched = input(false);

  protected readonly kinds = kinds.map((kind) => ({ kind, key: `badges_${BadgeCriteriaType[kind]}` }));
  protected readonly criteria = signal<readonly CriterionDraft[]>([]);
  protected readonly isCounted = isCounted;
  protected readonly isChosen = isChosen;

  writeValue(criteria: readonly CriterionDraft[] | null): void {
    this.criteria.set(criteria ?? []);
  }

  protected inWords({ type, value }: CriterionDraft): string {
    return this.texts.conditionOf({ type: type!, value });
  }

  protected add(): void {
    this.change([...this.criteria(), newCriterion]);
  }

  protected remove(index: number): void {
    this.change(this.criteria().toSpliced(index, 1));
  }

  protected chooseKind(index: number, kind: string): void {
    const type = kind ? (Number(kind) as BadgeCriteriaType) : null;
    const value = isCounted(type) ? this.criteria()[index]!.value || 1 : 0;
    this.change(this.criteria().with(index, { type, value }));
  }

  protected setValue(index: number, value: number): void {
    this.change(this.criteria().with(index, { ...this.criteria()[index]!, value }));
  }

  private change(criteria: readonly CriterionDraft[]): void {
    this.criteria.set(criteria);
    this.report(criteria);
  }
}
